// Questions of the choice window, from prompts.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>Two lines for each question. Saving (6) and loading (7) put their own question: there is no row.</summary>
    public readonly string[][] menu_sel_str_tbl = new string[51][], e_menu_sel_str_tbl = new string[51][];

    /// <summary>One to four answers.</summary>
    public readonly string[][] menu_sel_ans_str_tbl = new string[51][], e_menu_sel_ans_str_tbl = new string[51][];

    void ReadPrompts()
    {
        static string[] Texts(TableText.Row row, int first, int count)
        {
            while (count > 0 && row.Empty(first + count - 1)) count--;
            var texts = new string[count];
            for (int i = 0; i < count; i++) texts[i] = row.Text(first + i);
            return texts;
        }

        foreach (TableText.Row row in TableText.Read("prompts.txt"))
        {
            int prompt = row.Int(0);
            if (!row.Empty(1))
            {
                menu_sel_str_tbl[prompt] = Texts(row, 1, 2);
                e_menu_sel_str_tbl[prompt] = Texts(row, 7, 2);
            }
            menu_sel_ans_str_tbl[prompt] = Texts(row, 3, 4);
            e_menu_sel_ans_str_tbl[prompt] = Texts(row, 9, 4);
        }
    }
}
