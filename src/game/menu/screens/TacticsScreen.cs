// What the members of a team do when they fight by themselves: all of them alike, or each in his own way.
using Tollmire.Input;

namespace Tollmire.Menu;

public sealed class TacticsScreen(gameSystem game, int team) : Screen(game), ICells
{
    const int Everybody = 0, Count = 5, Seen = 3, Pitch = 68, Width = 390, Gold = 2, NoTactic = -1;

    readonly TeamRows members = new(game, team => 1 + game.party.SizeOf(team), KEY_DIR_6, explained: true);
    readonly ScrollList tactics = new(game, Seen, Pitch);

    /// <summary>How much each tactic thinks of attacks, skills and items.</summary>
    readonly string[][] ratings = new string[Count][];

    /// <summary>The player chooses a tactic, no longer whom it is for.</summary>
    bool choosing;

    public override Text Title => new("めいれい", "Tactics");

    public override void Open()
    {
        for (int tactic = 0; tactic < Count; tactic++) ratings[tactic] = Say(data.tactics_str[3 * tactic + 1]).Split('　');
        members.Reset(team);
        ShowTactic();
    }

    int MemberAt(int place) => party.PlacesOf(members.Team)[place];
    int TacticOf(int place) => party.Member(MemberAt(place)).Order;

    /// <summary>What the chosen member does now. A team has a tactic when all its members have the same.</summary>
    int Tactic
    {
        get
        {
            if (members.Chosen != Everybody) return TacticOf(members.Chosen - 1);
            int tactic = TacticOf(0);
            for (int place = 1; place < party.SizeOf(members.Team); place++)
                if (TacticOf(place) != tactic) return NoTactic;
            return tactic;
        }
    }

    void ShowTactic() => tactics.Reset(Count, Math.Max(Tactic, 0));

    public override void Step()
    {
        var (team, row, tactic) = (members.Team, members.Chosen, tactics.Chosen);
        if (members.Step(keys: !choosing))
        {
            snd.Play(sound_id_decide);
            choosing = true;
            ShowTactic();
        }
        else if (members.Team != team || members.Chosen != row)
        {
            choosing &= members.Team == team;
            ShowTactic();
        }
        else
        {
            bool decided = tactics.Step(keys: choosing);
            if (decided && choosing) Give(tactics.Chosen);
            else if (decided || tactics.Chosen != tactic) TouchTactics();
        }
    }

    /// <summary>A finger needs no key to come to the tactics: its first tap only shows which one it means.</summary>
    void TouchTactics()
    {
        choosing = true;
        members.Return();
    }

    void Give(int tactic)
    {
        snd.Play(sound_id_decide);
        choosing = false;
        if (members.Chosen == Everybody) for (int place = 0; place < party.SizeOf(members.Team); place++) party.GiveOrder(MemberAt(place), tactic);
        else party.GiveOrder(MemberAt(members.Chosen - 1), tactic);
    }

    public override bool Back()
    {
        if (!choosing) return true;
        choosing = false;
        ShowTactic();
        return false;
    }

    public override void Draw()
    {
        using (draw.Letters(20))
            for (int row = 0; row < members.Count; row++) DrawMember(row, 48, 56 + 46 * row);
        tactics.Draw(this, 266, 66, Width, 64, shown: choosing);
        menu.DrawBand(right: choosing || Tactic != NoTactic ? data.tactics_str[3 * tactics.Chosen + 2]
            : new("それぞれ、ちがうめいれいです。", "Each has a tactic of their own."));
        members.DrawButton();
        menu.DrawParty();
    }

    void DrawMember(int row, int x, int y)
    {
        const int Width = 182, Height = 40;
        ButtonLook look = members.Window(row, x, y, Width, Height);
        string name = row == Everybody ? Say("ぜんいん", "Collective") : party.get_chr_name(MemberAt(row - 1));
        draw.Caption(name, x + Width / 2, y + (Height - draw.font_size) / 2 + look.Lower, look.Colour);
    }

    public bool IsDim(int entry) => false;

    public int ColourOf(int entry) => entry == Tactic ? Gold : 1;

    public void DrawCell(int entry, int x, int y, ButtonLook look)
    {
        draw.Label(data.tactics_str[3 * entry], x + 16, y + 6, look.Colour);
        using var letters = draw.Letters(20);
        for (int rating = 0; rating < ratings[entry].Length; rating++) draw.Label(ratings[entry][rating], x + 84 + 100 * rating, y + 36, look.Colour);
    }
}
