namespace Tollmire.Tests.Data;

public class TextTests
{
    public static TheoryData<string> Files => [.. TextRules.Files.Keys];

    [Theory, MemberData(nameof(Files))]
    public void Every_text_fits_its_place(string file)
    {
        var check = new Check(file, Check.Source(file));
        TextRules.Files[file](check);
        Assert.Empty(check.Problems);
    }
}
