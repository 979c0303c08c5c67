/*
 * Spends one kind of item on a member of the party and turns what came of it into lines of text.
 * The constructor looks up how the item is used, prepares a question if it works on the whole
 * party, and counts the stock. On does the using and plays the sound; its answer comes from Tell,
 * or is empty when a practice screen opens instead. Name is a stored text that includes the stock,
 * so it has to be made anew after items were spent.
 */
using Tollmire.Party;

namespace Tollmire.Menu;

/// <summary>A thing in use outside of battles, and what is said about it.</summary>
public sealed class ItemUse : Subsystem, IUse
{
    const int OnAll = 6;

    /// <summary>
    /// UseOutcome.Stat is an index into this list, so the order must stay as it is: 1 names Max MP,
    /// 5 names SPD.
    /// </summary>
    static readonly Text[] stats =
    [
        new("最大ＨＰ", "Max HP"), new("最大ＭＰ", "Max MP"), new("ちから", "STR"), new("じょうぶ", "VIT"), new("かしこさ", "INT"), new("すばやさ", "SPD"),
    ];

    static readonly Text cannotUse = new("使用できません！", "Cannot use!"), atMost = new("すでに最大値なので使用できません！", "Already at max!");

    readonly int item;
    readonly UseKind kind;

    public ItemUse(gameSystem game, int item) : base(game)
    {
        (this.item, kind) = (item, data.Item(item).Use);
        if (PartyModel.IsForAll(kind)) Question = new(data, OnAll);
        Count();
    }

    public Text Name { get; private set; }
    public Prompt? Question { get; }
    public int Members => kind == UseKind.Teach ? PartyModel.HeroesOnly : PartyModel.Everybody;
    public bool BringsJobPoints => kind == UseKind.JobPoints;
    /// <summary>
    /// The "and" binds closer than the "or"s, so the last part is a range of the enum: a kind
    /// placed between RaiseHp and RaiseAll can be used many times as well.
    /// </summary>
    public bool CanUseMany => kind is UseKind.Hp or UseKind.Mp or UseKind.HpAndMp or >= UseKind.RaiseHp and <= UseKind.RaiseAll;
    public bool GoesOn => party.get_have_item_num(item, 1) > 0;

    /// <summary>The name with how many are left.</summary>
    void Count()
    {
        string left = draw.get_str_large_num(party.get_have_item_num(item, 1), 1);
        Text name = data.item_nam_tbl[item];
        Name = new($"{name.Ja}　×{left}", $"{name.En} x{left}");
    }

    public Text[] On(int member, bool many)
    {
        UseOutcome outcome = party.UseItem(item, member);
        // Goes on until none is left or a use does nothing; that last failure is dropped and the
        // first outcome is kept with the sum. Uses that give 30, 30 and 12 are told as 72.
        while (many && outcome.Worked && GoesOn && party.UseItem(item, member) is { Worked: true } next)
            outcome = outcome with { Amount = outcome.Amount + next.Amount };
        Count();
        bool heals = outcome.Result == UseResult.Helped && kind is not (UseKind.CurePoison or UseKind.CureParalysis or UseKind.CureIdleness);
        if (outcome.Worked) snd.Play(heals ? sound_id_heal : sound_id_use);     // deciding on it has been heard already
        if (outcome.Result == UseResult.Practice)
        {
            // The amount is handed on to the practice screen, which takes the place of a message
            // here.
            menu.add_menu(new PracticeScreen(game, member, outcome.Amount));
            return [];
        }
        Text[] told = Tell(outcome);
        // Running out is only told after a use that worked; a refusal stands alone.
        if (GoesOn || !outcome.Worked) return told;
        Text name = data.item_nam_tbl[item];
        return [.. told, new($"{name.Ja}を使い切りました。", $"{name.En} used up.")];
    }

    Text[] Tell(UseOutcome outcome)
    {
        // A raise of everything gives HP double the amount: 3 for the four stats is told as 6 for
        // HP.
        string amount = draw.get_str_large_num(outcome.Amount, 1), twice = draw.get_str_large_num(2 * outcome.Amount, 1);
        // Amount is the number of a skill when something was learned, and a negative Stat means
        // all stats at once. Results without words of their own, such as Helped, give no lines.
        return outcome.Result switch
        {
            UseResult.Cured => [new("状態異常が回復しました。", "Abnormal status cured!")],
            UseResult.Raised => [new($"{stats[outcome.Stat].Ja}が{amount}増加しました。", $"{stats[outcome.Stat].En} increased by {amount}!")],
            UseResult.RaisedAll =>
            [
                new($"ちから、じょうぶ、かしこさ、すばやさが{amount}増加しました。", $"STR, VIT, INT & SPD increased by {amount}!"),
                new($"ＨＰが{twice}増加しました。", $"HP increased by {twice}!"),
            ],
            UseResult.Learned => [new($"{data.skill_name_tbl[outcome.Amount].Ja}を習得しました。", $"Learned {data.skill_name_tbl[outcome.Amount].En}!")],
            UseResult.AtMost => [atMost],
            UseResult.BareAtMost => [outcome.Stat < 0
                ? new("全ステータスの基本値が最大値なので", "All base parameters are at max.")
                : new($"{stats[outcome.Stat].Ja}の基本値が最大値なので", $"The {stats[outcome.Stat].En} base parameter is at the maximum."), cannotUse],
            UseResult.Known => [new("すでに習得しています！", "Already learned!")],
            UseResult.NoUse => [cannotUse],
            _ => [],
        };
    }
}
