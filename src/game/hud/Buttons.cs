// The buttons around the screen: the arrow back on every screen, and on the field what the player may want while he walks.
using Tollmire.Data;
using Tollmire.Input;

namespace Tollmire;

public sealed partial class Hud
{
    const int ButtonSide = 56;

    /// <summary>What the field's buttons do, and which key does the same: the mouse asks them.</summary>
    sealed class ButtonNames(ControlTable keys)
    {
        public readonly Text[] Column =
        [
            keys.Named(new("セーブ", "Save"), Control.Save), keys.Named(new("世界地図", "World Map"), Control.Map),
            keys.Named(new("ＨＰ回復", "HP Restore"), Control.Heal), keys.Named(new("メニュー", "Menu"), Control.Escape), new("そうさのきりかえ", "Control Change"),
        ];

        public readonly Text Change = keys.Named(new("交代", "Change"), Control.OtherHero);
        public readonly Text Wait = keys.Named(new("待つ", "Wait"), Control.Wait), Together = keys.Named(new("いっしょに", "Together"), Control.Wait);

        /// <summary>With something on his head the hero has no hand free for the menu: its button puts that down.</summary>
        public readonly Text PutsDown = keys.Named(new("おろす", "Put Down"), Control.Escape);
        public readonly Text Lifts = keys.Named(new("持ち上げる", "Lift"), Control.Confirm), Throws = keys.Named(new("投げる", "Throw"), Control.Confirm);
    }

    readonly ButtonNames names;
    const int MenuRow = 3, LastRow = 4;

    /// <summary>Percent of opacity that the field's buttons keep while the hero walks, and whatever hides him.</summary>
    const int Faded = 40;

    /// <summary>The one that lies right over him keeps less.</summary>
    const int Glassy = 15;

    /// <summary>After so many frames of rest they come back.</summary>
    const int RestsFor = 40;

    int rested, opacity = 100;

    /// <summary>Full opacity for the field's buttons: a map has been entered.</summary>
    public void cock_half_wait_init() => (rested, opacity) = (RestsFor, 100);

    /// <summary>Draws the arrow back wherever one can go back, and the field's buttons. A battle (mode 1) has the arrow in its corner.</summary>
    public void cock_waku_draw(int mode)
    {
        if (menu.Top != null) seenAt = input.Steps;         // whoever closes a screen knows where they are
        if (mode == 0 && sys.gamPha == game_phase_field && menu.Top == null)
        {
            Fade();
            if (FieldIsFree) freeAt = input.Steps;
            if (talk.IsSkipped) skippedAt = input.Steps;
            if (hero.heal_auto_pha != 0) hero.DrawHealing();
            else if (FieldIsFree || IsHeldForAMoment)
            {
                DrawFieldButtons();
                return;
            }
            else if (draw.efe_wait_pha != WarpBox.None) return;     // in a door nobody puts down what he carries
        }
        if (input.c_menu_return[0] is not (Caption.Return or Caption.Leave) || talk.BackIsAnswer && !rireki_disp_flg) return;
        int corner = mode == 0 ? 0 : 1;
        DrawArrowBack(644 + corner * sys.screen_ofx, 414 + corner * sys.screen_ofy);
    }

    const int Arrow = 50;

    /// <summary>Larger while it is held.</summary>
    void DrawArrowBack(int x, int y)
    {
        int shift = input.Held(KEY_DIR_SOFT1) ? 5 : 0;
        input.DrawButton(KEY_DIR_SOFT1, x - shift, y - shift, ButtonSide + 2 * shift, ButtonSide + 2 * shift);
        draw.draw_ptn(Arrow, x + 7, y + 5);
        input.PlaceButton(KEY_DIR_SOFT1, x, y, ButtonSide, ButtonSide);
    }

