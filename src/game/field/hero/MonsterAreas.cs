// Which monsters live where the hero is, and how the party compares with them.
using Tollmire.Data;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Field.Hero;

public sealed partial class Encounters
{
    /// <summary>The area of monsters in which the hero is, on land or at sea; -1 none.</summary>
    public int AreaOfMonsters => hero.Riding == Ride.Ship && hero.InTheWorld ? sea_monster_group_get(hero.Self.x / CellSize, hero.Self.y / CellSize)
        : monster_group_get(hero.Self.x / CellSize, hero.Self.y / CellSize);

    /// <summary>How the file of a map writes an area whose monsters wait at the ways of the room; and back.</summary>
    public static int Waiting(int area) => -2 - area;

    /// <summary>Here the hero has something to think about, and nobody comes.</summary>
    bool TheyWait => !(hero.Riding == Ride.Ship && hero.InTheWorld) && map.map_emy_data[hero.Self.x / CellSize, hero.Self.y / CellSize] < -1;

    /// <summary>Some areas have other monsters while a quest runs.</summary>
    int monster_group_get(int mx, int my)
    {
        int here = map.map_emy_data[mx, my], area = here < -1 ? Waiting(here) : here;
        foreach (short[] change in data.ChangedAreas)
            if (change[0] == area && Runs(change[1])) return change[2];
        return area;
    }

    int sea_monster_group_get(int mx, int my)
    {
        foreach (SeaArea sea in data.SeaAreas)
            if (sea.Has(mx, my) && (sea.Quest < 0 || Runs(sea.Quest)) && hensu[hensu_story] < sea.Before) return sea.Area;
        return -1;
    }

    bool Runs(int quest) => flags[flg_quests + quest] == 1;

    /// <summary>Are the monsters of an area a match for the party? Those of an area without a level always are.</summary>
    public bool monster_lv_chk(int area) => !HasLevel(area) || TeamLevel() + 1 < LevelOf(area);

    /// <summary>By how many levels the party is above an area's monsters; 0 when these have none.</summary>
    public int monster_lv_chk_sub(int area) => HasLevel(area) ? TeamLevel() - LevelOf(area) : 0;

    bool HasLevel(int area) => (uint)area < (uint)data.map_monster_lv_tbl.Length;

    int LevelOf(int area) => data.map_monster_lv_tbl[area] * data.slv_late[flags[flg_difficulty]] / 100;

    /// <summary>Of those who walk the field, on average, as their records count it: from 0.</summary>
    int TeamLevel()
    {
        int sum = 0, members = 0;
        foreach (short chr in hensu.AsSpan(Teams + TeamSize * hensu[CurrentTeam], TeamSize))
        {
            if (chr < 0) continue;
            sum += party.Member(chr).Level;
            members++;
        }
        return sum / Math.Max(members, 1);
    }
}
