// Skills that monsters notice: one keeps the weaker of them away, the other calls those nearby.
using Tollmire.Draw;

namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>For many steps only monsters come that are a match for the party.</summary>
    public void KeepMonstersAway()
    {
        const int SparedSteps = 1094, WithoutName = 1095, Steps = 200;
        const short Warded = 37, Requested = 1;
        app.scr_hensu[SparedSteps] = Steps;
        app.scr_hensu[WithoutName] = 0;
        (app.scr_hensu[hensu_event_kind], app.scr_hensu[hensu_event_request]) = (Warded, Requested);
        app.not_flip_cnt = 2;
    }

    /// <summary>A battle begins, and brings everything twice. False: there are no monsters here.</summary>
    public bool CallMonsters()
    {
        const int Frames = 24;
        app.scr_hensu[hensu_battle_group] = -1;
        encounter_chk_sub(1);
        if (app.scr_hensu[hensu_battle_group] < 0) return false;
        draw.efe_start(Transition.BattleBegins, Frames);
        (app.map_effect_mode, app.emy_call_btl_flg) = (1, true);
        snd.Play(sound_id_encounter);
        return true;
    }
}
