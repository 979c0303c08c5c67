// Pages of the title, from pages.txt: news, terms and privacy, and the question whether to forget that they were accepted.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly string[] news_str = new string[2], e_news_str = new string[2];
    public readonly string[] terms_str = new string[10], e_terms_str = new string[10];
    public readonly string[] forget_str = new string[2], e_forget_str = new string[2];

    void ReadPages()
    {
        foreach (TableText.Row row in TableText.Read("pages.txt"))
            switch (row.Section)
            {
                case "news": Pair(row, news_str, e_news_str); break;
                case "terms": Pair(row, terms_str, e_terms_str); break;
                case "forget": Pair(row, forget_str, e_forget_str); break;
                default: throw row.Error($"[{row.Section}] belongs to no table");
            }
    }
}
