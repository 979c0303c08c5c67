using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>What a hero could wear in a slot instead, and what would change.</summary>
public sealed class SlotScreen(gameSystem game, int chr, int slot) : Screen(game)
{
    static readonly (Text Name, int Parameter)[] figures =
    [
        (new("HP", "HP"), Parameter.MostHp), (new("こうげき", "ATK"), Parameter.Attack), (new("かしこさ", "INT"), Parameter.Int),
        (new("MP", "MP"), Parameter.MostMp), (new("ぼうぎょ", "DEF"), Parameter.Defense), (new("すばやさ", "SPD"), Parameter.Spd),
    ];

    readonly ItemList list = new(game);

    public override Text Title { get; } = new(game.party.get_chr_name(chr), game.party.get_chr_name(chr));

    public override bool ActsAtOnce => true;

    int Worn => party.Member(chr).Equipment[slot] is >= 0 and var item ? item : PartyModel.TakeOff;

    public override void Open()
    {
        menu.soubi_list_set(chr, slot);
        list.Show(CanWear);
    }

    /// <summary>Of most accessories one is enough.</summary>
    bool CanWear(int item) => item == PartyModel.TakeOff || slot < PartyModel.FirstAccessorySlot || data.Item(item).IsPair
        || item == Worn || party.chk_equ_party(chr, item) == 0;

    public override void Step()
    {
        if (!list.Step()) return;
        snd.Play(sound_id_decide);
        party.item_soubi_sub(slot, list.Chosen, chr, -1, 0, 0);
        menu.kill_menu();
    }

    public override void Draw()
    {
        list.Draw();
        draw.Rule(8, 356);
        draw.__setColor(TextColour.White);
        draw.window_draw(52, 390, 580, 90, WindowStyle.Framed, 0, 100);
        DrawFigures(list.Turning ? -1 : list.Chosen);
    }

    /// <summary>The hero tries the chosen thing on for a moment.</summary>
    void DrawFigures(int item)
    {
        const int SignAndFirst = 34, Digit = 14;
        Span<int> now = stackalloc int[figures.Length], then = stackalloc int[figures.Length];
        Read(now);
        Read(then);
        if (item >= 0)
        {
            int worn = Worn;
            party.item_soubi_sub(slot, item, chr, -1, 1, 1);
            Read(then);
            party.item_soubi_sub(slot, worn, chr, -1, 1, 1);
        }
        for (int i = 0; i < figures.Length; i++)
        {
            // HP and MP have short names and long numbers, and a choker can give them more than a thousand.
            // A change follows its number closely: further on it would belong to the next name.
            var (x, number, most) = (i % 3) switch { 0 => (60, 84, 68), 1 => (236, 114, 58), _ => (432, 114, 58) };
            int y = 404 + 36 * (i / 3), gain = then[i] - now[i];
            draw.LabelWithin(now[i] > 999 ? 66 : 80, Say(figures[i].Name), x, draw.BesideNumber(y + 4), TextColour.White);
            draw.draw_kazu(now[i], 1, x + number, y + 4);
            if (gain != 0) draw.Difference(gain, x + number + Math.Min(most, SignAndFirst + Digit * (sys.kazu_keta_get(gain) - 1)), y + 4, 0);
        }
    }

    void Read(Span<int> values)
    {
        for (int i = 0; i < values.Length; i++) values[i] = party.chr_para_get(chr, figures[i].Parameter);
    }
}
