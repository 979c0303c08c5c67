// Where the hero is, as scripts, the map of the world and saved games know it.
namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>The cell on which he is, or to which he is on his way.</summary>
    public void NoteCell() => (hensu[hensu_pos_x], hensu[hensu_pos_y]) = (Self.object_x, Self.object_y);

    /// <summary>The same, and the way he looks: from there a saved game goes on.</summary>
    public void NotePosition()
    {
        NoteCell();
        hensu[hensu_pos_muki] = Self.muki;
    }

    /// <summary>He stands where he has come into a map.</summary>
    public void NoteArrival()
    {
        NotePosition();
        hensu[hensu_hero_muki] = Self.muki;
        if (InTheWorld) NoteInWorld(Self.x, Self.y);
        NoteGround();
        PairArrives();
    }

    /// <summary>Where the map of the world shows the party: in it, or at the door of the place in which it is.</summary>
    public void NoteInWorld(int x, int y) => (hensu[hensu_world_pos], hensu[hensu_world_pos + 1]) = ((short)x, (short)y);
}
