// The map of the world, with what the party is on. Whoever stands out there can fly to a town from here; elsewhere the map of the place lies behind it.
using Tollmire.Draw;

namespace Tollmire.Menu;

public sealed class WorldMapScreen(gameSystem game) : Screen(game)
{
    const int Feather = 38, WorldLeft = 127;

    /// <summary>The buttons: fly, and within a place its map.</summary>
    const int Fly = 0, Around = 1;

    readonly Choice buttons = new(game, columns: 2);
    readonly Question question = new(game);

    readonly Text flight = new(game.data.item_nam_tbl[Feather].Ja + "を使う", game.data.item_nam_tbl[Feather].En + ":");

    /// <summary>It comes out of the dark, and the field does so behind it.</summary>
    internal const int FadeFrames = 10;
    bool leaves;

    public override Text Title => new("世界地図", "World Map");

    public override void Open()
    {
        draw.efe_start(Transition.FadeFromBlack, FadeFrames);
        hud.world_map_show_init();
        buttons.Reset(InPlace ? 2 : 1, InPlace ? Around : Fly);
    }

    public override void Close() => hud.ForgetWorldMap();
    public override bool HearsBack => !leaves;

    public override bool Back()
    {
        if (question.Back()) return false;
        leaves = true;
        draw.efe_start(Transition.FadeToBlack, FadeFrames);
        return false;
    }

    void Fade()
    {
        if (!draw.disp_efe_ctrl()) return;
        draw.EndTransition();
        if (!leaves) return;
        menu.kill_menu();
        draw.efe_start(Transition.FadeFromBlack, FadeFrames);
    }

    int Feathers => party.get_have_item_num(Feather, 0);

    public override void Step()
    {
        if (draw.efe_runs) Fade();
        if (question.IsOpen)
        {
            question.Step();
            return;
        }
        if (leaves) return;
        if (input.Pressed(_KEY_DIR_SOFT2))
        {
            snd.Play(sound_id_cancel);
            Back();
            return;
        }
        if (!buttons.Step()) return;
        draw.EndTransition();                           // whoever is quick need not wait for the picture
        if (buttons.Chosen == Around) LookAround();
        else if (Feathers > 0) UseFeather();
    }

    bool InPlace => app.scr_hensu[hensu_map] > 0;

    void LookAround()
    {
        snd.Play(sound_id_decide);
        menu.add_menu(new PlaceMapScreen(game));
    }

    void UseFeather()
    {
        snd.Play(sound_id_decide);
        if (InPlace) Tell(new("フィールドでのみ使用できます。", "Can only be used on the world map."));
        else if (app.scr_hensu[hensu_travel_lock] != 0) Tell(new("今は使用できません。", "Cannot use at this time!"));
        else menu.add_menu(new TravelScreen(game, data.item_nam_tbl[Feather], () => party.TakeOne(Feather)));
    }

    void Tell(Text line) => question.Ask(new Prompt([line], []));

    public override void Draw()
    {
        const int Middle = 215, Left = 40, Right = 350, Width = 290, Top = 436, Height = 36, Dim = 60;
        input.icase_joy_act_req(Setting.MapAction); // the key that has opened the map closes it
        hud.world_map_show(WorldLeft);
        for (int point = data.mini_map_str.Length - 1; point >= 0; point--) // towns over what lies under them
            if (hud.HasSeen(point)) hud.MarkPlace(point, WorldLeft);
        hud.DrawVehiclesAndGoals(WorldLeft);
        for (int point = 0; point < data.mini_map_str.Length; point++) // to be read over what waits there
            if (hud.IsNamed(point)) hud.NamePlace(point, WorldLeft);
        hud.MarkParty(WorldLeft);
        int left = InPlace ? Left : Middle;
        bool dim = Feathers == 0 || InPlace || question.IsOpen;
        buttons.Button(Fly, Say(flight), left, Top, Width, Height, dim, letters: 20);
        draw.draw_req_alpha = dim ? Dim : 100;
        draw.draw_kazu(Feathers, 1, left + Width - 30, Top + 10);
        draw.draw_req_alpha = 100;
        if (InPlace) buttons.Button(Around, Say("周辺地図", "Area Map"), Right, Top, Width, Height, dim: question.IsOpen);
        question.Draw();
    }
}