    void DrawFieldButtons()
    {
        const int SaveIcon = 43, MenuIcon = 51, MapIcon = 52, HealIcon = 53, ControlsIcon = 55;
        const int KnowsWorld = 0;
        sbyte[] settings = app.sys_save;
        SeeButtons();
        if (settings[Setting.SaveButton] != 0 && app.scr_flg[flg_map_held] == 0 && app.scr_hensu[hensu_save_lock] == 0)
            DrawFieldButton(0, SaveIcon, KEY_DIR_2, Setting.SaveAction);
        if (settings[Setting.WorldButton] != 0 && chars.world_flg_ride_map_get(KnowsWorld) != 0) DrawFieldButton(1, MapIcon, KEY_DIR_SOFT2, Setting.MapAction);
        if (settings[Setting.HealButton] != 0) DrawFieldButton(2, HealIcon, KEY_DIR_3, dim: !party.AnyoneHeals);
        if (hero.Carries || app.scr_flg[flg_no_menu] == 0)
            DrawFieldButton(MenuRow, hero.Carries ? Arrow : MenuIcon, KEY_DIR_SOFT1, dim: hero.Carries && !hero.CanPutDown);
        if (StickShows || input.LeftStick && !input.CursorShown && !HasUseForHands)
        {
            DrawFieldButton(LastRow, ControlsIcon, KEY_DIR_21);
            input.OfferChange();
        }
        else DrawHands();
        DrawButtonsForTwo();
        DrawStick();
        DrawSelectButton();
        DrawLoan();
    }

    bool HasUseForHands => hero.Carries || hero.CanLiftAhead;

    /// <summary>What the decide key does with the hero's hands. It looks dim when there is no room to throw something.</summary>
    void DrawHands()
    {
        const int Fist = 28, Dim = 50;
        if (!HasUseForHands) return;
        var (x, y, alpha) = DrawFrame(ButtonsLeft, LastRow, KEY_DIR_SELECT, hero.Carries ? names.Throws : names.Lifts, named: Explains);
        draw.draw_ptn_sub2(Fist, x + 8, y + 8, alpha: alpha, rgb_alpha: hero.Carries && hero.ThrowsTo == null ? Dim : 100);
    }

    /// <summary>Whoever rests with something in his hands, or before it, is told which keys there are.</summary>
    bool Explains => rested >= ExplainsAfter;
    const int ExplainsAfter = 15;

    /// <summary>Where there are two heroes: the face of the one who is not led, and whether he waits or comes along.</summary>
    void DrawButtonsForTwo()
    {
        const int TeamIcon = 40, Half = 50;
        if (hero.CanChange)
        {
            var (x, y, alpha) = DrawFrame(ButtonsLeft - Pitch, 0, KEY_DIR_15, names.Change);
            menu.boxes.Picture(hero.HeroOfOther, x + 10, y + 8, alpha);
            input.icase_joy_act_req(Setting.ChangeAction);
        }
        if (hero.CanWait)
        {
            var (x, y, alpha) = DrawFrame(ButtonsLeft - Pitch, 1, KEY_DIR_10, hero.AreApart ? names.Together : names.Wait);
            draw.draw_ptn_sub2(TeamIcon, x + 6, y + 6, alpha: hero.IsFarFromOther ? alpha * Half / 100 : alpha);
        }
    }

    /// <summary>While the hero walks they are hardly seen.</summary>
    void Fade()
    {
        bool rests = hero.Self.Arrived && tap.ply_next_pos_x < 0 && (input.joy & DEF_KEY_MOVE) == 0;
        rested = rests ? Math.Min(rested + 1, RestsFor) : 0;
        opacity = Math.Clamp(opacity + (rested == RestsFor ? 10 : -10), Faded, 100);
    }

    /// <summary>Whether something that stands here would lie over the hero.</summary>
    bool HidesHero(int x, int y, int width, int height)
    {
        const int Head = 16;
        return Hides(x, y, width, height, hero.Self.x, hero.Self.y, CellSize, CellSize, Head);
    }

    /// <summary>The same for a piece of the map, and what rises above it.</summary>
    bool Hides(int x, int y, int width, int height, int mapX, int mapY, int across, int down, int above = 0)
    {
        int left = map.ScreenX(mapX), top = map.ScreenY(mapY);
        return left < x + width && x < left + across && top - above < y + height && y < top + down;
    }

