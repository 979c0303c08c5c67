using Tollmire.Host;

namespace Tollmire.Draw;

public sealed partial class DrawLayer
{
    static NotImplementedException Later() => new();

    // Pool and layers
    public int req_cnt, cam_layer = 1, g3d_req_cnt, end_cam_layer;
    public void req_init() => throw Later();
    public void req_flush(int mode) => throw Later();
    public void req_end() => throw Later();
    public int disp_width, disp_height;
    public float view_scale, view_x, view_y;
    public readonly float[] layer_zoom = [1, 1, 1, 1, 1, 1, 1];
    public void g2d_init(int w, int h) => throw Later();
    public void g2d_req_init(float zoom) => throw Later();
    public void g2d_req_init(float zoom, int x, int y, int w, int h, float cx, float cy) => throw Later();
    public void g2d_camera_enable() => throw Later();
    public void g2d_camera_disable() => throw Later();

    // Sprites
    public void drawImage(int tno, float x, float y, float u, float v, float w, float h, float sx, float sy, float roll, float rcx, float rcy, Rgba col0, Rgba col1, Rgba col2, Rgba col3, int flg, int hanten) => throw Later();
    public void SprReqSub(int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, float turn, int pri, int flg, int alpha, int rgb_alpha) => throw Later();
    public void SprReqSubF(int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, float turn, int pri, int flg, int alpha, int rgb_alpha) => throw Later();
    public void SprReqSubRGB(int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, float turn, int pri, int flg, int alpha, int rgb) => throw Later();
    public void SprReqSubGrad(int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, float turn, int pri, int flg, int alpha, int alpha2, int rgb_alpha, int rgb_alpha2) => throw Later();
    public void SprReq(int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, float turn, int pri, int flg) => throw Later();

    // Textures and image slots
    public readonly ITexture?[] tex_tbl = new ITexture?[200];
    public readonly int[] all_img = new int[256];
    public readonly int[] sys_tex_font = new int[8];
    public readonly string[] keep_read_tex_name = new string[200];
    public readonly bool[] cobj_tex_del_flg = new bool[200];
    public int map_img_set_cnt;
    public short cut_cen_idx;
    public readonly short[] efe_tex_center = new short[436];
    public int makeTexture_png(int no, string name, int type) => throw Later();
    public void deleteTexture(int no) => throw Later();
    public void deleteTexture2(int no) => throw Later();
    public int tex_getWidth(int no) => throw Later();
    public int tex_getHeight(int no) => throw Later();
    public void image_set_tbl(int idx) => throw Later();
    public void app_image_load() => throw Later();
    public void app_image_delate() => throw Later();
    public void image_ptn_set_name_png(string name, int imgIdx, short[]? ptnTbl, int ptnIdx, int num, int pal) => throw Later();
    public int image_set_png(string name, int imgIdx) => throw Later();
    public void Iimage_free(int num) => throw Later();
    public void image_delete(int imgIdx) => throw Later();
    public void ctl_img_free() => throw Later();
    public void char_font_set(int flg) => throw Later();
    public void map_img_free() => throw Later();
    public int map_img_set() => throw Later();

    // Texts
    public int font_kind, font_size = 20, old_font_size = 24;
    public int setFont(int fno, int size) => throw Later();
    public void set_font_type2(int size) => throw Later();
    public void set_font_type(int type) => throw Later();
    public void set_font_type_eng(int size) => throw Later();
    public void set_font_kind(int kind) => throw Later();
    public void font_init() => throw Later();
    public int str_getWidth(string? str) => throw Later();
    public int get_str_width(string? str) => throw Later();
    public int str_getHeight() => throw Later();
    public int drawString_sub(string? str, int x, int y, bool write_flg, int moji_max) => throw Later();
    public void j_drawString(string? str, int x, int y, int flg) => throw Later();
    public void _drawStringWidth(string? str, int x, int y) => throw Later();
    public void _drawString(string? str, int x, int y) => throw Later();
    public void drawString(string? str, int x, int y, int pri, int buff_mode) => throw Later();
    public int _drawStringWidthCenter(string? str, int x, int y) => throw Later();
    public void drawStringCenter(string? str, int x, int y) => throw Later();
    public void _drawStringRight(string? str, int x, int y) => throw Later();
    public void drawString(string? str, int x, int y) => throw Later();
    public void _drawStringCenter(string? str, int x, int y) => throw Later();
    public void drawStringRight(string? str, int x, int y) => throw Later();
    public void drawString_sub(string? str, int x, int y, int type) => throw Later();
    public void drawString_sub(string? str, int x, int y, int type, int ofx) => throw Later();
    public void drawStringRight_sub(string? str, int x, int y, int type) => throw Later();

