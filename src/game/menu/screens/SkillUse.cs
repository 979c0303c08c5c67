/*
 * Carries out one skill of one user and returns the lines to be said about it. The constructor
 * decides what is asked beforehand; On then applies the skill to a member, or pays for it and
 * hands it to hero.encounters when it concerns monsters. The MP are looked at afresh each time, so
 * GoesOn can change after any use.
 */
using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>A skill in use outside of battles, and what is said about it.</summary>
public sealed class SkillUse : Subsystem, IUse
{
    /// <summary>
    /// Numbers of the prompts in data, not of skills.
    /// </summary>
    const int OnAll = 6, OrNot = 7;

    readonly int user, no;
    readonly Skill skill;

    public SkillUse(gameSystem game, int user, int no) : base(game)
    {
        (this.user, this.no, skill) = (user, no, data.Skill(no));
        Name = data.skill_name_tbl[party.sp_skill_name_chk(user, no)];
        // Tested first, so a skill that concerns monsters gets its own question whatever its
        // target is. A skill for one member leaves Question null.
        if (ConcernsMonsters) Question = new(data, OrNot);
        else if (skill.Target != TargetKind.One) Question = new(data, OnAll);
    }

    bool ConcernsMonsters => skill.Has(SkillEffect.CallMonsters) || skill.Has(SkillEffect.KeepMonstersAway);

    public Text Name { get; }
    public Prompt? Question { get; }
    public int Members => PartyModel.Everybody;
    public bool BringsJobPoints => false;
    public bool GoesOn => CanPay;

    /// <summary>
    /// Having exactly the cost is enough: 8 MP pay for a skill that costs 8.
    /// </summary>
    bool CanPay => party.FieldCost(user, skill.MpCost) <= party.Member(user).Mp;

    public Text[] On(int member, bool many)
    {
        // These two return before UseSkill, so they pay for themselves and ignore the member.
        if (skill.Has(SkillEffect.KeepMonstersAway)) return KeepMonstersAway();
        if (skill.Has(SkillEffect.CallMonsters)) return CallMonsters();
        UseResult result = party.UseSkill(user, no, member);
        if (result == UseResult.Helped) snd.Play(sound_id_heal);    // deciding on it has been heard already
        if (result == UseResult.NoUse) return [new("使用できません！", "Cannot use!")];
        if (result == UseResult.AtMost) return [new("すでに最大値なので使用できません！", "Already at max!")];
        // Asked after the use: with 4 MP left and a cost of 6 the player hears at once that it
        // can't go on. An empty array means that nothing is to be said.
        return CanPay ? [] : [new("ＭＰが足りなくなりました。", "Insufficient MP.")];
    }

    /// <summary>The script tells it, when the menus have closed.</summary>
    Text[] KeepMonstersAway()
    {
        party.PaySkill(user, no);
        snd.Play(sound_id_use);
        menu.kill_menu_ret_all();
        hero.encounters.KeepMonstersAway();
        return [];
    }

    /// <summary>It costs its MP also where nobody hears it.</summary>
    Text[] CallMonsters()
    {
        party.PaySkill(user, no);
        // Without monsters near, the menus stay open for the line that says so; otherwise they all
        // close.
        if (!hero.encounters.CallMonsters()) return [new("近くに魔物はいないようです。", "There are no monsters in the vicinity.")];
        snd.Play(sound_id_use);
        menu.kill_menu_ret_all();
        return [];
    }
}
