using Tollmire.Input;
using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>Skills of somebody on pages of six, each with what it costs, and below them what the chosen one does.</summary>
public sealed class SkillList(gameSystem game, int chr) : Subsystem(game), ICells, IChoice
{
    const int HpMark = 68, MpMark = 69;

    readonly short[] skills = new short[game.data.SkillCount];
    readonly PagedGrid grid = new(game, rows: 3);

    /// <summary>Whether a skill can be chosen now.</summary>
    Func<int, bool> offers = _ => true;

    /// <summary>Says why a skill that the player has tried can't be chosen; null for nothing to say. It stands in place of its text.</summary>
    public Func<int, Text?> WhyNot { get; init; } = _ => null;
    int tried = -1;

    /// <summary>The skill under the cursor, -1 in an empty list.</summary>
    public int Chosen => grid.Count == 0 ? -1 : skills[grid.Chosen];

    /// <summary>Shows those that a mode of use_skill_list_set lists, with the cursor on one of them.</summary>
    public void Show(int mode, Func<int, bool> canChoose, int chosen = -1)
    {
        offers = canChoose;
        party.use_skill_list_set(chr, mode);
        Span<short> listed = party.have_item_list.AsSpan(0, party.have_item_list_max);
        listed.CopyTo(skills);
        grid.Reset(listed.Length, listed.IndexOf((short)chosen));
    }

    /// <summary>The player has just decided for one that can't be chosen.</summary>
    public bool Refuses { get; private set; }

    /// <summary>True: the player has decided for the <see cref="Chosen"/> skill, which can be chosen.</summary>
    public bool Step()
    {
        bool decides = grid.Step();
        Refuses = decides && !offers(Chosen);
        if (Refuses) tried = Chosen;
        else if (tried != Chosen) tried = -1;
        return decides && !Refuses;
    }

    public void Draw()
    {
        const int FirstLine = 300, LineHeight = 28;
        draw.Rule(8, 284);
        int text = Chosen < 0 || grid.Turning ? -1 : party.sp_skill_setumei_chk(chr, Chosen);
        if (text >= 0 && tried == Chosen && WhyNot(tried) is { } reason) draw.Label(reason, 36, FirstLine);
        else if (text >= 0)
            for (int line = 0; line < 2; line++) draw.Label(data.skill_setumei_tbl[2 * text + line], 36, FirstLine + LineHeight * line);
        if (Chosen < 0) draw.Caption(new Text("ここで使えるスキルはありません。", "There is no skill to use here."), 360, FirstLine + 14);
        grid.Draw(this, 62, 56, 290, 308);
    }

    public bool IsDim(int entry) => !offers(skills[entry]);

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        int no = skills[entry];
        draw.draw_ptn_sub2(party.get_skill_icon(no), x + 8, y + 12, rgb_alpha: look.Light);
        draw.LabelWithin(182, Say(data.skill_name_tbl[party.sp_skill_name_chk(chr, no)]), x + 52, y + 20, look.Colour);
        DrawCost(data.Skill(no), no, x, y, look);
    }

    void DrawCost(Skill skill, int no, int x, int y, ButtonLook look)
    {
        const int Idleness = 59;
        if (skill.MpCost != 0) DrawCost(MpMark, MpCost(no), x, y, look.Light);
        else if (skill.HpCost != 0) DrawCost(HpMark, HpCost(no), x, y, look.Light);
        else if (skill.Effect2 == SkillEffect.UserIsIdle) draw.draw_ptn(Idleness, x + 246, y + 14);
        else if (skill.Effect is SkillEffect.Throw or SkillEffect.Sell)
        {
            using (draw.Letters(20)) draw.Label(new Text("残", "Left: "), x + 236, y + 10, look.Colour);
            draw.draw_req_alpha = look.Light;
            draw.draw_kazu(party.get_have_item_num(skill.Effect == SkillEffect.Throw ? skill.Param3 : skill.Param, 1), 1, x + 272, y + 34);
            draw.draw_req_alpha = 100;
        }
    }

    void DrawCost(int mark, int cost, int x, int y, int light)
    {
        const int White = 0, Grey = 3, Small = 1;
        draw.draw_ptn_sub2(mark, x + 246, y + 10, rgb_alpha: light);
        draw.draw_kazu_img(cost, 1, x + (cost > 999 ? 282 : 272), y + 34, light < 100 ? Grey : White, Small);
    }

    int MpCost(int skill) => flow.battle_flg ? party.ace_shouhi_sp_get(fight.Actor, data.Skill(skill).MpCost, skill)
        : party.FieldCost(chr, data.Skill(skill).MpCost);

    int HpCost(int skill) => flow.battle_flg ? party.ace_shouhi_hp_get(fight.Actor, data.Skill(skill).HpCost)
        : data.Skill(skill).HpCost * party.chr_para_get(chr, Parameter.MostHp) / 100;
}
