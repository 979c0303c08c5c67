/*
 * Lets a battle member choose a skill: Open shows the SkillList with CanUse as its test, and the
 * base class steps and draws it through List and decides on the skill that is taken.
 */
namespace Tollmire.Menu;

/// <summary>What a member can do in a battle. Its answer is the skill that the player has chosen.</summary>
public sealed class BattleSkillScreen(gameSystem game, int idx, int chosen = -1) : BattleListScreen(game)
{
    const int ForBattle = 4, InBattle = 1;

    readonly SkillList list = new(game, game.party.CharacterOf(idx))
    {
        WhyNot = skill => game.rules.FindsOnlyUser(game.data.Skill(skill)) ? new("自分のみを対象に出来ません", "Cannot use only on self!") : null,
    };

    public override Text Title => new("スキルのせんたく", "Skill Select");

    protected override IChoice List => list;

    public override void Open() => list.Show(ForBattle, CanUse, chosen);

    /// <summary>
    /// Every test must pass, and skill_use_chk passes with 0; a skill that flees also needs
    /// btl_esc_flg.
    /// </summary>
    public bool CanUse(int skill) => party.skill_use_chk(idx, skill, app.btl_chr[idx].hp_write, app.btl_chr[idx].sp_write, InBattle) == 0
        && party.chr_zoku_chk(idx, skill)
        && rules.HouseAllows(skill)
        && rules.HelpsAnybody(data.Skill(skill))
        && (data.Skill(skill).Effect != SkillEffect.Flee || fight.btl_esc_flg);
}
