// Monsters that come while one walks. A count of steps is drawn, and within it the step on which they come: so there is one battle
// in each count, never two in a row. Both counts are eighths of a step and lie in the saved game.

namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    const int StepsLeft = 1092, StepsToBattle = 1106, CalmSteps = 310, Spared = 1094, Warded = 1096, StepsWalked = 1097;

    /// <summary>Flag: steps outside the areas of monsters, up to 16.</summary>
    const int StepsOutside = 28;

    const int Worth = 8;

    /// <summary>Draws both counts. The stronger the party is for this place, the longer they are.</summary>
    public void encounter_init()
    {
        const int Percent = 100, MorePerLevel = 10, MostLevels = 10;
        app.encounter_init_flg = 0;
        var (steps, early, spread) = InTheWorld ? Riding == Ride.Ship ? (50, 20, 21) : (25, 19, 15)
            : (data.encount_hosuu_tbl[hensu[hensu_map]][0], data.encount_hosuu_tbl[hensu[hensu_map]][1], 19);
        int longer = Percent + MorePerLevel * Math.Clamp(monster_lv_chk_sub(AreaOfMonsters), 0, MostLevels);
        steps = steps * longer / Percent;
        early = early * longer / Percent;
        spread = spread * longer / Percent;
        int all = steps + sys.srnd() % spread, range = all - early, first = sys.srnd();
        hensu[StepsLeft] = (short)(all * Worth);
        hensu[StepsToBattle] = (short)((range > 0 ? early + first % range : all - 1) * Worth);
        hensu[CalmSteps] = 0;
    }

    /// <summary>One step counts; when enough were taken, a battle begins. 1: somebody calls the monsters, and only their group is chosen.</summary>
    public void encounter_chk_sub(int call_flg)
    {
        if (!Self.OnCell) return;
        bool called = call_flg != 0;
        if (called)
        {
            ChooseGroup();
            return;
        }
        bool battle = app.scr_msg_wait == MessageWait.None && app.chr_mov_flg == 0 && CountStep() && MeetMonsters();
        if (app.scr_msg_wait == MessageWait.None && app.chr_mov_flg == 0) CountWalk(battle);
        if (Riding == 0) party.LearnFromStep();
    }

    /// <summary>True: with this step monsters come.</summary>
    bool CountStep()
    {
        const int DrawsMonsters = 76;
        if (NobodyComes || app.map_emy_flg == 0 || Flies || touched >= 0) return false;
        if (Riding != Ride.Ship && AreaOfMonsters < 0)
        {
            if (flags[StepsOutside] < 16) flags[StepsOutside]++;
            return false;
        }
        flags[StepsOutside] = 0;
        if (party.soubi_kouka_chk(-1, DrawsMonsters) != 0) hensu[CalmSteps] = hensu[StepsToBattle] = hensu[StepsLeft] = 0;
        if (hensu[CalmSteps] > 0)
        {
            hensu[CalmSteps]--;
            return false;
        }
        int worth = WorthOfStep;
        bool come = hensu[StepsToBattle] == 0;
        if (come) hensu[StepsToBattle] = -1;
        else if (hensu[StepsToBattle] > 0) hensu[StepsToBattle] = (short)Math.Max(hensu[StepsToBattle] - worth, 0);
        hensu[StepsLeft] -= (short)worth;
        if (hensu[StepsLeft] < 1) encounter_init();
        return come;
    }

    /// <summary>A script or something that a member wears keeps all monsters away, or the weak ones.</summary>
    bool NobodyComes
    {
        get
        {
            const int Off = 93, KeepsAll = 257, KeepsWeak = 256;
            return flags[Off] == 1 || party.all_chr_soubi_chk(KeepsAll, 0) != 0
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
            if (InTheWorld)
            {
                int tile = app.map_data_put[Self.x / CellSize, Self.y / CellSize];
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

    /// <summary>Chooses who comes, and begins the way into the battle. Whoever is spared meets only those that are a match for him.</summary>
    bool MeetMonsters()
    {
        const int Frames = 16;
        ChooseGroup();
        if (hensu[Spared] != 0 && !monster_lv_chk(AreaOfMonsters)) hensu[hensu_battle_group] = -1;
        if (hensu[hensu_battle_group] < 0) return false;
        draw.efe_start(Draw.Transition.BattleBegins, Frames);
        app.map_effect_mode = 1;
        snd.Play(sound_id_encounter);
        tap.ply_next_pos_init();
        return true;
    }

    void ChooseGroup()
    {
        hensu[hensu_battle_group] = -1;
        if (AreaOfMonsters is not (>= 0 and var area) || data.map_monster_group_tbl[area] is not { Length: > 0 } groups) return;
        hensu[hensu_battle_group] = groups[sys.srnd() % groups.Length];
    }

    /// <summary>What wears off with each step that brings no battle.</summary>
    void CountWalk(bool battle)
    {
        party.Update_Counter(StepsWalked, 1);
        if (battle) return;
        if (hensu[Warded] > 0) hensu[Warded]--;
        if (hensu[Spared] <= 0 || --hensu[Spared] > 0) return;
        if (app.encount_off_mode != 0) wardEnded = true;
        app.encount_off_mode = 0;
        app.encounter_init_flg = 1;
    }

    /// <summary>The player is still to be told that monsters come again.</summary>
    bool wardEnded;

    /// <summary>Begins the event that tells it. True: it has the frame.</summary>
    bool TellWardEnds()
    {
        const int WornOff = 38, HasNoName = 1095, Ward = 133;
        if (!wardEnded) return false;
        wardEnded = false;
        hensu[HasNoName] = 0;
        app.code_put_work_str[0] = Say(data.skill_name_tbl[Ward]);
        app.eve_chr_num = 0;
        StartEvent(WornOff);
        return true;
    }
}
