// The log of quests: those of the story, or those that people ask for.
namespace Tollmire.Menu;

public sealed class QuestScreen(gameSystem game) : Screen(game)
{
    static readonly Text[] kinds = [new("メイン", "Main"), new("サブ", "Sub")];

    readonly Choice entries = new(game, columns: kinds.Length);

    public override Text Title => data.main_menu_str_tbl[4];

    public override void Open() => entries.Reset(kinds.Length);

    public override void Step()
    {
        if (!entries.Step()) return;
        snd.Play(sound_id_decide);
        menu.add_menu(new QuestPagesScreen(game, requests: entries.Chosen == 1));
    }

    public override void Draw()
    {
        const int FirstIcon = 35;
        for (int i = 0; i < kinds.Length; i++) entries.IconButton(i, FirstIcon + i, kinds[i], 249 + 120 * i, 126);
        menu.DrawBand(Title, new("確認したい項目を選択してください", "Select an item to view."));
        menu.DrawParty();
    }
}
