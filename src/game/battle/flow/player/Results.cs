// The battle is won: the party cheers, then the spoils are counted out to everybody, and the player sees what has become of them.
using Tollmire.Draw;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.Flow;

public sealed partial class BattleFlow
{
    /// <summary>The player wants to go on: the whole screen is a button.</summary>
    bool GoesOn => input.Pressed(_KEY_DIR_SELECT | _KEY_DIR_0);

    void Win()
    {
        const int Begins = 100, Cheering = 60, Reading = 90, Least = 10;
        bool tells = !EndsQuietly;
        int stays = CountsTurns ? Reading : tells ? Cheering : 0;
        if (tells && fight.btlaniTime == Begins)
        {
            view.btl_msg_log_clear();
            view.btl_msg_log_set(fight.btl_short_cut_num < Overwhelming ? Say("戦いに勝利しました！", "Victory!") : Say("敵を圧倒し、勝利しました！！", "Victory!"), Cheering);
        }
        // btlaniTime runs down from Begins, so seen is 1 in the first frame. A victory with the
        // usual 60 frames can be cut short by a press from frame 10 on. A quiet end without
        // counted turns has stays 0 and closes at once.
        int seen = Begins - --fight.btlaniTime;
        if (seen < stays && (seen < Least || !GoesOn)) return;
        fight.btl_pha = battle_phase_close;
    }

    bool HasResults => turn.flight != Flight.Fled && non_result_btl_chk() == -1 && !EndsQuietly && !InArena;

    void Close()
    {
        // ShowResults leaves the battle itself when it is over, so this fades out just for battles
        // that have nothing to show.
        if (HasResults) fight.btl_pha = battle_phase_result_init;
        else if (CoversScreen(Transition.FadeToBlack, 10)) LeaveBattle();
    }

    void ShowResults()
    {
        const int Glance = 8;                           // who pressed to end the counting has not seen yet what was found and learned
        // The first call prepares and returns; counting begins with the next one. Results that
        // exist already are never begun anew.
        if (fight.results is not { } results)
        {
            btl_pha_result_ini_set();
            fight.results = BeginResults();
            fight.result_start_flg = true;
            return;
        }
        results.Frames++;
        if (results.Stage == ResultStage.Counting) Count(results);
        else if (results.Stage == ResultStage.Over)
        {
            if (CoversScreen(Transition.FadeToBlack, 10)) LeaveBattle();
        }
        else if (GoesOn && results.Frames > Glance) TellMore(results);
    }

    /// <summary>What did not fit on the page comes now; then the party goes on.</summary>
    void TellMore(Results results)
    {
        results.FirstLine += view.LinesOfSpoils(results);
        // With nothing found or learned Lines is 0, so the first press ends it.
        if (results.FirstLine >= results.Lines) results.Enter(ResultStage.Over);
    }

    Results BeginResults()
    {
        const int FramesOfCounting = 40;
        int experience = fight.btl_get_exp + fight.btl_get_exp_bonus, points = fight.btl_get_skill_point + fight.btl_get_skill_point_bonus;
        int fought = TeamSize * fight.btl_active_party;
        // The factors from gear enter just the figures for the screen; the amounts in fight, from
        // which Count takes, stay as they are. With 100 experience, a bonus of 20 and a factor of
        // 1, MoreExperience is 20 + 120 = 140.
        var results = new Results
        {
            Experience = fight.btl_get_exp, MoreExperience = fight.btl_get_exp_bonus + experience * MoreExperienceFor(fought),
            Points = fight.btl_get_skill_point, MorePoints = fight.btl_get_skill_point_bonus + points * LeaderBrings(fought, Gear.MoreJobPoints),
            Share = experience / FramesOfCounting + 1,
        };
        // Has to be read before Count grants anything, or old and new values would be the same.
        // Empty places keep 0.
        for (int place = 0; place < results.Levels.Length; place++)
            if (app.scr_hensu[Teams + place] is >= 0 and var chr)
                (results.Levels[place], results.Ranks[place]) = (party.Member(chr).Level, party.Member(chr).Rank);
        for (int idx = 0; idx < fight.btl_ply_max; idx++)
            for (int i = 0; i < View.BattleView.Raised.Length; i++)
                results.Before[idx, i] = party.chr_para_get(party.CharacterOf(idx), View.BattleView.Raised[i]);
        return results;
    }

    /// <summary>Shares out a part in each frame. The player may have everything at once.</summary>
    void Count(Results results)
    {
        const int Reads = 15, NextPoint = 3;
        if (GoesOn) TakeRewards();
        else if (results.Frames < Reads) return;
        // The bonus is used up first, and the rest follows from the frame after. Points come one
        // from each pot in every third frame.
        int experience = Part(ref fight.btl_get_exp_bonus, results.Share) is > 0 and var more ? more : Part(ref fight.btl_get_exp, results.Share);
        int points = results.Frames % NextPoint != 0 ? 0 : Part(ref fight.btl_get_skill_point_bonus, 1) + Part(ref fight.btl_get_skill_point, 1);
        ShareOut(experience, points);
        // The single bar matters: with two, ranks would stand still as long as any level rises.
        bool rises = Rise(party.lvup_cnt[0], results.LevelRises, GrantLevel) | Rise(party.lvup_cnt[1], results.RankRises, GrantRank);
        if (rises || fight.btl_get_exp + fight.btl_get_exp_bonus + fight.btl_get_skill_point + fight.btl_get_skill_point_bonus > 0) return;
        results.Enter(ResultStage.Counted);
        // Equal drops become one line: 5, 7, 5 is told as two of 5 and one of 7. Entries from
        // get_item_cnt on are not counted.
        results.Found = [.. fight.getItem.Take(fight.get_item_cnt).GroupBy(drop => drop.item).Select(same => new FoundThing(same.Key, same.Count()))];
        // Skills are stored one higher than their number, so that 0 can end the row.
        results.Learned = [.. party.btl_get_skill.SelectMany((learned, place) =>
            learned.TakeWhile(skill => skill != 0).Select(skill => new LearnedSkill(app.scr_hensu[Teams + place], skill - 1)))];
    }

    static int Part(ref int amount, int most)
    {
        // Never takes more than is there, so the amount ends at exactly 0: of 30 with a most of 26
        // come 26, then 4.
        int part = Math.Min(amount, most);
        amount -= part;
        return part;
    }

    /// <summary>Everybody rises a step every nine frames. Says whether somebody still does.</summary>
    static bool Rise(sbyte[] waiting, int[] frames, Action<int> grant)
    {
        const int Step = 9;
        bool rises = false;
        for (int place = 0; place < frames.Length; place++)
        {
            if (waiting[place] == 0) continue;
            rises = true;
            // Two rises that wait at one place are granted in its frames 9 and 18. Nothing here
            // lowers waiting, so the count has to go down through grant, or Count would not end.
            if (++frames[place] % Step == 0) grant(place);
        }
        return rises;
    }
}
