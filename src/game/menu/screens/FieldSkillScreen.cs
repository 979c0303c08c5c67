namespace Tollmire.Menu;

/// <summary>The skills that somebody can use outside of battles.</summary>
public sealed class FieldSkillScreen(gameSystem game, int chr) : Screen(game)
{
    /// <summary>The mode of use_skill_list_set that lists them.</summary>
    public const int ForField = 0;

    readonly SkillList list = new(game, chr);

    public override Text Title { get; } = new(game.party.get_chr_name(chr), game.party.get_chr_name(chr));

    public override void Open() => list.Show(ForField, CanUse);

    bool CanUse(int skill) => party.skill_use_chk(chr, skill, 0, party.Member(chr).Mp, ForField) == 0 && (!Travels(skill) || menu.CanTravel);

    /// <summary>It leads away from a battle, and outside of one to any town.</summary>
    bool Travels(int skill) => data.Skill(skill).Has(SkillEffect.Flee) && data.Skill(skill).Power == 0;

    public override void Step()
    {
        if (list.Step()) Use(list.Chosen);
        else if (list.Refuses && Travels(list.Chosen) && !menu.CanTravel) script.MenuNotice(Say("使用できませんでした。", "Cannot use."));
    }

    void Use(int skill)
    {
        snd.Play(sound_id_decide);
        if (Travels(skill)) menu.add_menu(new TravelScreen(game, data.skill_name_tbl[party.sp_skill_name_chk(chr, skill)], () => party.PaySkill(chr, skill)));
        else menu.add_menu(new UseScreen(game, new SkillUse(game, chr, skill)));
    }

    public override void Draw()
    {
        list.Draw();
        menu.DrawFoot();
    }
}
