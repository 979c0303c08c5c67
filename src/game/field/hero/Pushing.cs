// Blocks that the hero pushes: they move a cell, and he follows. When one has come to its place, what lies there is told by the
// characters' frame.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>The block that he has pushed lies on its cell.</summary>
    public void BlockLies() => pshChr = -1;

    /// <summary>A monster that walks by itself turns aside when somebody with full hands runs into it.</summary>
    void DriveAway(FieldCharacter chr)
    {
        if (!Carries || !chr.WalksByItself || chr.char_type != CharacterKind.Monster || !chr.Arrived) return;
        chr.move_muki = (sbyte)(Self.muki + (sys.srnd() % 2 == 0 ? 3 : 1) & 3);
    }

    /// <summary>Whoever walks against a block pushes it, when his hands are free. False: it is no block, or can't move.</summary>
    bool Push(int num, int way, int speed)
    {
        const int Scrape = 18;
        FieldCharacter block = app.gchr[num];
        if (block.char_type != CharacterKind.Block || block.muki == Chars.FieldCharacters.Immovable || Riding != 0 || Carries) return false;
        int x = block.x + CellSize * Facing.X(way), y = block.y + CellSize * Facing.Y(way);
        if (!block.Arrived || !IsFree(mov_hit_chk(num, x, y, way))) return false;
        snd.Play(Scrape);
        (pshChr, block.object_x, block.object_y, block.spd) = (num, (short)x, (short)y, (short)speed);
        (Self.object_x, Self.object_y, Self.spd) = (block.x, block.y, (short)speed);
        Advance();
        return true;
    }
}
