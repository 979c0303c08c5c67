// What happens to the hero when he comes to a cell: he touches something, takes a way, falls or slides; monsters come, floors hurt.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>What he touched last: a field character, or a way behind the last of them; -1 nothing. It begins nothing until he has left it.</summary>
    internal int touched { get; private set; } = -1;
    const int FirstWay = 1000;

    /// <summary>He has come to the end of a step. True: that has begun an event.</summary>
    bool Arrive()
    {
        if ((player_walk_end_flg & HeroStep.Arrived) == 0 || pshChr != -1) return false;
        player_walk_end_flg = HeroStep.None;
        worpWalk = 0;
        int before = touched;
        touched = Underfoot();
        if (touched >= 0 && touched != before) return Touch();
        if (!IsOverHole) encounters.CountStep();        // or monsters would come while he hangs in the air
        return false;
    }

    /// <summary>What lies under him counts as touched already when he is led again.</summary>
    public void NoteGround() => ply_atr_now_eve_set_flg = true;

    /// <summary>Takes what he touches now for touched.</summary>
    void TakeGround()
    {
        ply_atr_now_eve_set_flg = false;
        player_walk_end_flg = HeroStep.None;
        touched = Underfoot();
    }

    /// <summary>How far his step has come, as others have moved him.</summary>
    public void StepEnds(HeroStep how) => player_walk_end_flg = how;

    /// <summary>What he has stepped onto begins. When it doesn't want to yet, it is asked again with the next step.</summary>
    bool Touch()
    {
        if (touched < FirstWay) script.HandOver([], 0);  // where a way leads is told by now
        else if (Carries && !HoldsFriend && LeavesMap) return AskForFreeHands();
        bool begins = !map.map_floor_chk(plyIdx, Self.x, Self.y) && BeginEvent(touched < FirstWay ? touched : chars.worp_chr_idx);
        if (!begins || touched >= FirstWay) touched = -1;
        if (!begins) return false;
        if (touched < FirstWay) begunAt = (Self.x, Self.y);
        hud.HidePlaceName();
        jidou_muki = Facing.None;
        return true;
    }

    /// <summary>Where he has stepped onto something that began.</summary>
    (int X, int Y)? begunAt;

    /// <summary>Whoever was sent a step back from there would begin it again at once, if the key that has led him there still did.</summary>
    void NoteSentBack()
    {
        if (begunAt is not var (x, y)) return;
        if (Math.Abs(x - Self.x) + Math.Abs(y - Self.y) == CellSize) (back, lead) = (HeroTowards(x - Self.x, y - Self.y), Facing.None);
        begunAt = null;
    }

    /// <summary>The way that he has stepped onto leads to another map.</summary>
    bool LeavesMap => script.makParCnt > 3;

    bool AskForFreeHands()
    {
        tap.StopWalk();
        script.dialog(Say("この先は、物を持ち上げている状態では進めません！", "It is not possible to pass here"), Say("", " when carrying something. "));
        return true;
    }

    /// <summary>
    /// Begins the event that somebody has for the hero. False: he has none now. A variable tells how he is touched, and a die may have left its face there.
    /// </summary>
    bool BeginEvent(int num, short how = 0) => script.BeginEvent(num, plyIdx, how);

    /// <summary>The same for something that neither steps nor words have touched. While it is asked, a variable tells how.</summary>
    internal bool Answers(int num, short how)
    {
        bool begins = BeginEvent(num, how);
        script.ForgetTouch();
        return begins;
    }

    /// <summary>Ground that hurts, once for each cell of it.</summary>
    void HurtByFloor()
    {
        const int Percent = 5, Ouch = 18, Frames = 2;
        if (hensu[hensu_sure_feet] != 0 || !Self.Arrived || !Self.OnCell) return;
        int tile = HurtingTile(Self.x, Self.y);
        if (tile < 0)
        {
            yuka_dam_ptn = yuka_dam_posx = yuka_dam_posy = -1;
            return;
        }
        var (x, y) = ((short)(Self.x / CellSize), (short)(Self.y / CellSize));
        if (yuka_dam_ptn != -1 && (x, y) == (yuka_dam_posx, yuka_dam_posy)) return;
        if (party.party_dmg(-1, Percent) == 0) return;
        snd.Play(Ouch);
        draw.efe_set(Draw.Transition.Blink, Frames / 2, spd: 1, bg: 2, key_wait: 0);
        (yuka_dam_ptn, yuka_dam_posx, yuka_dam_posy) = ((short)tile, x, y);
        if (hurtToldOn == hensu[hensu_map]) return;
        hurtToldOn = hensu[hensu_map];
        int foot = LentFor > 0 ? 388 : 424;             // what he was lent stands at the lower edge
        Text what = InTheWorld ? mud : tile is Brambles or Shards ? sharpGround : hotGround;
        hud.AddNotice(new(Say(what), 360, foot + sys.screen_ofy, Colour: 0, Style: 1, Delay: 0, Time: 90, GivesWay: true));
    }

    static readonly Text mud = new("ぬかるみ：一歩ごとに、全員のＨＰが５％へります。", "Mud: each step in it costs everybody 5% of the HP."),
        hotGround = new("熱い地面：一歩ごとに、全員のＨＰが５％へります。", "Hot ground: each step on it costs everybody 5% of the HP."),
        sharpGround = new("とがった地面：一歩ごとに、全員のＨＰが５％へります。", "Sharp ground: each step on it costs everybody 5% of the HP.");

    /// <summary>These tiles prick; all others that hurt below the world are hot.</summary>
    const int Brambles = 143, Shards = 157;

    /// <summary>The map on which he has been told what hurts, until he leaves it.</summary>
    int hurtToldOn = Nowhere;
    const int Nowhere = -1;

    /// <summary>The game is saved on ground that has just hurt him. If it has not, the ground of an earlier save must not come back.</summary>
    public void NoteHurt() => (hensu[hensu_hurting_floor], hensu[hensu_hurting_floor + 1], hensu[hensu_hurting_floor + 2]) =
        yuka_dam_ptn != -1 ? (yuka_dam_ptn, yuka_dam_posx, yuka_dam_posy) : ((short)0, (short)0, (short)0);

    /// <summary>A map is entered. Whoever goes on with a saved game is not hurt once more by the ground on which he saved it.</summary>
    void ForgetHurt()
    {
        bool kept = hensu[hensu_hurting_floor] > 0;
        (yuka_dam_ptn, yuka_dam_posx, yuka_dam_posy) =
            kept ? (hensu[hensu_hurting_floor], hensu[hensu_hurting_floor + 1], hensu[hensu_hurting_floor + 2]) : ((short)-1, (short)-1, (short)-1);
        hensu[hensu_hurting_floor] = 0;
        if (hurtToldOn != hensu[hensu_map]) hurtToldOn = Nowhere;
    }

    /// <summary>Whether a step on this cell would hurt him.</summary>
    internal bool Hurts(int mx, int my) => hensu[hensu_sure_feet] == 0 && HurtingTile(CellSize * mx, CellSize * my) >= 0;

    int HurtingTile(int x, int y)
    {
        if (Flies || map.gctrl_map_png_idx_get() is not (>= 0 and var sheet) || sheet >= data.map_dmg_ptn_tbl.Length) return -1;
        short[] row = data.map_dmg_ptn_tbl[sheet];
        for (int k = 0; k + 2 < row.Length && row[k] >= 0; k += 3)
            if (map.map_ptn_no_get(x, y, row[k + 2]) is var tile && row[k] <= tile && tile <= row[k + 1]) return tile;
        return -1;
    }
}
