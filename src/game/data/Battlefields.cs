// What moves on the battlefields, from battlefields.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>So many places in which one fights, each with a picture of its own.</summary>
    public const int Battlefields = 25;

    /// <summary>By battlefield: its moving parts, from the furthest to the nearest.</summary>
    public readonly BattlefieldPart[][] bt_map_kousei_dat = Times<BattlefieldPart>(Battlefields);

    void ReadBattlefields()
    {
        foreach (TableText.Row row in Table("battlefields.txt"))
        {
            short[] from = Place("from"), to = row.Empty("to") ? from : Place("to");
            short[] drawings = row.Empty("drawings") ? [1, 1] : row.Shorts("drawings");
            int frames = row.Empty("in") ? drawings[0] * drawings[1] : row.Int("in"), beside = row.Empty("beside") ? 1 : row.Int("beside");
            ref BattlefieldPart[] parts = ref bt_map_kousei_dat[row.Int(0)];
            parts = [.. parts, new(row.Cell("picture").ToString(), drawings[0], drawings[1],
                from[0], from[1], to[0], to[1], frames, beside, !row.Empty("front"))];

            short[] Place(string heading) => row.Shorts(heading) is { Length: 2 } place ? place : throw row.Error($"\"{heading}\" needs two numbers");
        }
    }
}

/// <summary>
/// A strip of drawings, each seen for some frames, on its way over the still picture, in whose dots places are. It arrives after
/// <paramref name="Cycle"/> frames and begins anew. Copies stand beside each other.
/// </summary>
public readonly record struct BattlefieldPart(string Picture, int Drawings, int Frames,
    int FromX, int FromY, int ToX, int ToY, int Cycle, int Copies, bool InFront);
