// The log of quests: those of the story, or those that people ask for.
namespace Tollmire.Menu;

/// <summary>
/// Offers one button for each kind and opens QuestPagesScreen for the chosen one. The position in
/// kinds serves as the number of the button, the place in progress and the choice between story and
/// requests.
/// </summary>
public sealed class QuestScreen(gameSystem game) : Screen(game)
{
    static readonly Text[] kinds = [new("メイン", "Main"), new("サブ", "Sub")];

    /// <summary>
    /// The position of the requests in kinds. Open and Step both compare with it, so it must move
    /// when the order of kinds does.
    /// </summary>
    const int Requests = 1;

    readonly Choice entries = new(game, columns: kinds.Length);

    public override Text Title => data.main_menu_str_tbl[4];

    /// <summary>How far the party has come with each kind.</summary>
    readonly Text[] progress = new Text[kinds.Length];

    public override void Open()
    {
        entries.Reset(kinds.Length);
        // Counted once on opening, so that Draw needn't go through the quests for each picture.
        for (int i = 0; i < kinds.Length; i++) progress[i] = ProgressOf(requests: i == Requests);
    }

    Text ProgressOf(bool requests)
    {
        // The count for done: false serves as the total: 3 and 7 become "3/7 done".
        int done = menu.get_quest_num(done: true, requests), known = menu.get_quest_num(done: false, requests);
        return new($"{draw.get_str_large_num(done, 1)}／{draw.get_str_large_num(known, 1)} 解決", $"{done}/{known} done");
    }

    public override void Step()
    {
        if (!entries.Step()) return;
        snd.Play(sound_id_decide);
        menu.add_menu(new QuestPagesScreen(game, requests: entries.Chosen == Requests));
    }

    public override void Draw()
    {
        const int FirstIcon = 35, Apart = 160;
        // The icons are numbered in the order of kinds, so 35 belongs to the story and 36 to the
        // requests.
        for (int i = 0; i < kinds.Length; i++) entries.IconButton(i, FirstIcon + i, kinds[i], 229 + Apart * i, 126);
        using (draw.Letters(20))
            for (int i = 0; i < kinds.Length; i++) draw.Caption(progress[i], 280 + Apart * i, 218, TextColour.Gold);
        menu.DrawBand(Title, new("確認したい項目を選択してください", "Select an item to view."));
        menu.DrawParty();
    }
}
