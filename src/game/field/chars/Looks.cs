// What somebody on the field looks like: the sheet of his pictures, and which of them he shows.
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Field.Chars;

public sealed partial class FieldCharacters
{
    /// <summary>Of the player, whoever he is, and of the party's companions.</summary>
    const int LeaderImage = 1, FirstCompanionImage = 24, LastCompanionImage = 39;

    const int FramesOfPicture = 6, FramesOfWalk = 4 * FramesOfPicture;

    /// <summary>Image slot of the sheet, and the set of its walking pictures. Below 0: a single picture that never changes.</summary>
    readonly record struct Look(int Sheet, int Set);

    Look LookOf(int image)
    {
        if (image == LeaderImage) return LookOfLeader();
        if (image is >= FirstCompanionImage and <= LastCompanionImage) return LookOfMember(image - FirstCompanionImage + Heroes);
        return new(data.chr_ptn_idx_tbl[image][1], data.chr_ptn_idx_tbl[image][0]);
    }

    /// <summary>The hero of the team, unless a scene lets him look like somebody else.</summary>
    Look LookOfLeader() => LookOfMember(app.scr_flg[flg_leader_image] is > 0 and <= Count and var chr ? chr - 1 : party.get_party_main_chr(0));

    /// <summary>Of somebody in the party. Race, job and sex make the look of a companion.</summary>
    Look LookOfMember(int chr)
    {
        int set = get_ply_ptn(chr);
        if (chr < Heroes) return new(ImageSlot.Heroes, set);
        if (chr >= FirstAnimal) return new(ImageSlot.Animals, set);
        return new(data.ptn_img_tbl[3 * party.Member(chr).Race + Figure(chr) / FiguresOfSheet], set);
    }

    const int FiguresOfSheet = 11;

    int Figure(int chr) => party.Member(chr).Sex + 2 * party.Member(chr).Job;

    /// <summary>The eleven walking sets of a sheet with people.</summary>
    const int FirstWalker = 82, LastWalker = FirstWalker + FiguresOfSheet - 1;

    /// <summary>The set of walking pictures that somebody in the party has.</summary>
    public int get_ply_ptn(int chr)
    {
        const int Animals = 74;
        if (chr < Heroes) return FirstWalker + Math.Max(chr, 0);
        if (chr >= FirstAnimal) return chr + Animals;
        return FirstWalker + Figure(chr) % FiguresOfSheet;
    }

    /// <summary>The cut of a look that is seen in a direction, at a frame of its walk.</summary>
    int CutOf(Look look, int muki, int ptn_cnt) =>
        look.Set < 0 ? look.Set & 0x7FFF : data.chr_ptn_tbl[look.Set][4 * (muki & 3) + ptn_cnt / FramesOfPicture];

    /// <summary>Of those who walk there is a picture for a nap, behind the one in which they stand.</summary>
    Look WithEyesShut(Look look, int muki) =>
        look.Set is >= FirstWalker and <= LastWalker ? look with { Set = int.MinValue | (CutOf(look, muki, FramesOfPicture) + 1) } : look;

    /// <summary>Goes on with somebody's walking pictures; -1 in their set leads back to the first. Most people also march while they stand.</summary>
    public void gchr_ptn_add(int num, int add)
    {
        FieldCharacter chr = app.gchr[num];
        if ((chr.flg & CharacterMark.Still) != 0) return;
        if ((chr.flg & CharacterMark.Hurries) != 0) add *= 2;
        chr.ptn_cnt = (sbyte)((chr.ptn_cnt + add) % FramesOfWalk);
        if (chr.image_num is > 0 and < Data.GameData.FieldImages && CutOf(LookOf(chr.image_num), chr.muki, chr.ptn_cnt) < 0) chr.ptn_cnt = 0;
    }
}
