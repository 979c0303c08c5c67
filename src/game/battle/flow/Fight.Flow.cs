// Working state of the course of a battle.
namespace Tollmire;

/// <summary>What an event asks of the battle that it starts. The message that starts it fills this in; the end of the battle forgets it.</summary>
public sealed record EventBattle
{
    /// <summary>The battlefield, and the only skill that may be used; -1: any.</summary>
    public short scr_btl_field = -1, btl_skl_use_select = -1;

    /// <summary>The fighter that the next enemy goes for, -1 none; and the fighters that the player may aim at, a bit for each, 0 all.</summary>
    public short btl_eve_target = -1;
    public int btl_menu_sel_chr;

    /// <summary>Those who never fall, a bit for each; and the one who takes his whole side along when he falls, -1 nobody.</summary>
    public int btl_chr_no_death;
    public short btl_end_chr = -1;

    /// <summary>Who acts first in the first round, and who after him, however slow they are.</summary>
    public short begins = -1, follows = -1;

    /// <summary>When somebody speaks.</summary>
    public Moment[] scr_btl_wait = [];

    /// <summary>Nobody fights by himself. And it is a lesson: blows always hit.</summary>
    public bool scr_btl_sakusen_lock, btl_tut_flg;

    /// <summary>The party has another size now, and its enemies have other numbers.</summary>
    public void Renumber(int old, int now)
    {
        (btl_menu_sel_chr, btl_chr_no_death) = (Moved(btl_menu_sel_chr), Moved(btl_chr_no_death));
        (btl_end_chr, begins, follows) = (Numbered(btl_end_chr), Numbered(begins), Numbered(follows));

        short Numbered(short fighter) => fighter >= old ? (short)(fighter + now - old) : fighter;
        int Moved(int fighters) => fighters & (1 << old) - 1 | fighters >> old << now;
    }
}

/// <summary>Who came to a battle and stands where. A second try finds the same monsters in the same places.</summary>
public sealed class LineUp
{
    /// <summary>Numbers of the monsters, -1 for none.</summary>
    public readonly short[] monsters = [-1, -1, -1, -1];

    /// <summary>For each enemy its area, 0 when there was no room for it, and what is special about it.</summary>
    public readonly short[] areas = new short[Foe.Most];
    public readonly Mark2[] variants = new Mark2[Foe.Most];

    /// <summary>What is in it, if it is a box.</summary>
    public readonly short[] things = new short[Foe.Most];
}

public sealed partial class Fight
{
    /// <summary>Number of fighters of the party, of enemies, and of both; enemies follow the party in all lists.</summary>
    public short btl_ply_max, btl_emy_max, btl_chr_max;

    /// <summary>Who stands on each of the nine cells of the enemies' grid, -1 nobody. The first three are the front row.</summary>
    public readonly sbyte[] area_emy_idx_tbl = [-1, -1, -1, -1, -1, -1, -1, -1, -1];

    /// <summary>The party may flee; events let nobody go.</summary>
    public bool btl_esc_flg;

    /// <summary>The party fights by itself: now, and from the next turn on.</summary>
    public bool btl_auto_flg, btl_auto_flg_keep;

    /// <summary>The team that fights, and how many teams there are.</summary>
    public sbyte btl_active_party, btl_party_max;

    /// <summary>16 and more: the enemies give up before the first blow.</summary>
    public short btl_short_cut_num;

    /// <summary>The order of turns as it was last seen, and for how many frames.</summary>
    public long order_seen;
    public int order_stands;

    /// <summary>Who was surprised: the enemies, or the party.</summary>
    public bool sensei_flg, fuiuchi_flg;

    /// <summary>All have chosen: the commands are carried out; and which one it is now.</summary>
    public bool btl_command_set_end;
    public sbyte btl_command_set_now_idx;

    /// <summary>The music of this battle.</summary>
    public short keep_bgm_no;

    /// <summary>Level of the fight that never ends; and that it can't rise any more.</summary>
    public short btl_toppa_klv;
    public bool btl_toppa_klv_max_flg;

    /// <summary>Whose event goes on, and the line of its thinking.</summary>
    public sbyte keep_ev_chr, keep_ev_no;

    /// <summary>The next enemy that chooses runs away.</summary>
    public bool btl_ranaway_flg;

    /// <summary>This round has brought what it brings by itself.</summary>
    public bool btl_stat_chk_flg;

    /// <summary>Turns that members have had, where they are counted.</summary>
    public int btl_all_trun;

    /// <summary>Rounds that have begun, and items that the party has used.</summary>
    public int rounds, items_used;

    /// <summary>The moments that are over, a bit for each, and the round in which somebody has spoken last.</summary>
    public int moments_over, spoken_in;

    /// <summary>The last skill is used once more.</summary>
    public bool repeat_flg;

    /// <summary>The party still comes in.</summary>
    public bool btl_start_mov = true;

    /// <summary>What btlaniTime began with, while a monster talks.</summary>
    public sbyte startbtlaniTime;

    /// <summary>Which characters have got up by themselves. Their teams may leave and come back, but a blanket helps once.</summary>
    public readonly bool[] has_risen = new bool[Party.CharacterRecord.Count];

    /// <summary>Which teams have fallen, and how many.</summary>
    public readonly bool[] death_party_flg = new bool[3];
    public sbyte btl_death_party_count;

    /// <summary>Whose turn the last one was.</summary>
    public short keep_act_chr_idx;

    /// <summary>The battle is decided.</summary>
    public bool battle_end_flg;

    /// <summary>Frames for which the decide key has been held: whoever keeps it down passes over what is only told or seen.</summary>
    public int key_held;
    public bool Hurries => key_held > 12;

    /// <summary>Frames for which the automatic battle can't be ended.</summary>
    public sbyte auto_chg_wait;

    /// <summary>The results are on the screen.</summary>
    public bool result_start_flg;

    /// <summary>A monster talks: nothing is hurried.</summary>
    public bool kaiwa_flg;

    /// <summary>The light on the battlefield in percent, and the frames before it grows light again after a skill.</summary>
    public int light = 100, light_wait;

    /// <summary>Frames of this battle that were shown, as far as they are counted.</summary>
    public int frames_seen;

    /// <summary>The most that was ever done to the target of twenty turns, when the battle began.</summary>
    public long old_record;
}

public enum Flight : byte { None, Fled, CutOff }

public sealed partial class Turn
{
    /// <summary>How far the start of the round has come, and who falls in it because the time has run out, -1 nobody.</summary>
    public int round_start, doomed = -1;

    /// <summary>The actor has lost this turn.</summary>
    public bool mahi_sleep_flg;

    /// <summary>A skill was used, and came to nothing.</summary>
    public bool skill_act_flg, skill_miss_flg;

    /// <summary>Somebody has got up with everything, for points.</summary>
    public bool kakin_rev_flg;

    public Flight flight;

    /// <summary>HP and MP of the actor before a skill cost anything.</summary>
    public int btl_keep_hp, btl_keep_sp;
}
