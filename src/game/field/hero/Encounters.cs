// Monsters that come while one walks. A count of steps is drawn, and within it the step on which they come: so there is one battle
// in each count, never two in a row. Both counts are eighths of a step and lie in the saved game.
namespace Tollmire.Field.Hero;

public sealed partial class Encounters(gameSystem game) : Subsystem(game)
{
    const int Worth = 8;

    short[] hensu => app.scr_hensu;
    sbyte[] flags => app.scr_flg;

    /// <summary>The count of steps to the next monsters begins anew.</summary>
    bool encounter_init_flg;

    /// <summary>The running transition leads into a battle.</summary>
    public bool map_effect_mode { get; private set; }

    /// <summary>The count of steps to the next monsters begins anew, as soon as he is led.</summary>
    public void CountAnew() => encounter_init_flg = true;

    /// <summary>Does so, where monsters come at all.</summary>
    public void Begin()
    {
        if (!encounter_init_flg) return;
        if (map.map_emy_flg) encounter_init();
        encounter_init_flg = false;
    }

    /// <summary>The transition into a battle is over, or there is none.</summary>
    public void NoBattleFollows() => map_effect_mode = false;

    /// <summary>Draws both counts. The stronger the party is for this place, the longer they are.</summary>
    public void encounter_init()
    {
        const int Percent = 100, MorePerLevel = 10, MostLevels = 10;
        encounter_init_flg = false;
        var (steps, early, spread) = hero.InTheWorld ? hero.Riding == Ride.Ship ? (50, 20, 21) : (25, 19, 15)
            : (data.encount_hosuu_tbl[hensu[hensu_map]][0], data.encount_hosuu_tbl[hensu[hensu_map]][1], 19);
        int longer = Percent + MorePerLevel * Math.Clamp(monster_lv_chk_sub(AreaOfMonsters), 0, MostLevels);
        steps = steps * longer / Percent;
        early = early * longer / Percent;
        spread = spread * longer / Percent;
        int all = steps + sys.srnd() % spread, range = all - early, first = sys.srnd();
        hensu[hensu_steps_left] = (short)(all * Worth);
        hensu[hensu_steps_to_battle] = (short)((range > 0 ? early + first % range : all - 1) * Worth);
        hensu[hensu_calm_steps] = 0;
    }

    /// <summary>He has gone a step further, and monsters may come with it.</summary>
    internal void CountStep()
    {
        if (!hero.Self.OnCell) return;
        bool battle = MonstersCome() && ChooseGroup() && BeginBattle();
        party.Update_Counter(hensu_steps_walked, 1);
        if (hero.Riding == 0) party.LearnFromStep();
        if (!battle) WearOff();
    }

    const int Peaceful = 16;

    /// <summary>He is put down somewhere, as if he had walked there through peaceful ground.</summary>
    public void ArriveInPeace() => flags[flg_peaceful_steps] = Peaceful;

    /// <summary>A saved game goes on. Nobody likes to be attacked before he knows where he is.</summary>
    public void WaitForLoaded()
    {
        if (hensu[hensu_calm_steps] == 0 && hensu[hensu_spared] == 0 && hensu[hensu_steps_to_battle] is >= 0 and <= 3)
            hensu[hensu_calm_steps] = (short)(sys.srnd() % 4 + 1);
    }

    /// <summary>Is this the step?</summary>
    bool MonstersCome()
    {
        const int DrawsMonsters = 76;
        if (NobodyComes || !map.map_emy_flg || hero.Flies || hero.touched >= 0) return false;
        if (hero.Riding != Ride.Ship && AreaOfMonsters < 0)
        {
            if (flags[flg_peaceful_steps] < Peaceful) flags[flg_peaceful_steps]++;
            return false;
        }
        flags[flg_peaceful_steps] = 0;
        if (party.soubi_kouka_chk(-1, DrawsMonsters) != 0) hensu[hensu_calm_steps] = hensu[hensu_steps_to_battle] = hensu[hensu_steps_left] = 0;
        if (TheyWait && hensu[hensu_steps_to_battle] == 0) return false;        // whoever is due stands at the stairs, and until then no step counts
        if (hensu[hensu_calm_steps] > 0)
        {
            hensu[hensu_calm_steps]--;
            return false;
        }
        int worth = WorthOfStep;
        bool come = hensu[hensu_steps_to_battle] == 0;
        if (come) hensu[hensu_steps_to_battle] = -1;
        else if (hensu[hensu_steps_to_battle] > 0) hensu[hensu_steps_to_battle] = (short)Math.Max(hensu[hensu_steps_to_battle] - worth, 0);
        hensu[hensu_steps_left] -= (short)worth;
        if (hensu[hensu_steps_left] < 1) encounter_init();
        return come;
    }

    /// <summary>A script or something that a member wears keeps all monsters away, or the weak ones.</summary>
    bool NobodyComes
    {
        get
        {
            const int KeepsAll = 257, KeepsWeak = 256;
            return flags[flg_no_monsters] == 1 || party.all_chr_soubi_chk(KeepsAll, 0) != 0
                || party.all_chr_soubi_chk(KeepsWeak, 0) != 0 && monster_lv_chk_sub(AreaOfMonsters) > 0;
        }
    }

    /// <summary>In the world rough country counts more than a road.</summary>
    int WorthOfStep
    {
        get
        {
            const int Half = 1, Double = 3;
            int worth = Worth;
            if (hero.InTheWorld)
            {
                int tile = map.map_data_put[hero.Self.x / CellSize, hero.Self.y / CellSize];
                for (int row = 0; row < data.world_ptn_enc_tbl.GetLength(0); row++)
                    if (data.world_ptn_enc_tbl[row, 0] <= tile && tile <= data.world_ptn_enc_tbl[row, 1])
                    {
                        worth += data.world_ptn_enc_tbl[row, 2];
                        break;
                    }
            }
            return app.sys_save[Setting.EncounterRate] switch { Half => worth / 2, Double => worth * 2, _ => worth };
        }
    }

    /// <summary>Chooses who comes; false when nobody lives here.</summary>
    bool ChooseGroup()
    {
        hensu[hensu_battle_group] = -1;
        if (hero.Flies || AreaOfMonsters is not (>= 0 and var area)) return false;
        short[] groups = data.map_monster_group_tbl[area];
        hensu[hensu_battle_group] = groups[sys.srnd() % groups.Length];
        return true;
    }

    /// <summary>The way into the battle. Whoever is spared meets only monsters that are a match for him.</summary>
    bool BeginBattle()
    {
        const int Frames = 16;
        if (hensu[hensu_spared] != 0 && !monster_lv_chk(AreaOfMonsters))
        {
            hensu[hensu_battle_group] = -1;
            return false;
        }
        draw.efe_start(Draw.Transition.BattleBegins, Frames);
        map_effect_mode = true;
        snd.Play(sound_id_encounter);
        hud.HidePlaceName();                            // or it would go on over the battle
        tap.ply_next_pos_init();
        return true;
    }

    /// <summary>What keeps monsters away lasts for so many steps.</summary>
    void WearOff()
    {
        if (hensu[hensu_hidden_floor] > 0) hensu[hensu_hidden_floor]--;
        if (hensu[hensu_spared] <= 0 || --hensu[hensu_spared] > 0) return;
        wardEnded = true;
        CountAnew();
    }
}
