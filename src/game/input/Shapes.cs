/*
 * Gathers the touch, key and drag state that InputControls shares, next to operations that do
 * nothing but throw. The arrays can be read from the first step, since they start filled: -1 for
 * fingers, 0 for gauges. The signatures bind their callers: WatchFlicks marks an area with
 * drag_area_set, and Flick then asks drag_ctrl about the same drag id. A call that reaches one of
 * these bodies ends in NotImplementedException, and what follows it in the caller is skipped
 * unless something catches it.
 */
namespace Tollmire.Input;

// The operations that are still to be written; each leaves this file when it is.
public sealed partial class InputControls
{
    /// <summary>
    /// Builds a new exception at each use. As a throw expression it fits a body of any return type,
    /// and it also spares methods with out parameters from assigning them.
    /// </summary>
    static Exception Later => new NotImplementedException();

    // Fingers on the screen, in logical pixels of the visible area; -1 when unset.
    public readonly int[] touch_pos_x = [-1, -1, -1], touch_pos_y = [-1, -1, -1];
    /// <summary>
    /// WatchRhythm takes any entry of the x array other than -1 for a finger that went down in this
    /// step. Position 0 therefore counts as a touch, and clearing to 0 instead of -1 would make
    /// every step look like a press.
    /// </summary>
    public readonly int[] first_touch_pos_x = [-1, -1, -1], first_touch_pos_y = [-1, -1, -1];
    public readonly int[] last_touch_pos_x = [-1, -1, -1], last_touch_pos_y = [-1, -1, -1];
    public int pinch_flg;
    public float pinch_dist;
    public byte back_enable_flg, backKeyOnFlg;
    public long menuKeyChk;
    public void onTouchEvent() => throw Later;
    public void double_touch_ctrl() => throw Later;
    public bool double_touch_chk(int tid) => throw Later;
    public void double_touch_init(bool mode) => throw Later;
    public void touch_ctrl_init() => throw Later;
    public void key_old_posi_work_init() => throw Later;
    /// <summary>
    /// ReadPinch calls this when a pinch begins and again when it ends. BeginStep calls it in each
    /// of the five steps after a change between touch and stick.
    /// </summary>
    public void touch_pos_clr() => throw Later;

    // Key words.
    public int sys_key_req_wait, not_sel_cnt, key_deg, _selNum;
    /// <summary>
    /// OnGauge indexes these with slot - KEY_DIR_ANA_ALL, so only four slots in a row from there
    /// are valid. The values still contain the screen offset: 100 stored with screen_ofx 20 comes
    /// back as 80.
    /// </summary>
    public readonly int[] analog_gage_x_w = new int[4], analog_gage_y_w = new int[4];
    public void sys_touch_ctrl() => throw Later;
    public void key_ctrl() => throw Later;
    public void key_proc() => throw Later;
    public void sys_key_ctrl_end() => throw Later;
    public void sys_key_init() => throw Later;
    public void key_buf_clear() => throw Later;

    // On-screen buttons.
    public readonly long[] sys_req_release_req = new long[120];
    public int sys_key_req_num = -1, sys_key_req_tag, dim_key_flg, tag_typ_flg;
    /// <summary>
    /// Takes the arguments of sys_key_req and, between size and programs, the pair ana_x and ana_y.
    /// </summary>
    public void sys_key_req_sub(int key_dir, int x, int y, int szx, int szy, int ana_x, int ana_y, int draw_prog, int proc_prog) => throw Later;
    public void sys_key_req(int key_dir, int x, int y, int szx, int szy, int draw_prog, int proc_prog) => throw Later;
    public void sys_key_work_init() => throw Later;
    public void sys_key_req_init() => throw Later;
    public int get_sc_key_idx(long key) => throw Later;

    // Soft keys, pad and labelled buttons.
    public void _setSoftLabel(int mode, string? msg) => throw Later;
    public void key_pos_chg(int ofx, int ofy) => throw Later;
    public void key_pos_save(int x, int y) => throw Later;
    public void pad_chg_chk() => throw Later;
    public void draw_ptn_key_sub(string str, int x, int y, int w, int h, int key, int idx, int csr, int sel) => throw Later;
    /// <summary>
    /// Differs from draw_ptn_key_sub only by the font at the end.
    /// </summary>
    public void draw_ptn_key_sub2(string str, int x, int y, int w, int h, int key, int idx, int csr, int sel, int font) => throw Later;