    const int Top = 8, Pitch = 64, Rows = 5, RowsForTwo = 2, Column = 646;

    /// <summary>So many pixels of something lie under the field's buttons, or behind them.</summary>
    public int CoveredByButtons(int x, int y, int width, int height)
    {
        int top = Top - sys.screen_ofy, left = ButtonsLeft;
        if (hero.CanChange && y < top + RowsForTwo * Pitch) left -= Pitch;
        return y < top + Rows * Pitch && y + height > top ? Math.Max(x + width - left, 0) : 0;
    }

    /// <summary>Where the field's buttons stand below each other: at the right edge, always. The view makes room for what lies there.</summary>
    public int ButtonsLeft => Column + sys.screen_ofx;

    /// <summary>Steps in which they were seen last, and until which they sleep.</summary>
    int seenAt, sleepUntil;

    /// <summary>Behind a scene or a door they come back where somebody may just be pressing. One silent button takes that press.</summary>
    bool Asleep => input.Steps < sleepUntil || IsHeldForAMoment;

    void SeeButtons()
    {
        const int Hidden = 8, Sleep = 12;
        if (input.Steps - seenAt > Hidden) sleepUntil = input.Steps + Sleep;
        seenAt = input.Steps;
        if (Asleep) input.PlaceButton(KEY_DIR_SLEEPS, ButtonsLeft, Top - sys.screen_ofy, ButtonSide, Rows * Pitch);
    }

    /// <summary>Below each other. A controller presses them only in steps in which they are seen.</summary>
    void DrawFieldButton(int row, int icon, int slot, int padKey = 0, bool dim = false)
    {
        var (x, y, alpha) = DrawFrame(ButtonsLeft, row, slot, row == MenuRow && hero.Carries ? names.PutsDown : names.Column[row],
            named: row == MenuRow && hero.Carries && Explains);
        draw.draw_ptn_sub2(icon, x + 6, y + 6, alpha: alpha, rgb_alpha: dim ? 50 : 100);
        if (padKey != 0 && FieldIsFree) input.icase_joy_act_req(padKey);
    }

    /// <summary>A button without its picture: where that begins, and how clear it is.</summary>
    (int X, int Y, int Alpha) DrawFrame(int x, int row, int slot, Text name, bool named = false)
    {
        int y = Top - sys.screen_ofy, shift = input.Held(slot) ? 5 : 0;
        bool lit = shift != 0 || input.IsUnderMouse(slot);
        int alpha = lit ? 100 : HidesHero(x, y + row * Pitch, ButtonSide, ButtonSide) ? Glassy
            : HidesHero(x, y, ButtonSide, Rows * Pitch) ? Faded : TouchOpacity;
        y += row * Pitch;
        draw.window_draw(x - shift, y - shift, ButtonSide + 2 * shift, ButtonSide + 2 * shift, WindowStyle.Glass | (lit ? WindowStyle.Lit : 0), 1, alpha);
        if (!Asleep) input.PlaceButton(slot, x, y, ButtonSide, ButtonSide);
        if (input.IsUnderMouse(slot)) DrawName(name, x - 8, y + 8);
        else if (named) Explain(name, x, y, row);
        return (x, y, alpha);
    }

    /// <summary>The name stands beside its button; where it would lie over the hero, below them all.</summary>
    void Explain(Text name, int x, int y, int row)
    {
        const int Widest = 200;
        if (HidesHero(x - Widest, y, Widest, ButtonSide)) DrawName(name, x + ButtonSide, Top - sys.screen_ofy + Rows * Pitch + (row - MenuRow) * NameHeight);
        else DrawName(name, x - 8, y + 8);
    }

    const int NameHeight = 40;

    void DrawName(Text name, int right, int y)
    {
        const int Height = NameHeight, Margin = 12;
        using var letters = draw.Letters(20);
        int width = draw.str_getWidth(Say(name)) + 2 * Margin;
        draw.window_draw(right - width, y, width, Height, WindowStyle.Glass, 0, 100);
        draw.Label(name, right - width + Margin, y + (Height - draw.font_size) / 2);
    }
}
