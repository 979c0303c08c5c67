using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Menu;

/// <summary>The skills that somebody can use outside of battles.</summary>
public sealed class FieldSkillScreen(gameSystem game, int chr) : Screen(game)
{
    const int ForField = 0;

    readonly SkillList list = new(game, chr);

    public override Text Title { get; } = new(game.party.get_chr_name(chr), game.party.get_chr_name(chr));

    public override void Open() => list.Show(ForField, CanUse);

    bool CanUse(int skill) => party.skill_use_chk(chr, skill, 0, app.scr_hensu[At(chr) + Mp], ForField) == 0;

    public override void Step()
    {
        if (!list.Step()) return;
        snd.Play(sound_id_decide);
        menu.add_menu(new UseScreen(game, new SkillUse(game, chr, list.Chosen)));
    }

    public override void Draw()
    {
        list.Draw();
        menu.DrawFoot();
    }
}
