// Gold, points and the play clock in one line.
namespace Tollmire;

public sealed partial class Hud
{
    const int SmallDigits = 1;

    /// <summary>The whole line: it fills the screen's width beside x.</summary>
    public void time_gold_draw(int x, int y)
    {
        const int Clock = 186;
        int points = shop.kakin_dat_get() + (flow.battle_flg ? app.fight.btl_shouhi_agp_num : 0);
        long seconds = sys.now_get_game_time() / 1000;
        using (draw.Letters(20)) draw.Label(new Text("所持金", "Gold:"), x, draw.BesideNumber(y + 2));
        draw.draw_kazu_img(sys.sint_get(app.scr_hensu, Party.PartyModel.Gold), 1, x + 152, y + 2, 0, SmallDigits);
        shop.DrawMark(Shop.Money.Gold, x + 167, y);
        draw.draw_kazu_img(points, 1, x + 332, y + 2, 0, SmallDigits);
        shop.DrawMark(Shop.Money.Points, x + 347, y);
        draw.draw_ptn(Clock, x + 498, y);
        draw.Clock(seconds / 3600, seconds / 60 % 60, seconds % 60, x + 646, y + 2, 0, SmallDigits);
    }
}
