// Through the rooms of a town, to whoever stands behind a counter, and back to where the story goes on.
using Tollmire.Shop;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    /// <summary>Talks to somebody who sells something, does what he came for, and goes back.</summary>
    void Visit(Deed deed, Action business)
    {
        const int Patience = 300, Moment = 4, Leaves = 2;
        if (deed.Place is not { } counter) throw new FormatException("the place is missing");
        var from = expected;
        GoToRoom(counter.Stop);
        TurnTo(OnMap(counter));
        play.Press("enter").Frames(Moment);
        for (int i = 0; i < Patience && play.game.menu.Top is not ShopScreen && !IsFree; i++)
            if (play.game.talk.question.IsOpen) play.Answer(0);
            else play.Press("enter", 1);
        if (play.game.menu.Top is ShopScreen)
        {
            openPage = 0;
            business();
            answers.Enqueue(Leaves);
            CloseMenu();
            answers.Clear();
        }
        Settle();
        GoToRoom(from.Stop);
        GoTo(OnMap(from), null);
        expected = from;
    }

    /// <summary>Goes beside somebody, or before the counter that stands between them.</summary>
    void TurnTo((int X, int Y) somebody) => Face(WayBefore(somebody));

    int WayBefore((int X, int Y) somebody)
    {
        int way = WayBeside(somebody.X, somebody.Y);
        if (way >= 0) return way;
        GoTo((somebody.X, somebody.Y + 2), null);
        return Facing.Up;
    }

    string Room => RoomAt(Here) ?? "";

    /// <summary>By the doors that are open now.</summary>
    void GoToRoom(string room)
    {
        const int MostDoors = 6;
        for (int i = 0; Room != room; i++)
        {
            if (i == MostDoors) throw new PlayException($"He does not get to the room {room}.");
            Warp door = AwaitDoorTowards(room);
            var there = EndOf(door);
            GoTo(CellOf(door), there);
            if (!IsNear(there)) TakeFromItsSide(door, there);
            StandStill();
        }
    }

    /// <summary>Somebody in a lane may keep him from it until he has walked by.</summary>
    Warp AwaitDoorTowards(string room)
    {
        const int Patience = 15, Moment = 20;
        for (int i = 0; i < Patience; i++)
        {
            if (DoorTowards(room) is { } door) return door;
            play.Frames(Moment);
            Settle();
        }
        throw new PlayException($"No door leads from {Room} to {room}.");
    }

    void TakeFromItsSide(Warp door, (int, int) there)
    {
        int way = door.muki & 3;
        Step(Facing.Opposite(way));
        Step(way);
        Through(there);
    }

    /// <summary>The first door of the way with the fewest doors.</summary>
    Warp? DoorTowards(string room)
    {
        var first = new Dictionary<string, Warp?> { [Room] = null };
        var queue = new Queue<string>([Room]);
        while (queue.TryDequeue(out string? at) && at != room)
            foreach (Warp door in Doors.Where(door => RoomAt(CellOf(door)) == at))
                if (RoomAt(EndOf(door)) is { } next && (at != Room || CanGoTo(CellOf(door))) && first.TryAdd(next, first[at] ?? door)) queue.Enqueue(next);
        return first.GetValueOrDefault(room);
    }

    /// <summary>Those that are open now.</summary>
    IEnumerable<Warp> Doors => play.game.map.worp.Take(play.game.map.worp_chr_cnt).Where(door => door.flg != WarpSource.None && door.StaysOnMap);

    static (int X, int Y) CellOf(Warp way) => (way.x / Cell, way.y / Cell);
    static (int X, int Y) EndOf(Warp door) => (door.para[0] / Cell, door.para[1] / Cell);

    string? RoomAt((int X, int Y) cell) => Map.CellAt(cell.X, cell.Y)?.Stop;
    bool CanGoTo((int X, int Y) cell) => play.WayTo(cell.X, cell.Y) != null;

    /// <summary>A bed, or somebody who has one: only whoever is tired needs it.</summary>
    void Rest(Deed deed)
    {
        const int Tries = 3;        // monsters may come between
        if (!IsTired) return;
        int gold = Gold;
        for (int i = 0; i < Tries && IsTired; i++) Visit(deed, () => { });
        diary.WriteLine(IsTired ? $"   ! has not slept (line {now.Line})" : gold > Gold ? $"   sleeps for {gold - Gold} gold" : "   rests");
    }
}
