// How much of a saved game another one has, too. Whoever begins a game or loads one sets out on a new way, which has a number of its own,
// and each saved game lists the ways behind it. So two of them were one game until the first of both left the last way that they share.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>A way, and the time played when the game left it.</summary>
    readonly record struct Way(int Mark, long Until);

    /// <summary>
    /// A game as a slot has it: its check sum, the time played, and its ways, the last one up to now. Those of older versions only know the check
    /// sum of the game out of which they were loaded.
    /// </summary>
    sealed record Stage(int Slot, int Game, int CameFrom, long Time, Way[] Ways)
    {
        /// <summary>Time played while both were one game; -1 if they never were, as one may just have been begun.</summary>
        long InCommonWith(Stage other)
        {
            if (other.CameFrom == Game) return Time;
            var shared = from way in Ways join its in other.Ways on way.Mark equals its.Mark select Math.Min(way.Until, its.Until);
            return shared.DefaultIfEmpty(-1).Max();
        }

        /// <summary>The other one has gone on from here.</summary>
        public bool IsIn(Stage other) => InCommonWith(other) == Time;

        /// <summary>Time played that is in none of the others.</summary>
        public long LostWithout(List<Stage> others) => Time - others.Select(InCommonWith).DefaultIfEmpty(-1).Max();

        /// <summary>The way on which the two parted, 0 for none.</summary>
        public int LastWayWith(Stage other) => Ways.LastOrDefault(way => other.Ways.Any(its => its.Mark == way.Mark)).Mark;
    }

    const int WaysBefore = 13, WaySize = 4;

    List<Stage> ReadStages() =>
        [.. Enumerable.Range(0, SavedGames.Length).Where(ReadSlot).Select(slot => StageIn(slotFlags, slotVariables, slot))];

    Stage StageIn(sbyte[] flags, short[] hensu, int slot = AutomaticSlot)
    {
        int game = CheckSum(flags, hensu), own = sint_get(hensu, hensu_way);
        long time = PlayTime(hensu);
        var before = from way in Enumerable.Range(0, WaysBefore)
                     let place = hensu_ways_before + WaySize * way
                     where sint_get(hensu, place) != 0
                     select new Way(sint_get(hensu, place), (uint)sint_get(hensu, place + 2));
        return new(slot, game, sint_get(hensu, hensu_came_from), time, [.. before, new(own == 0 ? game : own, time)]);
    }

    /// <summary>The running game parts from all others. Of the ways before it remembers those on which it parted from one of them.</summary>
    void BeginWay(List<Stage> stages, Stage? from = null)
    {
        short[] hensu = app.scr_hensu;
        Way[] before = from == null ? []
            : [.. from.Ways.Where(way => stages.Exists(other => from.LastWayWith(other) == way.Mark)).TakeLast(WaysBefore)];
        hensu.AsSpan(hensu_ways_before, WaysBefore * WaySize).Clear();
        foreach (var (number, way) in before.Index())
        {
            sint_set(hensu, hensu_ways_before + WaySize * number, way.Mark);
            sint_set(hensu, hensu_ways_before + WaySize * number + 2, (int)way.Until);
        }
        int mark = 1 + (int)((long)(host.Clock.Seconds * 1_000_000) % int.MaxValue);
        while (stages.Exists(stage => stage.Ways.Any(way => way.Mark == mark))) mark++;
        sint_set(hensu, hensu_way, mark);
    }
}