    // Clip rectangle and offsets
    public int clip_x, clip_y, clip_w, clip_h;
    public bool clip_enable_flg = true;
    public int save_clip_idx;
    public float draw_ofx, draw_ofy;
    public void setClip(int x, int y, int sx, int sy) => throw Later();
    public void setClipPush() => throw Later();
    public void setClipPop() => throw Later();

    /// <summary>Puts clipping, offsets and modes back to normal after a step that broke off half way.</summary>
    public void RestoreState() => throw Later();

    // Fills, lines and shapes
    public void fillRect(float x, float y, float w, float h, int flg, Rgba col0, Rgba col1, Rgba col2, Rgba col3) => throw Later();
    public void fillRect(int x, int y, int w, int h, int flg) => throw Later();
    public void fillRect(int x, int y, int w, int h) => throw Later();
    public void _fillRect(int x, int y, int sx, int sy) => throw Later();
    public void __fillRect(int x, int y, int w, int h) => throw Later();
    public void fillRectRGB(int sx, int sy, int szx, int szy, long col, int pri = 0, int buff_mode = 0) => throw Later();
    public void fillRect_halfRGB(float x, float y, float w, float h, int rgb, int alpha, int blend) => throw Later();
    public void fillRect_half(int x, int y, int w, int h, int alpha) => throw Later();
    public void fillRectGradationRGB(int sx, int sy, int szx, int szy, int rgb0, int rgb1, int alpha0, int alpha1, int vec) => throw Later();
    public void fill_gradation(int x, int y, int w, int h, int rgb0, int rgb1, int alpha0, int alpha1, int blend, int vec) => throw Later();
    public void drawLine(float x0, float y0, float x1, float y1, Rgba col, float h, int flg) => throw Later();
    public void drawLine(float x0, float y0, float x1, float y1, Rgba col) => throw Later();
    public void drawLine(int x0, int y0, int x1, int y1) => throw Later();
    public void _drawLine(int sx, int sy, int ex, int ey) => throw Later();
    public void drawLineWidth(int x, int y, int w) => throw Later();
    public void drawLineHeight(int x, int y, int h) => throw Later();
    public void drawLinePoly(int x, int y, int x2, int y2, int z, int color, int flg) => throw Later();
    public void _drawRect(int x, int y, int sx, int sy) => throw Later();
    public void drawRect(int x, int y, int w, int h) => throw Later();
    public void drawRect(float x, float y, float w, float h, Rgba col) => throw Later();
    public void drawRectPoly(int x, int y, int z, int w, int h, int color, int flg) => throw Later();
    public void drawRectPolyAng(int x, int y, int z, int w, int h, int color, int flg, int ang) => throw Later();
    public void fillTriangle(float x0, float y0, float x1, float y1, float x2, float y2, int flg, Rgba col0, Rgba col1, Rgba col2) => throw Later();
    public void fillTrianglePoly(int x1, int y1, int x2, int y2, int x3, int y3, int z, int color, int flg) => throw Later();
    public void drawTriangle(int x0, int y0, int x1, int y1, int x2, int y2, int flg, Rgba col) => throw Later();
    public void drawCirclePoly(int rx, int ry, int cen_x, int cen_y, int z, int color, int fast_angle, int angle_max, int flg) => throw Later();
    public void fillCirclePoly(int rx, int ry, int cen_x, int cen_y, int z, int color, int fast_angle, int angle_max, int flg) => throw Later();

