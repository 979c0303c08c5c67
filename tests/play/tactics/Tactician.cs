using Tollmire.Battle;
using Tollmire.Battle.Rules;
using Tollmire.Party;

namespace Tollmire.Tests;

/// <summary>
/// A sensible player: when a member is asked, he weighs what each command would do in this round against what it costs, all of it
/// in normal attacks, and does the best. He knows what each boss asks for.
/// </summary>
public sealed partial class Tactician(Play play)
{
    const int Blow = Estimates.Blow;

    readonly Estimates estimates = new(play);

    GameLib app => play.app;
    Fight fight => app.fight;
    BattleRules rules => play.game.rules;
    PartyModel party => play.game.party;
    Skill SkillOf(int no) => play.game.data.Skill(no);

    /// <summary>An event has sent the enemies. Against them nothing is spared.</summary>
    bool IsBoss => !fight.btl_esc_flg;

    int Me => fight.Actor;
    Fighter Of(int idx) => app.btl_chr[idx];
    Fighter Myself => Of(Me);
    IEnumerable<int> Friends => Enumerable.Range(0, fight.btl_ply_max).Where(idx => Of(idx).hp > 0);
    IEnumerable<int> Fallen => Enumerable.Range(0, fight.btl_ply_max).Where(idx => Of(idx).hp < 1);
    IEnumerable<int> Enemies => Enumerable.Range(fight.btl_ply_max, fight.btl_emy_max).Where(idx => Of(idx).hp > 0);
    double Health(int idx) => (double)Of(idx).hp / Of(idx).hp_max;

    Decision best;
    double bestValue;

    /// <summary>What a normal attack does on average: the measure of everything else.</summary>
    double unit;

    /// <summary>HP that everybody will have lost or got back when what is decided already in this round has been done.</summary>
    readonly double[] lost = new double[Fighter.Most], mended = new double[Fighter.Most];

    public Decision Decide()
    {
        LookAround();
        if (ChangeTeams() is { } change) return change;
        if ((Lesson?.Rule(this) ?? TakeAimAtShells()) is { } lesson) return lesson;
        (best, bestValue) = (new(CommandMenu.Guard), -1);
        foreach (int enemy in Enemies)
            if (estimates.CanAimAt(Blow, enemy) && !Forbidden(Blow)) Offer(new(CommandMenu.Attack, 0, enemy), Gain(Blow, enemy));
        foreach (int no in UsableSkills()) WeighSkill(no);
        WeighThings();
        return best;
    }

    void Offer(Decision decision, double value)
    {
        if (value > bestValue) (best, bestValue) = (decision, value);
    }

    /// <summary>Takes in what the others are going to do.</summary>
    void LookAround()
    {
        unit = Math.Max(1, Friends.Average(friend => Enemies.Average(enemy => estimates.Damage(friend, Blow, enemy))));
        Array.Clear(lost);
        Array.Clear(mended);
        foreach (Command command in fight.btl_command_dat.AsSpan(0, fight.btl_command_set_idx))
            if (!fight.IsEnemy(command.actor)) Expect(command);
    }

    void Expect(Command command)
    {
        int who = command.actor, no = command.data;
        if (command.code == CommandCode.Attack) lost[command.target] += estimates.Damage(who, Blow, command.target);
        else if (command.code == CommandCode.Skill)
            foreach (int idx in estimates.Reached(no, command.target))
                if (IsAttack(SkillOf(no))) lost[idx] += estimates.Damage(who, no, idx);
                else if (Heals(SkillOf(no))) mended[idx] += estimates.Healing(who, no, idx);
        if (command.code != CommandCode.Item) return;
        Item item = play.game.data.Item(no);
        foreach (int friend in Friends)
            if (friend == command.target || item.Use == UseKind.HpOfAll) mended[friend] += item.Hp;
    }

    List<int> UsableSkills()
    {
        const int ForBattle = 4, InBattle = 1;
        party.use_skill_list_set(party.CharacterOf(Me), ForBattle);
        return [.. play.game.party.have_item_list.Take(play.game.party.have_item_list_max).Select(no => (int)no)
            .Where(no => party.skill_use_chk(Me, no, Myself.hp, Myself.sp, InBattle) == 0 && rules.HelpsAnybody(SkillOf(no)) && !Forbidden(no))];
    }

    static bool IsAttack(Skill skill) => skill.Kind < SkillKind.Harm;
    static bool Heals(Skill skill) =>
        skill.Kind == SkillKind.Healing || skill.Effect is SkillEffect.HealHp or SkillEffect.HealAndRaise or SkillEffect.HealBoth or SkillEffect.HealEverything;

    void WeighSkill(int no)
    {
        Skill skill = SkillOf(no);
        if (skill.Effect is SkillEffect.Berserk or SkillEffect.Flee || IsTooDear(skill)) return;
        double price = PriceOf(no);
        if (Heals(skill)) WeighHealing(no, price);
        else if (skill.Kind == SkillKind.Support) WeighSupport(no, price);
        else
            foreach (int enemy in Enemies)
                if (estimates.CanAimAt(no, enemy)) Offer(new(CommandMenu.Skill, no, enemy), WorthOfAttack(no, enemy) - price);
    }

    double WorthOfAttack(int no, int aim)
    {
        Skill skill = SkillOf(no);
        List<int> reached = estimates.Reached(no, aim);
        if (!IsAttack(skill)) return reached.Sum(enemy => WorthOfHarm(skill, enemy));
        bool comesBack = rules.btl_com_dat_get(no) == ActionKind.Magic && reached.Any(enemy => Of(enemy).Has(Mark.ReflectsMagic));
        if (comesBack) return -1;
        double worth = reached.Sum(enemy => Gain(no, enemy)) + WorthOfHarm(skill, aim);
        return skill.Effect == SkillEffect.Recoil ? worth - WorthOfRecoil(no, aim) : worth;
    }

    /// <summary>He will not fall by his own skill.</summary>
    double WorthOfRecoil(int no, int aim)
    {
        double lost = estimates.Damage(Me, no, aim) * SkillOf(no).Param / 100;
        return lost >= Myself.hp - HpFor(no) ? 100 : lost * 100 / Myself.hp_max * PriceOfPercent * 0.6;
    }

    /// <summary>HP count as long as there are any; the last ones count more, because they end the enemy's blows.</summary>
    double Gain(int no, int enemy)
    {
        double damage = estimates.Damage(Me, no, enemy), left = Of(enemy).hp - lost[enemy];
        if (left <= 0) return damage / unit * 0.05;
        double taken = Math.Min(damage, left);
        return taken / unit * (Lesson?.Worth(this, enemy) ?? 1) + (damage >= left ? 0.5 : 0) + (IsBoss ? 0 : 0.15 * taken / left);
    }
}