    // Keyboard, gamepad and their cursor.
    public int check_dim_key_csr_num = -1, check_dim_key_csr_num_chg_wait, menu_ok_wait, icade_btn_on_cnt;
    public int icade_btn_num = -1, icade_btn_num_trg = -1;
    public bool icade_active;
    public void check_dim_key_get() => throw Later;
    public void dim_key_move_ctrl() => throw Later;
    public void xplay_ctrl() => throw Later;
    public bool icade_btn_data_init_chk() => throw Later;
    public void icade_btn_data_init() => throw Later;
    public void icade_joy_data_work_set() => throw Later;
    public void icase_joy_act_req(int idx, int type) => throw Later;
    public bool icade_move_key_on() => throw Later;
    public int icade_col_par_get_sub(int wait, int time) => throw Later;

    // The queue of slides on slippery floors.
    public void spc_key_set(long key, int cnt, int mode) => throw Later;
    public long spc_key_chk() => throw Later;
    public void spc_key_init() => throw Later;
    public void srip_spc_key_set() => throw Later;

    // Drags, flicks and gliding lists.
    public readonly int[] drag_wait = [5, 5, 5];
    public void drag_area_init() => throw Later;
    /// <summary>
    /// Takes a second rectangle, x2 to ht2, that drag_area_set lacks; the eight key_area values are
    /// the same in both.
    /// </summary>
    public void drag_area_set_sub(int drag_id, int x, int y, int wh, int ht, int x2, int y2, int wh2, int ht2,
        int key_area_ofx, int key_area_ofy, int key_area_max, int key_area_xlen,
        int key_area_width, int key_area_height, int key_area_addx, int key_area_addy) => throw Later;
    /// <summary>
    /// WatchFlicks passes minus the screen offset as the corner, so that the area starts at the
    /// screen's edge, and 0 for all key_area values.
    /// </summary>
    public void drag_area_set(int drag_id, int x, int y, int wh, int ht,
        int key_area_ofx, int key_area_ofy, int key_area_max, int key_area_xlen,
        int key_area_width, int key_area_height, int key_area_addx, int key_area_addy) => throw Later;
    public void drag_area_reset() => throw Later;
    public void drag_area_clr() => throw Later;
    /// <summary>
    /// Flick throws away the five out values and reads only the result, as ranges: from
    /// DragFlickLeft up to but not including DragFlickDown is the next page, from DragFlickRight up
    /// to but not including DragFlickUp the one before. Renumbering those constants changes how
    /// pages turn.
    /// </summary>
    public int drag_ctrl(int drag_id, out int move_add_pos_x, out int move_add_pos_y, out int key_on_area,
        out int move_ofs_x, out int move_ofs_y, bool flick_on, int flick_time, int dist) => throw Later;
    public void drag_ctrl_start_pos_set(int drag_id, int ofx, int ofy) => throw Later;
    public void drag_ctrl_wait_set(int drag_id, int wait) => throw Later;
    public void menu_flick_init() => throw Later;
    public int menu_flick_chk(int sel, int max) => throw Later;
    public void page_window_touch_init() => throw Later;
    public int page_window_touch_ctrl(int x, int y, int width, int ofx, int max) => throw Later;
    public void drag_button_init(int drag_id, int mode, int width, int height, int list_all_num, int dsp_max, int retu, int idx) => throw Later;
    /// <summary>
    /// The list's start and index belong to the caller, who must set both before the call because
    /// they go in by reference.
    /// </summary>
    public int drag_button_ctrl(int drag_id, ref int list_start, ref int list_idx, bool flick_on, int dist) => throw Later;
    public int item_list_ctrl(int now_sel, int sel_sta, int chk_key_str, int chk_key_max, int sel_mode) => throw Later;
    public void drag_button_idx_chk(int drag_id, int list_start) => throw Later;
    public int drag_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start) => throw Later;
    public int drag_button_stat_chk(int drag_id) => throw Later;
    /// <summary>
    /// Captions and icons may each be null, but dram_list may not.
    /// </summary>
    public void dram_roll_init(int drag_id, int mode, int dram_width, int dram_height, short[] dram_list, string[]? dram_str_list,
        short[]? dram_icon_list, int width, int height, int list_all_num, int dsp_max, int idx, int select_idx) => throw Later;
}
