// Blocks lie where they were pushed: their places are part of the saved game, until one enters a map anew.
namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Things on a map that can be pushed or lifted.</summary>
    public const int MostKept = 20;

    /// <summary>Script variables: how many blocks are kept, and for each its place, its character, its picture and its direction.</summary>
    const int KeptBlocks = hensu_kept_blocks, KeptX = hensu_kept_block, KeptY = KeptX + MostKept, KeptSlot = KeptY + MostKept,
        KeptImage = KeptSlot + MostKept, KeptMuki = KeptImage + MostKept;

    int Kept => Math.Clamp((int)app.scr_hensu[KeptBlocks], 0, MostKept);

    FieldCharacter KeptBlock(int kept) => app.gchr[Math.Clamp((int)app.scr_hensu[KeptSlot + kept], 0, app.gchr.Length - 1)];

    /// <summary>A map that is entered forgets the blocks of the last one, and its puzzles.</summary>
    public void sp_chr_init()
    {
        BeginPuzzles();
        app.scr_hensu[KeptBlocks] = 0;
        Array.Clear(app.scr_hensu, KeptSlot, MostKept);
        Array.Clear(app.scr_hensu, hensu_kept_floors, MostFloors);
    }

    /// <summary>Blocks of a saved game that goes on, in the order in which the map has them.</summary>
    readonly Queue<int> expected = new();

    /// <summary>
    /// The people of a map may be others than when a game was saved on it, and its blocks have other numbers among them then: the order tells which is
    /// which. Only when the blocks themselves have changed, by their names, is forgotten what was pushed.
    /// </summary>
    void ExpectBlocks()
    {
        const int Marker = 2, Names = 14;           // the mark of the ways knows what all blocks are called, as one number
        short[] hensu = app.scr_hensu;
        short before = hensu[hensu_block_names], names = BitConverter.ToInt16(script.scr_data, script.makFlgIdx[Marker] + Names);
        if (map.continue_flg && before != 0 && before != names) map.ForgetVisit();
        hensu[hensu_block_names] = names;
        expected.Clear();
        foreach (int kept in Enumerable.Range(0, Kept).OrderBy(kept => hensu[KeptSlot + kept])) expected.Enqueue(kept);
    }

    /// <summary>Puts a block that was just made to where it was left, or begins to keep its place.</summary>
    void sp_chr_req(int num)
    {
        short[] hensu = app.scr_hensu;
        FieldCharacter chr = app.gchr[num];
        int count = Kept;
        if (!expected.TryDequeue(out int kept)) kept = Array.IndexOf(hensu, (short)num, KeptSlot, count) - KeptSlot;
        if (kept >= 0)
        {
            hensu[KeptSlot + kept] = (short)num;
            PutDown(chr, hensu[KeptX + kept], hensu[KeptY + kept], hensu[KeptMuki + kept]);
            chr.image_num = hensu[KeptImage + kept];
            if (chr.Bursts && chr.image_num == 0) chr.Vanish();
        }
        else if (count < MostKept)
        {
            (hensu[KeptBlocks], hensu[KeptSlot + count]) = ((short)(count + 1), (short)num);
            Keep(count);
        }
    }

    /// <summary>Keeps where all blocks and floors lie now. Scripts look for blocks there, too, when they weigh plates.</summary>
    public void sp_chr_save()
    {
        KeepFloors();
        for (int kept = 0; kept < Kept; kept++) Keep(kept);
    }

    void Keep(int kept)
    {
        FieldCharacter chr = KeptBlock(kept);
        if ((chr.flg & CharacterMark.Alive) == 0) return;
        app.scr_hensu[KeptX + kept] = chr.x;
        app.scr_hensu[KeptY + kept] = chr.y;
        app.scr_hensu[KeptImage + kept] = chr.image_num;
        app.scr_hensu[KeptMuki + kept] = chr.muki;
    }
}
