// Skills that monsters notice: one keeps the weaker of them away, the other calls those nearby.
using Tollmire.Draw;

namespace Tollmire.Field.Hero;

public sealed partial class Encounters
{
    /// <summary>A skill has called the monsters: they bring everything twice.</summary>
    public bool emy_call_btl_flg { get; private set; }

    /// <summary>For many steps only monsters come that are a match for the party.</summary>
    public void KeepMonstersAway()
    {
        const int Steps = 200, Begins = 37;
        hensu[hensu_spared] = Steps;
        hensu[hensu_nameless] = 0;
        script.Request(Begins);
        sys.Hide(2);
    }

    /// <summary>A battle begins, and brings everything twice. False: there are no monsters here, or something else is.</summary>
    public bool CallMonsters()
    {
        const int Frames = 24;
        if (hero.touched >= 0 || !ChooseGroup()) return false;
        draw.efe_start(Transition.BattleBegins, Frames);
        (map_effect_mode, emy_call_btl_flg) = (true, true);
        snd.Play(sound_id_encounter);
        return true;
    }

    /// <summary>The battle has been fought, or the game was left.</summary>
    public void CallIsOver() => emy_call_btl_flg = false;

    /// <summary>Monsters come again, and the player is still to be told.</summary>
    bool wardEnded;

    /// <summary>Begins the event that tells it. True: it has the frame.</summary>
    internal bool TellWardEnds()
    {
        const int WornOff = 38, Ward = 133;
        if (!wardEnded) return false;
        wardEnded = false;
        hensu[hensu_nameless] = 0;
        talk.code_put_work_str[0] = Say(data.skill_name_tbl[Ward]);
        script.EventBelongsToNobody();
        script.Request(WornOff);
        return true;
    }
}
