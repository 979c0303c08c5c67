// The decide key: whoever stands before the hero is spoken to, things are examined, vehicles boarded and left.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>True: the press has begun something. A tap on somebody counts as one when the hero has come to him.</summary>
    bool HearDecide(int ahead)
    {
        if (ahead >= 0 && StillComes(app.gchr[ahead])) ahead = -1;
        bool tapped = Self.OnCell && (ahead >= 0 && ahead == tap.ply_next_talk_id || Riding == Ride.Ship && tap.LandsHere);
        if (!tapped && ((input.joyNowTrg & _KEY_DIR_SELECT) == 0 || HasJustHeard(ahead))) return false;
        if (draw.layer_zoom[1] != 1)
        {
            ZoomBack();
            return true;
        }
        jidou_muki = Facing.None;
        return Riding != 0 ? InTheWorld && Leave() : ahead >= 0 && (Talk(ahead) || chars.eve_sinkei_ctrl(ahead)) || UseHands(ahead);
    }

    /// <summary>He walks to the cell ahead, and is not there yet: one would speak to him over an empty cell.</summary>
    bool StillComes(FieldCharacter chr) => chr.WalksByItself && Math.Max(
        Math.Max(chr.x - Self.x - Self.atr_size_x, Self.x - chr.x - chr.atr_size_x),
        Math.Max(chr.y - Self.y - Self.atr_size_y, Self.y - chr.y - chr.atr_size_y)) >= Pace;

    /// <summary>Who was spoken to last, or examined. Whoever taps on behind the last page does not want to hear it all again.</summary>
    int heard = -1;
    bool HasJustHeard(int ahead) => ahead >= 0 && ahead == heard && tap.StillReads;

    bool Talk(int num)
    {
        script.HandOver([], 0);
        if (!BeginEvent(num)) return false;
        FieldCharacter other = app.gchr[num];
        gchr_talk_id = heard = num;
        other.talk_flg = TurnsTo(other, Self);
        if (other.talk_flg >= 0 && FillsOneCell(other)) Self.muki = Facing.Opposite(other.talk_flg);
        else if (Self.muki != Self.move_muki) Self.muki = Self.move_muki = WayTo(num);
        hud.HidePlaceName();
        return true;
    }

    /// <summary>
    /// The way in which somebody turns who is spoken to; -1 he stays as he is. Things don't turn, and large people neither, nor whoever stands
    /// right where the speaker does.
    /// </summary>
    static sbyte TurnsTo(FieldCharacter chr, FieldCharacter speaker)
    {
        if ((chr.flg & CharacterMark.KeepsFacing) != 0 || !chr.IsPerson) return Facing.None;
        if (!FillsOneCell(chr)) return chr.muki;
        return (chr.x, chr.y) == (speaker.x, speaker.y) ? Facing.None : Towards(speaker.x - chr.x, speaker.y - chr.y);
    }

    static bool FillsOneCell(FieldCharacter chr) => chr.atr_size_x == CellSize && chr.atr_size_y == CellSize;

    /// <summary>The way in which the hero must turn to look at somebody: of somebody large, at the part that is nearest to him.</summary>
    internal sbyte WayTo(int num)
    {
        FieldCharacter chr = app.gchr[num];
        return HeroTowards(Nearest(chr.x, chr.atr_size_x, Self.x), Nearest(chr.y, chr.atr_size_y, Self.y));

        static int Nearest(int start, int size, int here) => Math.Clamp(here, start, start + Math.Max(size - CellSize, 0)) - here;
    }

    /// <summary>He turns to a cell.</summary>
    internal void LookTo(int mx, int my)
    {
        if ((mx * CellSize, my * CellSize) != (Self.x, Self.y)) Self.muki = Self.move_muki = HeroTowards(mx * CellSize - Self.x, my * CellSize - Self.y);
    }

    /// <summary>Between two ways the hero turns sideways, and everybody else up or down.</summary>
    static sbyte HeroTowards(int across, int down) => Math.Abs(across) == Math.Abs(down) ? across < 0 ? Facing.Left : Facing.Right : Towards(across, down);

    static sbyte Towards(int across, int down) =>
        Math.Abs(across) > Math.Abs(down) ? across > 0 ? Facing.Right : Facing.Left : down > 0 ? Facing.Down : Facing.Up;
}
