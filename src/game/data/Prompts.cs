// Questions of the choice window, from prompts.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Two lines for each question.</summary>
    public readonly Text[][] menu_sel_str_tbl = new Text[20][];

    /// <summary>Two or three answers.</summary>
    public readonly Text[][] menu_sel_ans_str_tbl = new Text[20][];

    void ReadPrompts()
    {
        // Only empty Japanese cells at the end are dropped: answers in columns 3 and 4 with 5
        // empty give two. An empty cell before a filled one stays in the count, and Both throws on
        // it.
        static Text[] Texts(TableText.Row row, int japanese, int english, int count)
        {
            while (count > 0 && row.Empty(japanese + count - 1)) count--;
            return Each(count, i => row.Both(japanese + i, english + i));
        }

        foreach (TableText.Row row in Table("prompts.txt"))
        {
            int prompt = row.Int(0);
            // Each English text stands five columns behind its Japanese one: 1 to 5, then 6 to 10.
            menu_sel_str_tbl[prompt] = Texts(row, 1, 6, 2);
            menu_sel_ans_str_tbl[prompt] = Texts(row, 3, 8, 3);
        }
    }
}
