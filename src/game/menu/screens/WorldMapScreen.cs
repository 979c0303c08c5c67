// The map of the world, with what the party is on. Whoever stands out there can fly to a town from here.
namespace Tollmire.Menu;

public sealed class WorldMapScreen(gameSystem game) : Screen(game)
{
    const int Feather = 38, WorldLeft = 127;

    readonly Choice button = new(game);
    readonly Question question = new(game);

    public override Text Title => new("世界地図", "World Map");

    public override void Open()
    {
        hud.world_map_show_init();
        button.Reset(1);
    }

    public override void Close() => hud.ForgetWorldMap();
    public override bool Back() => !question.Back();

    int Feathers => party.get_have_item_num(Feather, 0);

    public override void Step()
    {
        if (question.IsOpen) question.Step();
        else if (button.Step() && Feathers > 0) Fly();
    }

    void Fly()
    {
        snd.Play(sound_id_decide);
        if (app.scr_hensu[hensu_map] > 0) Tell(new("フィールドでのみ使用できます。", "Can only be used on the world map."));
        else if (app.scr_hensu[hensu_travel_lock] != 0) Tell(new("今は使用できません。", "Cannot use at this time!"));
        else menu.add_menu(new TravelScreen(game, data.item_nam_tbl[Feather], () => party.TakeOne(Feather)));
    }

    void Tell(Text line) => question.Ask(new Prompt([line], []));

    public override void Draw()
    {
        const int Left = 210, Width = 300, Top = 436, Height = 36;
        hud.world_map_show(WorldLeft);
        for (int point = data.mini_map_str.Length - 1; point >= 0; point--) // towns over what lies under them
            if (hud.HasSeen(point)) hud.MarkPlace(point, WorldLeft);
        for (int point = 0; point < data.mini_map_str.Length; point++)
            if (hud.HasSeen(point)) hud.NamePlace(point, WorldLeft);
        hud.DrawTravellers(WorldLeft);
        bool dim = Feathers == 0 || app.scr_hensu[hensu_map] > 0 || question.IsOpen;
        button.Button(0, Say(data.item_nam_tbl[Feather]), Left, Top, Width, Height, dim);
        draw.draw_kazu(Feathers, 1, Left + Width - 30, Top + 10);
        question.Draw();
    }
}
