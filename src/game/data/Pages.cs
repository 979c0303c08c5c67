// Pages of the title, from pages.txt: news, terms and privacy, and the question whether to forget that they were accepted.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly Text[] news_str = new Text[2];
    public readonly Text[] terms_str = new Text[10];
    public readonly Text[] forget_str = new Text[2];

    void ReadPages() => ReadTexts("pages.txt", section => section switch
    {
        "news" => news_str,
        "terms" => terms_str,
        "forget" => forget_str,
        _ => null,
    });
}
