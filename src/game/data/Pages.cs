// Pages of the title, from pages.txt: news, terms and privacy, and the question whether to forget that they were accepted. And who publishes this copy.
namespace Tollmire.Data;

public sealed partial class GameData
{
    public readonly Text[] news_str = new Text[2];
    public readonly Text[] terms_str = new Text[6], terms_buttons_str = new Text[4];
    public readonly Text[] forget_str = new Text[2];

    /// <summary>Where players write reviews, and whom they write to; null while nobody publishes the game.</summary>
    public Uri? ReviewPage { get; private set; }
    public string? ContactAddress { get; private set; }

    /// <summary>Tells the publisher which of his games a letter is about: two letters and eight digits.</summary>
    public string ContactCode { get; private set; } = "";

    void ReadPages()
    {
        foreach (TableText.Row row in Table("pages.txt"))
            if (row.Section == "publisher") ReadPublisher(row);
            else PutLines(row, row.Section switch
            {
                "news" => news_str,
                "terms" => terms_str,
                "terms of buttons" => terms_buttons_str,
                "forget" => forget_str,
                _ => null,
            });
    }

    static bool IsPage(string address) => Uri.TryCreate(address, UriKind.Absolute, out Uri? page) && page.Scheme is "https" or "http";

    void ReadPublisher(TableText.Row row)
    {
        string value = row.Text(1);
        switch (row.Cell(0))
        {
            case "contact": ContactAddress = value == "" ? null : value; break;
            case "code": ContactCode = value; break;
            case "reviews" when value == "": break;
            case "reviews" when IsPage(value): ReviewPage = new(value); break;
            default: throw row.Error($"{row.Cell(0)} can't be {value}");
        }
    }
}
