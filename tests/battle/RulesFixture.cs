using Tollmire.Battle.Rules;
using Tollmire.Party;
using Tollmire.Tests.Party;

namespace Tollmire.Tests.Battle;

/// <summary>A fight of people with round numbers, without any picture. Everybody has 1000 HP, 100 MP and 100 of each parameter.</summary>
public abstract class RulesFixture : PartyFixture
{
    protected BattleRules rules => play.game.rules;
    protected Fight fight => app.fight;
    protected Turn turn => app.turn;

    /// <summary>The first member, who leads and acts, a companion of his, and the first enemy.</summary>
    protected const int Hero = 0, Friend = 1;
    protected int Enemy => fight.btl_ply_max;
    protected Fighter Of(int idx) => app.btl_chr[idx];

    /// <summary>Nobody has learned anything.</summary>
    protected RulesFixture()
    {
        for (int chr = 0; chr < CharacterRecord.Count; chr++) party.Record(chr).Skills = default;
    }

    /// <summary>Begins a new fight. The enemies stand on the cells that are given, the first three of nine being the front row.</summary>
    protected void Meet(int members = 2, params ReadOnlySpan<int> cells)
    {
        if (cells.IsEmpty) cells = [0, 1];
        SetTeams([.. new[] { 0, 3, 4, 5 }[..members]]);
        play.game.flow.btl_init();
        hensu.AsSpan(466, 70).Fill(-1);
        (fight.btl_ply_max, fight.btl_emy_max, fight.btl_mst_max) = ((short)members, (short)cells.Length, (short)cells.Length);
        (fight.btl_chr_max, fight.btl_esc_flg) = ((short)(members + cells.Length), true);
        for (int i = 0; i < fight.btl_chr_max; i++)
        {
            Fighter fighter = Of(i);
            fight.btl_act_que_tbl[i] = (short)i;
            (fighter.hp, fighter.hp_write, fighter.hp_max, fighter.hp_max_kp) = (1000, 1000, 1000, 1000);
            (fighter.sp, fighter.sp_write, fighter.sp_max, fighter.sp_max_kp) = (100, 100, 100, 100);
            fighter.str = fighter.def = fighter.mnd = fighter.mdef = fighter.agl = 100;
            fighter.str_keep = fighter.def_keep = fighter.mnd_keep = fighter.mdef_keep = fighter.agl_keep = 100;
            if (i < members)
            {
                (hensu[PartyModel.BattleSlots + i], fighter.area) = ((short)i, (short)i);
                party.SetPart(party.CharacterOf(i), PartyModel.MaxHp, PartyModel.Base, 1000);
                (fighter.shokugyou, fighter.syuzoku) = (i == 0 ? (sbyte)CharacterRecord.HeroJob : (sbyte)i, 0);
                continue;
            }
            int cell = cells[i - members];
            (fighter.area, fighter.pos, fighter.img_no) = ((short)(cell + 4), (short)(cell / 3), 0);
            (app.btl_emy[i - members].no, app.btl_emy[i - members].dat.Item, app.btl_emy[i - members].dat.RareItem) = (30, -1, -1);
            fight.area_emy_idx_tbl[cell] = (sbyte)i;
        }
        fight.btl_com_dat = ActionKind.Attack;
    }

    /// <summary>Lets somebody act.</summary>
    protected void Act(int idx, ActionKind kind = ActionKind.Attack)
    {
        int place = Array.IndexOf(fight.btl_act_que_tbl, (short)idx);
        (fight.btl_act_que_tbl[0], fight.btl_act_que_tbl[place]) = ((short)idx, fight.btl_act_que_tbl[0]);
        fight.btl_com_dat = kind;
    }

    /// <summary>A skill of our own is in use, with these values and otherwise none.</summary>
    protected void Use(Action<Skill> values, ActionKind kind = ActionKind.Strength, int number = 60)
    {
        short[] row = play.game.data.skill_data_tbl[number];
        new short[] { 0, 0, 0, 4, 0, 10, 10, 1, 100, -1, -1, -1, -1, -1, 0 }.CopyTo(row, 0);
        values(new(row));
        (turn.skillIdxSta, fight.btl_com_dat) = (number, kind);
    }

    /// <summary>Has exactly this luck: each draw is taken in its turn, and none is left.</summary>
    protected T With<T>(int[] draws, Func<T> what)
    {
        long before = play.game.sys.Drawn;
        foreach (int draw in draws) play.game.sys.LaidOut.Enqueue(draw);
        T result = what();
        Assert.True(play.game.sys.LaidOut.Count == 0, $"{play.game.sys.LaidOut.Count} of {draws.Length} draws are left");
        Assert.True(before == play.game.sys.Drawn, $"{draws.Length} draws were too few");
        return result;
    }

    protected void With(int[] draws, Action what) => With(draws, () => { what(); return 0; });

    /// <summary>The numbers that were asked for, as "target kind value @ frame".</summary>
    protected string Numbers => string.Join(", ", fight.req_dam_tbl.Where(row => row.target != -1)
        .Select(row => $"{row.target} {row.kind} {row.num} @{row.wait}"));

    /// <summary>Gives somebody a piece of equipment that does this.</summary>
    protected void Wear(int idx, Gear gear, int value)
    {
        const int Weapon = 115, Copies = 514;
        play.game.data.soubi_kouka_tbl[idx] = [(int)gear, 0, value, 0];
        hensu[Copies + idx] = (short)(Weapon + idx);
    }
}
