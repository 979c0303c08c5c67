// How saved games hang together. One that is begun or loaded goes a way of its own from there on. So two stages were one game
// until one of them left the last way that both have gone.
namespace Tollmire.App;

public sealed partial class AppFrame
{
    /// <summary>A way, and the time played when the game left it.</summary>
    readonly record struct Way(int Mark, long Until);

    /// <summary>
    /// A game as a slot has it, its check sum, and the ways that it has gone, the last one up to now. Older games only know out of which one they were loaded.
    /// </summary>
    sealed record Stage(int Slot, int Game, int CameFrom, long Time, Way[] Ways)
    {
        /// <summary>Time played while both were one game; -1 if they never were, as one may just have been begun.</summary>
        long InCommonWith(Stage other) => other.CameFrom == Game ? Time
            : (from way in Ways join its in other.Ways on way.Mark equals its.Mark select Math.Min(way.Until, its.Until)).DefaultIfEmpty(-1).Max();

        /// <summary>The other one has gone on from here.</summary>
        public bool IsIn(Stage other) => InCommonWith(other) == Time;

        /// <summary>Time played that is in none of the others.</summary>
        public long LostWithout(List<Stage> others) => Time - others.Select(InCommonWith).DefaultIfEmpty(-1).Max();

        /// <summary>Where the two parted.</summary>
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
        int[] partings = from == null ? [] : [.. stages.Select(from.LastWayWith)];
        Way[] before = from == null ? [] : [.. from.Ways.Where(way => partings.Contains(way.Mark)).TakeLast(WaysBefore)];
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
