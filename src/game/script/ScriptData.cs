// The compiled script in memory: loading it, finding its labels, reading its bytes and operands.
using System.Runtime.InteropServices;

namespace Tollmire.Script;

public sealed partial class EventScripts
{
    const byte LabelMark = 0xFF, LabelMark2 = 0xFC, LabelRef = 0xFC;

    /// <summary>Bytes loaded, and how many of them are the part that all maps share.</summary>
    int scriptSize, commonSize;

    /// <summary>Reads the common script and that of a map, and starts them. The map loader calls it.</summary>
    public void scr_load(int map_num)
    {
        commonSize = ReadPart(0, 0);
        int size = commonSize + ReadPart(map_num + 1, commonSize);
        if (size > 0) scr_init(size);
        else UseStandIn();
        hensu[hensu_event_request] = 3;
    }

    /// <summary>Answers the size. A part that is missing or too long is told, and counts as empty.</summary>
    int ReadPart(int number, int at)
    {
        string name = PartName(number), file = name + ".bin";
        int size = host.Assets.Read(file, scr_data.AsSpan(at));
        if (size <= 0) host.Machine.Report(name, $"{name}: {(size < 0 && host.Assets.Has(file) ? "the script is too long" : "there is no such script")}");
        return Math.Max(size, 0);
    }

    /// <summary>Name of a script of a map that is missing or cut off, null when all are whole.</summary>
    public string? FaultyPart(int map_num) => IsWhole(PartName(0)) ? IsWhole(PartName(map_num + 1)) ? null : PartName(map_num + 1) : PartName(0);

    /// <summary>Every script ends with the same label.</summary>
    static ReadOnlySpan<byte> LastLabel => [LabelMark, LabelMark2, 199, 0];

    bool IsWhole(string part)
    {
        Span<byte> buffer = MemoryMarshal.AsBytes(app.any_buff.AsSpan());
        return buffer[..Math.Max(0, host.Assets.Read(part + ".bin", buffer))].EndsWith(LastLabel);
    }

    string PartName(int number) => $"{(japan ? "mstr" : "emstr")}_{number:D3}";

    /// <summary>Offset of each label, 0 when nothing marks it.</summary>
    public readonly int[] scr_label = new int[200];

    /// <summary>Sets up a freshly loaded script: its labels, and the first of them as its beginning.</summary>
    public void scr_init(int scr_size)
    {
        talk.Forget();
        scriptSize = scr_size;
        restingPlace = -1;
        brokeOff = false;
        scr_idx = -1;
        Array.Clear(scr_label);
        byte[] bytes = scr_data;
        for (int j = 0; j < scr_size - 3;)
        {
            if (bytes[j] != LabelMark || bytes[j + 1] != LabelMark2) { j++; continue; }
            int label = bytes[j + 2];
            j += 3;
            if (label < scr_label.Length) scr_label[label] = j;
            if (scr_idx < 0) scr_idx = j;
        }

        ret_cnt = 0;
        foreach (int flag in (ReadOnlySpan<int>)[0, 6, 7, 8, 9, 13, 16, 17, 25, 36]) flags[flag] = 0;
        foreach (int variable in (ReadOnlySpan<int>)[0, 6, 7, 250, 318]) hensu[variable] = 0;
        hensu[hensu_event_msg] = NoEvent;
        set_par_flg = false;
        makParCnt = 0;
        scr_work32 = 0;
        scr_unprotect_flg = false;
        hud.CloseHistory();
    }

    /// <summary>The byte at a position. Outside the script it is 0, and the script breaks off.</summary>
    public int ByteAt(int at)
    {
        if ((uint)at < (uint)scriptSize) return scr_data[at];
        return Break(at, "reads outside the script");
    }

    int WordAt(int at) => ByteAt(at) | ByteAt(at + 1) << 8;

    /// <summary>An operand as a value: a number, or what stands behind the label that it names.</summary>
    int Value(int at)
    {
        int low = ByteAt(at), high = ByteAt(at + 1);
        if (low is < LabelRef or LabelMark) return low | high << 8;
        int cell = Address(at);
        return cell > 0 ? WordAt(cell) : 0;
    }

    /// <summary>An operand as a place: the offset of the label that it names, -1 for a number.</summary>
    int Address(int at)
    {
        int low = ByteAt(at), label = ByteAt(at + 1);
        if (low is < LabelRef or LabelMark) return -1;
        if (low == LabelRef && label < scr_label.Length && scr_label[label] > 0) return scr_label[label];
        Break(at, $"names label {label + (low - LabelRef) * 256}, which nothing marks");
        return -1;
    }

    /// <summary>Writes a result into the work variable that an operand names.</summary>
    void Store(int at, int value)
    {
        int cell = Address(at);
        if (cell < 0 || cell + 1 >= scriptSize)
        {
            Break(at, "stores into something that is no work variable");
            return;
        }
        scr_data[cell] = (byte)value;
        scr_data[cell + 1] = (byte)(value >> 8);
    }

    /// <summary>Goes on at another place of the script.</summary>
    void Jump(int from, int to)
    {
        if (to > 0 && to < scriptSize) scr_idx = to;
        else Break(from, "jumps out of the script");
    }
}
