// Where each picture lies on its sheet: x, y, width, height. The content builder writes these lists together with the sheets.
// Loading a sheet puts its list into the patterns, from the number given here on.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Interface, set_006: from pattern 0, and its second list from 262.</summary>
    public readonly short[] sys00_ptn = new short[262 * 4], sys00_ex_ptn = new short[112 * 4];

    /// <summary>Patterns that turn about another point than their middle: number, x and y of the point in the picture.</summary>
    public readonly short[][] efe_tex_center = [[322, 32, 20]];

    /// <summary>Faces and people, set_005: from 400.</summary>
    public readonly short[] sys01_ptn = new short[323 * 4];

    /// <summary>Title, set_000: 727.</summary>
    public readonly short[] title_new_ptn = new short[4];

    /// <summary>What falls and drifts over a map, set_008: from 728.</summary>
    public readonly short[] weather_ptn = new short[5 * 4];

    /// <summary>What drifts in the air, three sizes of each, on the same sheet: from 733.</summary>
    public readonly short[] drift_ptn = new short[12 * 4];

    /// <summary>Portraits bup00_ptn to bup09_ptn, set1_000 to set1_009: from 1047, 47 each.</summary>
    public readonly short[][] bup_ptn = Each(10, _ => new short[47 * 4]);

    /// <summary>Every battle background, from set_050 on: 1517.</summary>
    public readonly short[] btbg_ptn = [0, 0, 214, 134];

    /// <summary>Strips of the help pages, set_004 and set_012 to set_014: from 1547.</summary>
    public readonly short[] help_ptn = new short[72 * 4];

    /// <summary>Field characters, read where they are drawn. Two more numbers: what the cut is moved by, left and up.</summary>
    public readonly short[] chr_ptn = new short[507 * 6];

    /// <summary>
    /// What lies over the ground of the field, on the sheet of things: nine pieces of web (upper, middle and lower row; left, middle,
    /// right), two pictures of a fire, a card face down and an open one, the pit of a scale and its plate, three puffs of smoke.
    /// </summary>
    public readonly short[] field_ptn = new short[18 * 4];

    void ReadCuts()
    {
        CutTable.Read(host.Assets, "sys00_ptn", sys00_ptn);
        CutTable.Read(host.Assets, "sys00_ex_ptn", sys00_ex_ptn);
        CutTable.Read(host.Assets, "sys01_ptn", sys01_ptn);
        CutTable.Read(host.Assets, "title_new_ptn", title_new_ptn);
        CutTable.Read(host.Assets, "weather_ptn", weather_ptn);
        CutTable.Read(host.Assets, "drift_ptn", drift_ptn);
        CutTable.Read(host.Assets, "help_ptn", help_ptn);
        CutTable.Read(host.Assets, "chr_ptn", chr_ptn);
        CutTable.Read(host.Assets, "field_ptn", field_ptn);
        for (int i = 0; i < bup_ptn.Length; i++) CutTable.Read(host.Assets, $"bup0{i}_ptn", bup_ptn[i]);
    }
}
