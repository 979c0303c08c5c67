using System.Text.RegularExpressions;
using Tollmire.Data;
using Tollmire.Input;
using Tollmire.Party;

namespace Tollmire.Tests.Data;

public sealed class OfferTests
{
    /// <summary>An option, a key or a counter that nobody asks for does nothing, and no player would be told.</summary>
    [Fact]
    public void Somebody_asks_for_what_the_tables_offer()
    {
        var settings = typeof(Setting).GetFields().ToLookup(field => (int)field.GetRawConstantValue()!, field => field.Name);
        var places = typeof(SavedGame).GetFields().Where(field => field.Name.StartsWith("hensu_"))
            .ToDictionary(field => (int)field.GetRawConstantValue()!, field => field.Name);
        string[] offers =
        [
            .. TableText.Read("options.txt").Where(row => int.TryParse(row.Cell("saved"), out _))
                .Select(row => $"Setting.{settings[row.Int("saved")].Single()}"),
            // those before have the key bits of a cabinet
            .. Enum.GetValues<Control>().Where(control => control > Control.OtherHero).Select(control => $"Control.{control}"),
            .. Statistic.All.Select(counted => $"Update_Counter({places[counted.Place]}"),
        ];
        string code = string.Concat(Directory.EnumerateFiles($"{SourceTree.Root}/src/game", "*.cs", SearchOption.AllDirectories).Select(File.ReadAllText));
        string[] vain = [.. offers.Where(offer => !Regex.IsMatch(code, $@"\b{Regex.Escape(offer)}\b"))];
        Assert.Empty(vain);
    }
}
