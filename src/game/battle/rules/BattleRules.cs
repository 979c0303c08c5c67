namespace Tollmire.Battle.Rules;

/// <summary>What happens in a battle. It draws nothing: what is to be seen is asked of the view.</summary>
public sealed partial class BattleRules(gameSystem game) : Subsystem(game)
{
    readonly Tactics tactics = new(game);

    /// <summary>Chooses the command of a member who fights by himself.</summary>
    public void auto_brain_set(int idx) => tactics.Choose(idx);

    Fighter Actor => app.btl_chr[fight.Actor];
    internal Fighter Of(int idx) => app.btl_chr[idx];
    Foe FoeOf(int idx) => app.btl_emy[idx - fight.btl_ply_max];

    bool IsMember(int idx) => idx < fight.btl_ply_max;
    bool SameSide(int idx, int other) => IsMember(idx) == IsMember(other);

    /// <summary>First and last + 1 of those who stand on a fighter's side.</summary>
    (int First, int End) SideOf(int idx) => IsMember(idx) ? (0, fight.btl_ply_max) : (fight.btl_ply_max, fight.btl_chr_max);

    /// <summary>The skill in use. A blow has the row of skill 0, whose effects are none.</summary>
    Skill Used => data.Skill(turn.skillIdxSta);

    /// <summary>Some rules never harm the enemies whom an event sends.</summary>
    bool IsVulnerable(int idx) => fight.btl_esc_flg || IsMember(idx);

    /// <summary>0 to 99, from the stream that decides all battles.</summary>
    internal int Roll() => sys.srnd() % 100;

    public bool Knows(int idx, Talent talent) => IsMember(idx) && party.skill_syuutoku_chk(party.CharacterOf(idx), (int)talent) != 0;
    public bool TeamHas(TeamEffect effect) => fight.btl_jinkei_type == (short)effect;
    public int Worn(int idx, Gear gear) => party.soubi_kouka_chk(idx, (int)gear);
    public int Worn(int idx, Gear gear, out int item) => party.soubi_kouka_chk(idx, (int)gear, out item);
}
