using Tollmire.Data;

namespace Tollmire.Tests.Balance;

/// <summary>At which level one meets a group of monsters: that of its area, or what balance.md says of a boss.</summary>
sealed class Levels : IDisposable
{
    const int Unknown = 999, FirstArena = 170, LastOfFirstGrade = 173, FirstGrade = 17, Highest = 99;

    /// <summary>The circle that calls others for ever, and those whom it calls. Their own level only says where they begin.</summary>
    const int Circle = 201, FirstCalled = 101, LastCalled = 105, LevelOfCircle = 62;

    readonly Play play = new();
    GameData data => play.game.data;

    public void Dispose() => play.Dispose();

    IEnumerable<int> MonstersOf(int group) => data.monster_group_tbl[group].Take(4).Where(monster => monster >= 0).Select(monster => (int)monster);

    public int Of(int group)
    {
        if (group is >= FirstArena and <= LastOfFirstGrade) return FirstGrade;
        if (group is Circle or >= FirstCalled and <= LastCalled) return LevelOfCircle;
        if (BalanceSheet.Bosses.GetValueOrDefault(group).Level is { } promised) return Math.Min(promised, Highest);
        int own = MonstersOf(group).Select(monster => data.Monster(monster).Level).DefaultIfEmpty(1).Max();
        if (group >= Battles.FirstBoss) return Math.Min(own, Highest);
        int area = Array.FindIndex(data.map_monster_group_tbl, groups => groups.Contains((short)group));
        return area >= 0 && data.map_monster_lv_tbl[area] != Unknown ? data.map_monster_lv_tbl[area] : own;
    }

    public string NameOf(int group) => MonstersOf(group).Select(monster => data.monster_name_tbl[monster].En).FirstOrDefault("nobody");
}
