// What a battle has brought: the amounts, how everybody in the three teams is, new skills, and things that were found.
using Tollmire.App;
using Tollmire.Menu;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>
    /// DrawTeam and DrawCell share these measures: 111 - 20 = 91 and 111 - 8 = 103 are the upper
    /// edges of the leader's tab and the members' tab, and the cells start there. Change FirstTeam
    /// and those two numbers together.
    /// </summary>
    const int NextMark = 63, TeamPitch = 122, FirstTeam = 111;

    void DrawResults(Results results)
    {
        const int Dusk = 0x8C, Falls = 8;
        input.PlaceScreenButton(KEY_DIR_0);
        bool falls = results.Stage == ResultStage.Counting && results.Frames < Falls;
        // Cast to long because 140 << 24 no longer fits an int. At frame 4 the alpha is 140 * 4 /
        // 8 = 70.
        draw.FillScreen((long)(falls ? Dusk * results.Frames / Falls : Dusk) << 24 | Draw.Palette.Night0);
        if (falls) return;
        draw.draw_menu_back(320);
        menu.DrawTitle(new("戦いに勝利しました！", "Victory!"));
        DrawAmounts(results);
        for (int team = 0; team < TeamCount; team++) DrawTeam(results, team);
        // The tests with >= rest on the order of the stages in the enum. From Items on, the list
        // of things takes the place of the gains; if nothing was found, the gains stay to the end.
        bool found = results.Stage >= ResultStage.Items && fight.get_item_cnt > 0;
        if (!found) DrawGains(results);
        // Skills remain under the list of things once their own stage is over, so they must be
        // drawn before it.
        if (results.Stage >= ResultStage.Skills)
            for (int team = 0; team < TeamCount; team++) DrawSkills(results, team);
        if (found) DrawItems(results);
        else if (results.Stage == ResultStage.Counted) draw.NextMark(NextMark, 688, 448);
        // The parts above set letters of their own and do not put them back.
        draw.setFont(AppFrame.TextSize);
    }

    void DrawAmounts(Results results)
    {
        draw.setFont(20);
        // The Japanese label is the longer one and has to begin further left to end before the
        // next amount.
        Amount(new("かくとくＥＸＰ", "Exp: "), japan ? 94 : 202, results.Experience, results.MoreExperience);
        Amount(new("かくとくＪＰ", "Jp: "), 338, results.Points, results.MorePoints);
        Amount(new("ＧＯＬＤ", "Gold: "), 498, fight.btl_get_gold, fight.btl_get_gold_bonus);
    }

    /// <summary>The number begins behind its label, and below it what came on top.</summary>
    void Amount(Text what, int x, int amount, int more)
    {
        const int Apart = 6;
        string label = Say(what);
        draw.Label(label, x, 58);
        // A label that ends with a space already brings a gap, so half a letter is taken off
        // before Apart is added: with letters of 20 that is -10 + 6. The label must not be empty,
        // as its last character is read.
        x += draw.str_getWidth(label) - (label[^1] == ' ' ? draw.font_size / 2 : 0) + Apart;
        Number(amount, x, 58);
        if (more == 0) return;
        Number(more, x, 80);
        draw.draw_ptn(Plus, x - 20, 82);
    }

    const int Plus = 107;

    /// <summary>Begins at x.</summary>
    void Number(int number, int x, int y)
    {
        const int Digit = 14;
        // draw_kazu is given the place of the last digit. For 350 that is x + 28, and for a single
        // digit x itself. The limit at zero keeps x in place if no digits are counted.
        draw.draw_kazu(number, 1, x + Digit * Math.Max(sys.kazu_keta_get(number) - 1, 0), y);
    }

    /// <summary>The leader stands in a tab of his own.</summary>
    void DrawTeam(Results results, int team)
    {
        const int Heading = 202, LeaderColour = 4, MemberColour = 5;
        // The first place holds the leader, and without one the whole team is left out.
        if (app.scr_hensu[Teams + TeamSize * team] < 0) return;
        int top = FirstTeam + TeamPitch * team;
        draw.__setColor(TextColour.White);
        // The leader's tab reaches to 200 and the members' begins at 196, so the two overlap by
        // four and no gap shows. The rules below part the members' tab into three.
        draw.window_draw(30, top - 20, 170, 112, WindowStyle.LowerTab, LeaderColour + 2 * team, 100);
        draw.window_draw(196, top - 8, 493, 112, WindowStyle.UpperTab, MemberColour + 2 * team, 100);
        draw.window_rule(359, top, 94);
        draw.window_rule(522, top, 94);
        draw.draw_ptn(Heading + team, 82, top - 28);
        // Each place is asked for itself, so an empty one leaves its cell blank and the others do
        // not move up.
        for (int place = 0; place < TeamSize; place++)
            if (app.scr_hensu[Teams + TeamSize * team + place] is >= 0 and var chr)
                DrawCell(results, TeamSize * team + place, chr, 162 * place, TeamPitch * team + (place == 0 ? 91 : 103));
    }

    /// <summary>
    /// Of all states only the three in Exhausting get a mark here; others are masked out before
    /// Ailments sees them.
    /// </summary>
    void DrawCell(Results results, int place, int chr, int x, int y)
    {
        const int Exhausting = Poisoned | Paralyzed | Idle;
        Figures who = menu.boxes.Of(chr);
        draw.setFont(20);
        DrawName(results, place, chr, who, x + 116, y + 8);
        draw.draw_ptn_sub2(who.Picture, x + 52, y + 30, 200, 200, rgb_alpha: who.Hp > 0 ? 100 : 50);
        menu.boxes.HpAndMp(who, x + 90, y + 30, 60, 0, 18);
        menu.boxes.Ailments(who.Status & Exhausting, x + 168, y + 34, 0);
        menu.boxes.LevelOf(who, x + 44, y + 66);
        DrawProgress(chr, place, x + 108, y + 72);
        menu.boxes.Rank(chr, app.scr_hensu[At(chr) + Job], x + 44, y + 86, x + 108, y + 90);
    }

    /// <summary>The name takes turns with what has risen.</summary>
    void DrawName(Results results, int place, int chr, in Figures who, int x, int y)
    {
        const int Turn = 45;
        // A character has a rank for each job, and the one read belongs to the present job. The
        // rank in results has to be of the same job for the comparison to mean anything.
        bool level = who.Level > results.Levels[place], rank = app.scr_hensu[At(chr) + Ranks + app.scr_hensu[At(chr) + Job]] > results.Ranks[place];
        // One turn for the name and one for each rise, 45 frames each. With only a rank gained,
        // turn 1 is not claimed by the level and goes to the last branch.
        int turn = results.Frames / Turn % (1 + (level ? 1 : 0) + (rank ? 1 : 0));
        if (turn == 0) draw.Caption(who.Name, x, y);
        else if (level && turn == 1) draw.Caption(new Text("ＬＶＵＰ！", "Level up!"), x, y, TextColour.Yellow);
        else draw.Caption(new Text("ＪＯＢＵＰ！", "Job rank up!"), x, y, TextColour.Gold);
    }

    void DrawProgress(int chr, int place, int x, int y)
    {
        const int Highest = 245;
        // The record still has the old level, so the levels gained are added. The table is read
        // even at the highest level, which therefore needs an entry. NextLevel is what is still
        // missing, hence the subtraction.
        int level = app.scr_hensu[At(chr) + Level] + party.lvup_cnt[0][place], needed = data.ply_next_lv[level];
        if (level >= TopLevel) draw.draw_ptn(Highest, x, y);
        else draw.stat_gage_draw(needed - sys.sint_get(app.scr_hensu, At(chr) + NextLevel), needed, x, y, GaugeStyle.Experience);
    }

    /// <summary>Frames for which the window of a stage has been open. It stays when the next one comes.</summary>
    static int OpenFor(Results results, ResultStage stage) => results.Stage == stage ? results.Frames : int.MaxValue;

    /// <summary>A window over the team, with a line for everybody who has learned something.</summary>
    void DrawSkills(Results results, int team)
    {
        const int LineHeight = 26, Opening = 4, Slide = 60;
        int lines = 0;
        for (int place = 0; place < TeamSize; place++)
            if (party.btl_get_skill[TeamSize * team + place][0] != 0) lines++;
        if (lines == 0) return;

        // The window grows up and down from the middle of the team: at frame 2 it is 57 high. In a
        // later stage OpenFor gives int.MaxValue, which leaves it fully open.
        int frames = OpenFor(results, ResultStage.Skills), open = Math.Min(frames, Opening), middle = FirstTeam + TeamPitch * team + 48, height = 114 * open / Opening;
        draw.__setColor(TextColour.White);
        draw.window_draw(30, middle - height / 2, 658, height, WindowStyle.Framed, 4 + 2 * team, 100);
        if (open < Opening) return;
        draw.setClipPush();
        // Lines that are still sliding in must not stick out over the frame. The pop after the
        // loop has to match the push above.
        draw.setClip(36, middle - height / 2, 646, height);
        // The lines are centred on the middle as a block. The slide is 60 * 4 = 240 when text
        // first appears at frame 4, and nothing from frame 8 on.
        int y = middle - LineHeight * lines / 2, shift = Slide * Math.Max(8 - frames, 0);
        for (int place = TeamSize * team; place < TeamSize * (team + 1); place++)
        {
            short[] learned = party.btl_get_skill[place];
            if (learned[0] == 0) continue;
            // Who has fewer skills than the round now being told keeps his last one. With 5, 9, 0
            // and round 2 this steps back to entry 1. It ends at entry 0 at the latest, because
            // that was just found not to be zero.
            int told = results.Skill;
            while (learned[told] == 0) told--;
            bool isNew = told == results.Skill;
            // Skills are stored one higher than their number, to keep zero free for none.
            DrawSkill(app.scr_hensu[Teams + place], learned[told] - 1, isNew, isNew ? shift : 0, y);
            y += LineHeight;
        }
        draw.setClipPop();
        if (results.Stage == ResultStage.Skills) draw.NextMark(NextMark, 644, middle + 24);
    }

    /// <summary>Who has nothing new to tell any more stands back.</summary>
    void DrawSkill(int chr, int skill, bool isNew, int shift, int y)
    {
        int colour = isNew ? TextColour.White : TextColour.Grey;
        Figures who = menu.boxes.Of(chr);
        draw.setFont(20);
        draw.draw_ptn_sub2(who.Picture, shift + 114, y + 2, 120, 120, rgb_alpha: isNew ? 100 : 60);
        draw.Caption(who.Name, shift + 210, y + 4, colour);
        draw.Caption(new Text("は", ""), shift + 280, y + 4, colour);
        draw.Caption(data.skill_name_tbl[party.sp_skill_name_chk(chr, skill)], shift + 390, y + 4, isNew ? TextColour.Yellow : colour);
        draw.Caption(new Text("を おぼえた！", "learned!"), shift + 554, y + 4, colour);
    }

    /// <summary>Each kind of thing once, with its number.</summary>
    void DrawItems(Results results)
    {
        const int LineHeight = 32, Opening = 4;
        ReadOnlySpan<Drop> found = fight.getItem.AsSpan(0, fight.get_item_cnt);
        // The height depends on how many different things there are, so they are counted before
        // anything is drawn.
        int lines = 0;
        for (int i = 0; i < found.Length; i++)
            if (IsFirst(found, i)) lines++;
        // Two kinds give 64 + 28 = 92, and the window begins at 240 - 46 = 194. While it opens, y
        // follows the height, so the middle stays at 240.
        int open = Math.Min(OpenFor(results, ResultStage.Items), Opening), height = (LineHeight * lines + 28) * open / Opening, y = 240 - height / 2;
        draw.__setColor(TextColour.White);
        draw.window_draw(52, y, 618, height, WindowStyle.Framed, 0, 100);
        if (open < Opening) return;

        draw.setFont(AppFrame.TextSize);
        y += 18;
        for (int i = 0; i < found.Length; i++)
        {
            // A thing is told where it first occurs, and its number is counted over the whole
            // list.
            if (!IsFirst(found, i)) continue;
            int count = 0;
            foreach (Drop drop in found)
                if (drop.item == found[i].item) count++;
            draw.Caption(data.item_nam_tbl[found[i].item], 260, y, TextColour.Yellow);
            // The sentence is put together once for each language and number and then kept, so
            // that it is not built again on every frame.
            if (count > 1) draw.Caption(counted[japan ? 0 : 1, count] ??= Say($"を {draw.get_str_large_num(count, 1)}個 てにいれた！", $"x{count} found!"), 480, y);
            else draw.Caption(new Text("を てにいれた！", "found!"), 480, y);
            y += LineHeight;
        }
        // After the loop y is one line below the last one, so this brings the mark back beside it.
        if (results.Stage == ResultStage.Items) draw.NextMark(NextMark, 628, y - 24);
    }

    /// <summary>
    /// First index 0 for Japanese and 1 otherwise, second the number of things. The number is used
    /// as it is, so it has to stay below 16; entries 0 and 1 are not filled.
    /// </summary>
    readonly string?[,] counted = new string?[2, 16];

    static bool IsFirst(ReadOnlySpan<Drop> found, int i)
    {
        for (int earlier = 0; earlier < i; earlier++)
            if (found[earlier].item == found[i].item) return false;
        return true;
    }
}
