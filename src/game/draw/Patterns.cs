// Patterns: numbered cuts of loaded sheets. Nearly every picture on the screen is one.
namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    /// <summary>1: figures whose cut is given four times as high as it is, and drawn four times as large.</summary>
    public byte chr_draw_scale_half_flg;

    /// <summary>
    /// The general form: zoom, opacity and brightness in percent, sprite flag, the cut widened by four offsets, turned by degrees.
    /// </summary>
    public void draw_ptn_sub2(int ptn, int x, int y, int zoomx = 100, int zoomy = 100, int flg = 0, int alpha = 100, int rgb_alpha = 100,
        int ofx = 0, int ofy = 0, int ofw = 0, int ofh = 0, int deg = 0, int pri = 0) =>
        draw_ptn_sub2f(ptn, x, y, zoomx / 100f, zoomy / 100f, flg, alpha, rgb_alpha, ofx, ofy, ofw, ofh, deg, pri);

    /// <summary>The same with zoom factors.</summary>
    public void draw_ptn_sub2f(int ptn, int x, int y, float zoomx, float zoomy, int flg, int alpha, int rgb_alpha, int ofx, int ofy, int ofw, int ofh, int deg, int pri)
    {
        ReadOnlySpan<short> cut = Cut(ptn);
        SprReqSubF(all_img[app.all_idx[ptn]], x, y, cut[0] + ofx, cut[1] + ofy, cut[2] + ofw, cut[3] + ofh, 0, 0, zoomx, zoomy, deg, 0, flg, alpha, rgb_alpha);
    }

    ReadOnlySpan<short> Cut(int ptn) => app.all_ptn.AsSpan(ptn * 4, 4);

    /// <summary>
    /// The form that most screens use: turned by <see cref="GameLib.trans_mode"/>; alpha_flg 1 half transparent, 2 added,
    /// 4 darkened, 5 as <see cref="GameLib.draw_req_alpha"/> says. It ends the mirroring by <see cref="sprite_hanten_flg"/>.
    /// </summary>
    public void draw_ptn_sub(int ptn, int x, int y, int scalex, int scaley, int alpha_flg) =>
        Pattern(ptn, app.all_idx[ptn], x, y, scalex, scaley, FlagOf(alpha_flg), Grey(FlagOf(alpha_flg), AlphaOf(alpha_flg), 100));

    /// <summary>The same with a tint 0xRRGGBB; it is never darkened.</summary>
    public void draw_ptn_sub_rgb(int ptn, int x, int y, int scalex, int scaley, int alpha_flg, int rgb) =>
        Pattern(ptn, app.all_idx[ptn], x, y, scalex, scaley, FlagOf(alpha_flg), new Rgba(rgb, AlphaOf(alpha_flg) / 100f).Packed);

    /// <summary>The pattern's cut, taken from an image slot.</summary>
    void Pattern(int ptn, int img, int x, int y, int scalex, int scaley, int flg, uint col)
    {
        if (app.img_type_tbl[img] == 1)
        {
            ReadOnlySpan<short> cut = Cut(ptn);
            Sprite(all_img[img], x, y, cut[0], cut[1], cut[2], cut[3], scalex / 100f, scaley / 100f, Turn(), flg, col, col);
        }
        sprite_hanten_flg = 0;
    }

    /// <summary>Degrees; the upper four modes mirror, too.</summary>
    int Turn()
    {
        if (app.trans_mode is < 0 or > 7) return 0;
        if (app.trans_mode >= 4) sprite_hanten_flg = 1;
        return (app.trans_mode & 3) * 90;
    }

    int AlphaOf(int alpha_flg) => alpha_flg switch { 1 => 50, 5 => app.draw_req_alpha, _ => 100 };

    static int FlagOf(int alpha_flg) => alpha_flg switch { 2 => SpriteAdd, 4 => SpriteDark, _ => 0 };

    /// <summary>A whole image slot.</summary>
    public void java__drawImageNum(int idx, int x, int y) => SprReq(all_img[idx], x, y, -1, 0, 0, 0, 0, 0, 100, 100, 0, 0, 0);

    /// <summary>0 while the sheet is not loaded.</summary>
    public int get_ptn_width(int ptn) => all_img[app.all_idx[ptn]] == -1 ? 0 : app.all_ptn[ptn * 4 + 2];
    public int get_ptn_height(int ptn) => all_img[app.all_idx[ptn]] == -1 ? 0 : app.all_ptn[ptn * 4 + 3];

    public void draw_ptn(int ptn, int x, int y) => draw_ptn_sub(ptn, x, y, 100, 100, 0);

    /// <summary>Texture slot num, or from 200 on pattern num - 200, with factors and without the offset of the mini-map.</summary>
    public void _drawImage_f(int num, int x, int y, float perx, float pery, float alpha, float rgb_alpha)
    {
        int tno = num < 200 ? num : all_img[app.all_idx[num - 200]];
        if (tno == -1) return;
        uint col = new Rgba(rgb_alpha, rgb_alpha, rgb_alpha, alpha).Packed;
        if (num < 200)
            drawImage(tno, x, y, 0, 0, tex_getWidth(tno), tex_getHeight(tno), perx, pery, 0, 0, 0, col, col, col, col, 0, 0);
        else
        {
            ReadOnlySpan<short> cut = Cut(num - 200);
            drawImage(tno, x, y, cut[0], cut[1], cut[2], cut[3], perx, pery, 0, 0, 0, col, col, col, col, 0, 0);
        }
    }

    public void _drawImage(int num, int x, int y, int perx, int pery, int alpha, int rgb_alpha) =>
        _drawImage_f(num, x, y, perx / 100f, pery / 100f, alpha / 100f, rgb_alpha / 100f);
    public void _drawImage(int num, int x, int y, int perx, int pery) => _drawImage(num, x, y, perx, pery, 100, 100);
    public void _drawImage(int num, int x, int y) => _drawImage(num, x, y, 100, 100, 100, 100);
}
