// Questions of the choice window, from prompts.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>What prompt 6 asks when the file already holds a game.</summary>
    public static readonly Text OverwriteQuestion = new("データ．{0}を上書きしてセーブしますか？", "Overwrite File {0}?");

    /// <summary>Two lines for each question.</summary>
    public readonly Text[][] menu_sel_str_tbl = new Text[51][];

    /// <summary>One to four answers.</summary>
    public readonly Text[][] menu_sel_ans_str_tbl = new Text[51][];

    void ReadPrompts()
    {
        static Text[] Texts(TableText.Row row, int japanese, int english, int count)
        {
            while (count > 0 && row.Empty(japanese + count - 1)) count--;
            return Each(count, i => row.Both(japanese + i, english + i));
        }

        foreach (TableText.Row row in TableText.Read("prompts.txt"))
        {
            int prompt = row.Int(0);
            menu_sel_str_tbl[prompt] = Texts(row, 1, 7, 2);
            menu_sel_ans_str_tbl[prompt] = Texts(row, 3, 9, 4);
        }
    }
}
