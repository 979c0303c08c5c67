// Everything about each monster in one row: what monster_dat_tbl2 has, and behind it the monster data file.
using System.Buffers.Binary;

namespace Tollmire.Data;

public sealed partial class GameData
{
    const int MonsterCount = 222;

    readonly int[][] monster_records = new int[MonsterCount][];

    /// <summary>All that is known of a monster. Battles take a copy, which they may change.</summary>
    public Monster Monster(int no) => new(monster_records[no]);

    /// <summary>The file begins with the number of monsters and of fields, 16 bits each; all fields have 32, the low byte first.</summary>
    void ReadMonsterRecords()
    {
        const string File = "set1_022.bin";
        const int Header = 4, FirstField = 6, Fields = Tollmire.Monster.Columns - FirstField, Record = 4 * Fields;
        ReadOnlySpan<byte> file = host.Assets.Read(File);
        if (file.Length < Header + MonsterCount * Record || BinaryPrimitives.ReadUInt16LittleEndian(file[2..]) != Fields)
            throw new FileNotFoundException($"{File}: the records of {MonsterCount} monsters with {Fields} fields are missing or have another length");

        for (int no = 0; no < MonsterCount; no++)
        {
            int[] row = monster_records[no] = new int[Tollmire.Monster.Columns];
            for (int column = 0; column < FirstField; column++) row[column] = monster_dat_tbl2[no][column];
            for (int field = 0; field < Fields; field++)
                row[FirstField + field] = BinaryPrimitives.ReadInt32LittleEndian(file[(Header + no * Record + 4 * field)..]);
            GiveFullHp(no, new(row));
        }
    }

    /// <summary>HP and MP of bosses are written in hundreds, those of some others in tens.</summary>
    static void GiveFullHp(int no, Monster monster)
    {
        const int Bosses = 30;
        int times = (no < Bosses ? 100 : 1) * (monster.Is(MonsterMark.TenfoldHp) ? 10 : 1);
        monster.Hp *= times;
        monster.Mp *= times;
    }
}
