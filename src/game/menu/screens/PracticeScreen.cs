/*
 * Hands a character its points through party.skl_point_add and lists the skills learned on the
 * way. After a first wait of ten steps each Step gives one point; a key gives all that are left at
 * once. Gain reads the new entries of party.btl_get_skill[0], which Open has cleared, and learned
 * counts how many of them have been read. Close gives whatever is still due.
 */
namespace Tollmire.Menu;

/// <summary>Somebody gains job points, one after the other, and learns what the ranks teach.</summary>
public sealed class PracticeScreen(gameSystem game, int chr, int points) : Screen(game)
{
    const int Pause = 10;

    readonly List<string> learned = [];
    int wait = Pause, left = points;

    public override Text Title => new("Ｊｏｂ．ランク", "Job Rank");

    public override void Open() => party.get_skill_tbl_clear();

    /// <summary>Until all points are there, every key only hurries them.</summary>
    public override bool HearsBack => left == 0;

    public override void Step()
    {
        bool pressed = input.Pressed(_KEY_DIR_0 | _KEY_DIR_SELECT | _KEY_DIR_SOFT1);
        // The press that hands out the rest doesn't also close the screen. If it comes in the
        // third step, wait still stands at 8, so eight more steps go by before another press can
        // close it.
        if (left > 0 && pressed) Gain(left);
        else if (wait > 0) wait--;
        else if (left > 0) Gain(1);
        else if (pressed)
        {
            snd.Play(sound_id_decide);
            menu.kill_menu();
        }
    }

    void Gain(int some)
    {
        left -= some;
        party.skl_point_add(chr, some, 1);
        // Entries are skill numbers plus one, and 0 ends the list. With two skills learned and 5,
        // 9, 12, 0 in the list, only 12 is read, as skill 11. Skip takes its count before the loop
        // adds to learned.
        foreach (short noted in party.btl_get_skill[0].Skip(learned.Count).TakeWhile(skill => skill != 0))
        {
            Text skill = data.skill_name_tbl[party.sp_skill_name_chk(chr, noted - 1)];
            learned.Add(Say($"{skill.Ja}をおぼえた！", $"Learned {skill.En}!"));
            snd.Play(sound_id_use);
        }
    }

    /// <summary>Nothing is lost when the game is left in the middle.</summary>
    public override void Close()
    {
        if (left > 0) Gain(left);
    }

    public override void Draw()
    {
        const int Top = 120, Next = 63;
        draw.__setColor(TextColour.White);
        draw.window_draw(14, Top, 692, 120, WindowStyle.Framed, 0, 100);
        draw.draw_ptn_sub2(menu.boxes.Of(chr).Picture, 111, Top + 33, 200, 200);
        menu.boxes.JobLine(chr, 189, Top + 44);
        for (int i = 0; i < learned.Count; i++) draw.Caption(learned[i], 360, Top + 140 + 28 * i);
        if (left == 0) draw.NextMark(Next, 664, Top + 90);
        input.PlaceScreenButton(KEY_DIR_0);
    }
}