    // Patterns
    public byte chr_draw_scale_half_flg;
    public void draw_ptn_sub2(int ptn, int x, int y, int zoomx, int zoomy, int flg, int alpha, int rgb_alpha, int ofx, int ofy, int ofw, int ofh, int deg, int pri) => throw Later();
    public void draw_ptn_sub2f(int ptn, int x, int y, float zoomx, float zoomy, int flg, int alpha, int rgb_alpha, int ofx, int ofy, int ofw, int ofh, int deg, int pri) => throw Later();
    public void draw_ptn_sub(int ptn, int x, int y, int scalex, int scaley, int alpha_flg) => throw Later();
    public void draw_ptn_sub_rgb(int ptn, int x, int y, int scalex, int scaley, int alpha_flg, int rgb) => throw Later();
    public void IdrawImageNumCut(int num, int x, int y, int px, int py, int sx, int sy) => throw Later();
    public void java__drawImageNum(int idx, int x, int y) => throw Later();
    public void _drawImageNum(int idx, int x, int y) => throw Later();
    public int get_ptn_width(int ptn) => throw Later();
    public int get_ptn_height(int ptn) => throw Later();
    public void draw_ptn(int ptn, int x, int y) => throw Later();
    public void draw_ptn2(int ptn, int x, int y) => throw Later();
    public void draw_ptn_center(int ptn, int x, int y, int scalex, int scaley, int alpha, int rgb_alpha) => throw Later();
    public void draw_ptn_center2(int ptn, int x, int y) => throw Later();
    public void draw_ptn_img(int ptn, int x, int y, int img) => throw Later();
    public void draw_ptn_img_scale(int ptn, int x, int y, int img, int scale, int flg) => throw Later();
    public void _drawImage_f(int num, int x, int y, float perx, float pery, float alpha, float rgb_alpha) => throw Later();
    public void _drawImage(int num, int x, int y, int perx, int pery, int alpha, int rgb_alpha) => throw Later();
    public void _drawImage(int num, int x, int y, int perx, int pery) => throw Later();
    public void _drawImage(int num, int x, int y) => throw Later();
    public void _drawImageCenter(int num, int x, int y) => throw Later();

    // Numbers
    public void draw_kazu_img_sub(long data, int zketa, int psX, int psY, int scalex, int scaley, int col, int img_no, int w_size) => throw Later();
    public void draw_kazu_img(long data, int zketa, int psX, int psY, int col, int img_no) => throw Later();
    public void draw_kazu(long data, int zketa, int psX, int psY) => throw Later();
    public void minus_draw(int x, int y, int num, int col, int img_no) => throw Later();
    public void minus_draw_sub(int x, int y, int num, int col, int img_no, int scale, int img_size) => throw Later();
    public string get_str_large_num(int data, int zketa) => throw Later();
    public string get_str_large_numL(long data, int zketa) => throw Later();
    public void draw_kazu_str_sub(long data, int zketa, int psX, int psY, int mode, int type, int ofs) => throw Later();
    public int kazu_str_width_get(long data, int zketa, int mode, int ofs) => throw Later();
    public int hp_mp_kazu_draw(int num, int max, int x, int y, int mode, int col, int font_size, int w_size) => throw Later();

    // Windows, gauges and icon buttons
    public void window_draw(int x, int y, int wh, int ht, int mode, int col_num, int rgb_alpha) => throw Later();
    public void draw_win_cur_area(int x, int y, int wh, int ht, int mode, int col, int rgb_alpha, int key_req) => throw Later();
    public void draw_win_cur_area(int x, int y, int wh, int ht, int key_ofsx, int key_ofsy, int mode, int col, int rgb_alpha, int key_req) => throw Later();
    public void draw_menu_icon_button(int ptn, int x, int y, int scale, int key_req, int alpha, int rgb_alpha, int ofx, int ofy, int ofw, int ofh) => throw Later();
    public void stat_gage_draw_sub(long num, long num_max, int x, int y, int col, int f_scale, int b_scale) => throw Later();
    public void stat_gage_draw(long num, long num_max, int x, int y, int col) => throw Later();
}
