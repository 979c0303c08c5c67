namespace Tollmire.App;

/// <summary>Tells a saved game from a damaged file by the numbers that the game takes as places in its tables.</summary>
public sealed partial class AppFrame
{
    const int Characters = 26, CharacterRecords = 4001, CharacterRecordSize = 130;
    const int Roster = 7901, Teams = 7931, CurrentTeam = 7943, TeamSize = 4;

    static bool Within(int value, int least, int most) => value >= least && value <= most;

    bool IsSound(sbyte[] flg, short[] hensu)
    {
        if (!Within(hensu[MapVariable], 0, 40) || !Within(hensu[PlaceVariable], 0, 3)) return false;
        if (!Within(flg[DifficultyFlag], 0, 3) || !Within(hensu[CurrentTeam], 0, 2)) return false;
        for (int i = 0; i < 30; i++)
            if (!Within(hensu[Roster + i], -1, Characters - 1)) return false;
        for (int i = 0; i < 3 * TeamSize; i++)
            if (!Within(hensu[Teams + i], -1, Characters - 1)) return false;
        for (int chr = 0; chr < Characters; chr++)
            if (!IsCharacter(hensu.AsSpan(CharacterRecords + chr * CharacterRecordSize, CharacterRecordSize))) return false;
        return true;
    }

    bool IsCharacter(ReadOnlySpan<short> record)
    {
        const int NameLength = 10, LastItem = 330;
        for (int i = 0; i < NameLength; i++)
            if (!Within(record[i], -1, data.name_str_tbl.Length - 1)) return false;
        for (int slot = 68; slot <= 71; slot++)
            if (!Within(record[slot], -1, LastItem)) return false;
        for (int job = 72; job <= 88; job++)
            if (!Within(record[job], 0, 19)) return false;
        return Within(record[12], 0, 98) && Within(record[21], 0, 16) && Within(record[107], 0, 1) && Within(record[108], 0, 2);
    }
}
