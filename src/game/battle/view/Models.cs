// The models of those who fight. Members keep theirs in slots of their own and lend them to the places where they stand;
// those of enemies are made for each battle. Who has no model fights unseen.
using System.Numerics;
using Tollmire.Party;
using static Tollmire.Party.CharacterRecord;

namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    /// <summary>Object and texture slots: models of characters at rest, of enemies, and the skins of both.</summary>
    const int FirstMember = 8, FirstFoe = 33, FirstMemberSkin = 100, FirstFoeSkin = 125;

    /// <summary>The character whose model stands in each place, -1 nobody's.</summary>
    readonly int[] standing = [-1, -1, -1, -1];

    /// <summary>Loads the model of a character and hides it, unless it stands on the field.</summary>
    public void LoadMember(int chr)
    {
        if (chr is < 0 or >= AnimalEnd || Array.IndexOf(standing, chr) >= 0) return;
        if (draw.cobj_data_obj[FirstMember + chr] == null) draw.fbx_data_read(FirstMember + chr, "cha/cha");
        draw.makeTexture_png_sub(FirstMember + chr, FirstMemberSkin + chr, SkinOf(chr));
        draw.g3d_del_req(draw.cobj_data_obj[FirstMember + chr]);
    }

    /// <summary>The last record is a spare without a face.</summary>
    const int AnimalEnd = Count - 1;

    string SkinOf(int chr)
    {
        if (chr >= FirstAnimal) return "cha/" + data.gacha_chr_tex_name[chr - FirstAnimal];
        short[] start = data.ini_ply_data[chr];
        int job = chr < Heroes ? HeroJob : party.Member(chr).Job;
        return $"cha/cha{start[2]}{start[3]}{data.chr_obj_job_str[job]}";
    }

    /// <summary>Puts the models of the fighting team into its places.</summary>
    public void ShowTeam()
    {
        btl_model_return();
        for (int place = 0; place < PartyModel.TeamSize; place++)
        {
            int chr = party.CharacterOf(place);
            if (chr < 0) continue;
            LoadMember(chr);
            Move(FirstMember + chr, place);
            standing[place] = chr;
        }
    }

    /// <summary>Gives the models back to their members.</summary>
    public void btl_model_return()
    {
        for (int place = 0; place < standing.Length; place++)
        {
            if (standing[place] < 0) continue;
            draw.g3d_del_req(draw.cobj_data_obj[place]);
            Move(place, FirstMember + standing[place]);
            standing[place] = -1;
        }
    }

    void Move(int from, int to) => (draw.cobj_data_obj[to], draw.cobj_data_obj[from]) = (draw.cobj_data_obj[from], null);

    /// <summary>Loads an enemy's model and puts it on its cell.</summary>
    public void btl_emy_model_set(int idx)
    {
        Fighter enemy = app.btl_chr[idx];
        int foe = idx - fight.btl_ply_max, slot = FirstFoe + foe;
        draw.fbx_data_read(slot, $"mon/mon_{data.btl_mon_model_type[enemy.img_no]:D2}");
        DressFoe(idx);
        (strokes[foe], wearsStroke[foe]) = (PictureForBattle($"mon{enemy.img_no:D2}p{ColourOf(enemy)}_act"), false);
        draw.g3d_col_set_chr_sub(idx, enemy.col.X, enemy.col.Y, enemy.col.Z, 1);
        btl_chr_pos_reset(idx);
        draw.cobj_data_obj[slot]?.Clips?.Play(app.btl_emy[foe].dat.Is(MonsterMark.Box | MonsterMark.HasOwnMovements) ? "act00" : "wait00");
    }

    /// <summary>Gives an enemy the skin of its kind.</summary>
    void DressFoe(int idx)
    {
        const int FirstBoss = 24;
        Fighter enemy = app.btl_chr[idx];
        int foe = idx - fight.btl_ply_max;
        string skin = enemy.img_no < FirstBoss ? $"mon/mon{enemy.img_no:D2}p{ColourOf(enemy)}" : $"mon/boss{enemy.img_no - FirstBoss:D2}";
        draw.makeTexture_png_sub(FirstFoe + foe, FirstFoeSkin + foe, skin);
    }

    static int ColourOf(Fighter enemy)
    {
        const int Shell = 27;
        return enemy.Has(Mark2.HardShell) ? Shell : enemy.col_no;
    }

    /// <summary>After an action everybody who stands is seen where he belongs, the camera is back and so is the light.</summary>
    public void btl_cam_alpha_tra_reset()
    {
        EndLeaps();
        for (int idx = 0; idx < fight.btl_chr_max; idx++)
        {
            Fighter fighter = app.btl_chr[idx];
            Vector3? steppedTo = fighter.stepped_to;
            if (!fight.IsEnemy(idx) || fighter.hp > 0) btl_chr_pos_reset(idx);
            if (steppedTo is { } place) RunBack(idx, place);
            btl_chr_alpha_req_set(idx, fight.IsEnemy(idx) && fighter.hp < 1 ? 0 : 100, 1, 0);
        }
        set_3d_camera(0);
        fight.skl_effect_on = false;
    }

    /// <summary>Frees what the last battle has loaded. Some members keep their models, as the player wishes.</summary>
    public void btl_chr_img_init()
    {
        btl_model_return();
        FreeBattlefield();
        for (int chr = app.sys_save[Setting.ResidentModels]; chr < AnimalEnd; chr++) Forget(FirstMember + chr, FirstMemberSkin + chr);
        for (int foe = 0; foe < Foe.Most; foe++) Forget(FirstFoe + foe, FirstFoeSkin + foe);
        ForgetPicturesForBattle();
    }

    void Forget(int slot, int skin)
    {
        draw.g3d_del_req(draw.cobj_data_obj[slot]);
        draw.deleteModelObjectRec(slot);
        draw.deleteTexRec(skin);
    }
}
