// Where to? The towns that the party has seen, beside the map of the world; then the journey, and only then its price.
using Tollmire.Input;

namespace Tollmire.Menu;

/// <param name="means">What the party travels by, an item or a skill.</param>
/// <param name="pay">Takes its price, when the party is on its way.</param>
public sealed class TravelScreen(gameSystem game, Text means, Action pay) : Screen(game), ICells
{
    const int Rows = 5, Pitch = 56, Left = 486, Width = 180, Height = 48, WorldLeft = 10;

    readonly ScrollList list = new(game, Rows, Pitch);
    readonly Question question = new(game);
    readonly Departure departure = new(game);
    readonly List<int> towns = [];

    public override Text Title => means;

    public override void Open()
    {
        hud.world_map_show_init();
        towns.AddRange(data.mini_map_town_point[0].Where(hud.HasSeen));
        list.Reset(towns.Count);
    }

    public override bool HearsBack => !departure.HasBegun;
    public override bool Back() => !question.Back();

    public override void Step()
    {
        if (departure.HasBegun) departure.Step();
        else if (!question.IsOpen)
        {
            if (list.Step()) Ask();
        }
        else if (question.Step() && question.Answer == 0) Leave();
    }

    void Ask()
    {
        const int ToTown = 10;
        snd.Play(sound_id_decide);
        question.Ask(new(data, ToTown, data.mini_map_str[towns[list.Chosen]]));
    }

    void Leave()
    {
        const int Wings = 26;
        departure.Begin(Wings, pay, () => hud.TravelTo(towns[list.Chosen]));
    }

    /// <summary>The map of the world goes on showing its picture.</summary>
    public override void Close()
    {
        if (menu.Top is not WorldMapScreen) hud.ForgetWorldMap();
    }

    public bool IsDim(int entry) => false;

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        using var letters = draw.Letters(20);
        draw.Caption(data.mini_map_str[towns[entry]], x + Width / 2, y + (Height - draw.font_size) / 2, look.Colour);
    }

    public override void Draw()
    {
        hud.world_map_show(WorldLeft);
        for (int i = 0; i < towns.Count; i++)
            hud.MarkPlace(towns[i], WorldLeft, i == list.Chosen ? input.icade_col_par_get_sub(2, sys.sysTim) : 100);
        if (towns.Count > 0) hud.RingPlace(towns[list.Chosen], WorldLeft);
        foreach (int town in towns) hud.NamePlace(town, WorldLeft, townsAlone: true);
        if (towns.Count == 0) draw.Caption(new Text("おとずれた町がありません。", "No town visited yet."), Left + Width / 2, 180);
        list.Draw(this, Left, 54, Width, Height);
        question.Draw();
    }
}
