// Who speaks, from people.txt; the party stands in party.txt.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>The names people are born with (0 to 25, the party; players may change them) and of everybody else who speaks.</summary>
    public readonly Text[] chr_name_tbl = new Text[140];

    void ReadPeople()
    {
        foreach (TableText.Row row in Table("people.txt")) Put(row, chr_name_tbl);
    }
}
