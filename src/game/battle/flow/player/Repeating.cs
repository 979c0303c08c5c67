// What a member did last he does again with one press.
using Tollmire.Menu;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>The skills and things stand behind the entries of all places in battle.</summary>
    const int LastChoices = hensu_last_commands + 8;

    /// <summary>Keeps for a place in battle what was chosen there last: the entry of the command window, and the skill or the thing.</summary>
    void semi_auto_dat_set(int idx, CommandMenu koudou, int dat) =>
        (app.scr_hensu[hensu_last_commands + idx], app.scr_hensu[LastChoices + idx]) = ((short)koudou, (short)dat);

    /// <summary>Whose turn it is has done something that he can do again.</summary>
    public bool CanRepeat => LastOf(fight.Actor) switch
    {
        CommandMenu.Flee => fight.btl_esc_flg,
        CommandMenu.Skill or CommandMenu.Attack or CommandMenu.Guard or CommandMenu.Item => Offers(LastOf(fight.Actor)),
        _ => false,
    };

    CommandMenu LastOf(int idx) => (CommandMenu)app.scr_hensu[hensu_last_commands + idx];

    /// <summary>What can't be done just now is shown in its list instead.</summary>
    void Repeat(int idx)
    {
        CommandMenu entry = LastOf(idx);
        int what = app.scr_hensu[LastChoices + idx];
        if (entry is not (CommandMenu.Skill or CommandMenu.Item))
        {
            Open(entry, idx);
            AimAgain();
            return;
        }
        snd.Play(sound_id_decide);
        view.btl_msg_log_clear();
        if (entry == CommandMenu.Skill)
        {
            party.use_skill_list_set(party.CharacterOf(idx), ForBattle);
            if (party.Lists(what) && new BattleSkillScreen(game, idx).CanUse(what)) PrepareSkill(what);
            else OpenSkills(what);
        }
        else
        {
            menu.ListForBattle();
            if (party.Lists(what) && new BattleItemScreen(game).CanUse(what)) PrepareItem(what);
            else OpenItems(what);
        }
        AimAgain();
    }
}
