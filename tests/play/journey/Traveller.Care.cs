// How he keeps everybody on their feet: with the healers' magic, then with what the bag holds.
using Tollmire.Party;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    /// <summary>After how many fights he has seen to everybody last.</summary>
    int caredAfter = -1;

    IEnumerable<int> Team => TeamOf(app.scr_hensu[PartyModel.CurrentTeam]);
    int Hp(int chr) => play.game.party.chr_para_get(chr, Parameter.Hp);
    int MostHp(int chr) => play.game.party.chr_para_get(chr, Parameter.MostHp);
    int Mp(int chr) => play.game.party.chr_para_get(chr, Parameter.Mp);
    int MostMp(int chr) => play.game.party.chr_para_get(chr, Parameter.MostMp);

    bool IsHurt => Team.Any(chr => 2 * Hp(chr) < MostHp(chr));
    bool IsTired => InTeams.Any(chr => 4 * Hp(chr) < 3 * MostHp(chr) || 5 * Mp(chr) < 4 * MostMp(chr));

    /// <summary>Once after each fight that has hurt somebody.</summary>
    void Heal()
    {
        const int Longest = 100, Moment = 6;
        if (caredAfter == fights || !IsFree) return;
        caredAfter = fights;
        if (IsSpent) Camp();
        if (!IsHurt) return;
        play.Press("shift");
        for (int i = 0; play.game.hero.heal_auto_pha != 0 && i < Longest; i++) play.Press("enter", 1);
        play.Frames(Moment);
        foreach (int chr in Team.Where(chr => Hp(chr) > 0 && 2 * Hp(chr) < MostHp(chr)).ToList()) Drink(chr);
    }

    /// <summary>Somebody has fallen, or the magic is used up.</summary>
    bool IsSpent => Team.Any(chr => Hp(chr) == 0) || 4 * Team.Sum(Mp) < Team.Sum(MostMp);

    /// <summary>Sleeps in a tent where no bed is near.</summary>
    void Camp()
    {
        const int Tent = 19, Enough = 3;
        for (int i = 0; i < Enough && IsSpent && Held(Tent) > 0; i++)
        {
            int before = Held(Tent);
            TakeFromBag(Tent);
            play.Press("enter").Frames(5).Press("enter").Frames(5);
            CloseMenu();
            if (Held(Tent) == before) diary.WriteLine($"   ! cannot put up his tent (line {now.Line})");
        }
    }

    int Held(int item) => play.game.party.get_have_item_num(item, 0);

    void TakeFromBag(int item)
    {
        const int Items = 0, FirstTabX = 194, FirstTabY = 124;
        OpenMenu(Items);
        play.Tap(FirstTabX, FirstTabY).Frames(5);
        openPage = 0;
        PickCell(play.game.party.have_item_list.AsSpan(0, play.game.party.have_item_list_max).IndexOf((short)item), 88, 3);
    }

    /// <summary>Takes the weakest potion that is enough, or the best one.</summary>
    void Drink(int chr)
    {
        const int Enough = 3;
        int[] potions = [0, 1, 2, 3], amounts = [100, 500, 1000, 3000];
        for (int i = 0; i < Enough && 3 * Hp(chr) < 2 * MostHp(chr); i++)
        {
            int[] held = [.. potions.Where(item => Held(item) > 0)];
            if (held.Length == 0) return;
            int potion = held.FirstOrDefault(item => amounts[item] >= (MostHp(chr) - Hp(chr)) / 2, held[^1]), before = Hp(chr);
            TakeFromBag(potion);
            var listed = new short[PartyModel.RosterSize];
            play.game.party.party_list_set(listed, 0, PartyModel.Everybody);
            openPage = 0;
            PickCell(Array.IndexOf(listed, (short)chr), 95, 4);
            CloseMenu();
            if (Hp(chr) <= before) diary.WriteLine($"   ! {members[chr]} has not drunk (line {now.Line})");
        }
    }
}
