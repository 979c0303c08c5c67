using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>The leaders of the teams at the foot of a shop, and what each of them would gain from a thing on the shelf.</summary>
public sealed class HeroPanel(gameSystem game) : Subsystem(game)
{
    const int Left = 52, Top = 356, Width = 192, Height = 124;

    static readonly (Text Name, int Parameter, int ShownFor)[] strengths =
    [
        (new("こうげき", "ATK"), Parameter.FullAttack, PartyModel.WeaponSlot), (new("ぼうぎょ", "DEF"), Parameter.FullDefense, PartyModel.ArmorSlot),
        (new("すばやさ", "SPD"), Parameter.Spd, -1), (new("かしこさ", "INT"), Parameter.Int, -1),
    ];

    /// <summary>The thing under the cursor; -1, or one that nobody wears, shows the names alone.</summary>
    public void Draw(int item = -1)
    {
        draw.__setColor(TextColour.White);
        draw.window_draw(Left, Top, party.get_party_num() * Width + 4, Height, WindowStyle.Framed, 0, 100);
        var (slot, end) = party.SlotsFor(item);
        int x = Left - Width;
        using var letters = draw.Letters(20);
        for (int team = 0; team < PartyModel.TeamCount; team++)
        {
            int hero = party.get_party_main_chr(team);
            if (hero < 0) continue;
            x += Width;
            if (x > Left) draw.window_rule(x, Top + 8, Height - 16);
            draw.Caption(party.get_chr_name(hero), x + 98, Top + 6);
            if (end > slot) DrawGain(hero, item, slot, x, Top + 32);
        }
    }

    void DrawGain(int hero, int item, int slot, int x, int y)
    {
        if (party.chk_equ_party(hero, item) > 0) draw.Caption(new Text("装備中", "Equip"), x + 98, y + 12, 0x00FFFF);
        else if ((data.item_dat_tbl[item][3] >> hero & 1) == 0) draw.Caption(new Text("装備×", "Equipment×"), x + 98, y + 12, TextColour.Red);
        else DrawDifferences(hero, item, slot, x, y);
    }

    /// <summary>The hero tries it on for a moment. What the thing is for is always told, the rest when it changes.</summary>
    void DrawDifferences(int hero, int item, int slot, int x, int y)
    {
        const int Small = 1, Pitch = 22;
        Span<int> gains = stackalloc int[strengths.Length];
        for (int i = 0; i < gains.Length; i++) gains[i] = -party.chr_para_get(hero, strengths[i].Parameter);
        // A second accessory takes none away while there is room for it.
        if (slot == PartyModel.FirstAccessorySlot && party.Member(hero).Equipment[slot + 1] < 0) slot++;
        int worn = party.Member(hero).Equipment[slot];
        party.item_soubi_sub(slot, item, hero, -1, 1, 1);
        for (int i = 0; i < gains.Length; i++) gains[i] += party.chr_para_get(hero, strengths[i].Parameter);
        party.item_soubi_sub(slot, worn < 0 ? PartyModel.TakeOff : worn, hero, -1, 1, 1);

        for (int i = 0; i < gains.Length; i++)
        {
            if (gains[i] == 0 && strengths[i].ShownFor != slot) continue;
            draw.Label(strengths[i].Name, x + 30, draw.BesideNumber(y + 4));
            draw.Difference(gains[i], x + 154, y + 4, Small);
            y += Pitch;
        }
    }
}
