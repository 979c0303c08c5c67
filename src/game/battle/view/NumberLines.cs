// Where numbers stand, so that each can be read: whoever comes pushes up all who are still seen over the same fighter.
namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    static bool BeginsNow(in NumberRow row) => row is { target: not -1, time: not -1, wait: 0, shown: 0 };

    /// <summary>A number, or the word that stands for one.</summary>
    static bool TakesLine(in NumberRow row) => row.kind is not (NumberKind.CriticalMark or NumberKind.HiddenHp or NumberKind.Hidden or NumberKind.HiddenMp
        or >= NumberKind.AgilityUp and <= NumberKind.MindDown) && (row.kind != NumberKind.Shown || row.num < 0);

    /// <summary>Makes room for a number that begins. In battles that run by themselves many may begin at once: these form columns.</summary>
    static void FindLine(Span<NumberRow> rows, int begins)
    {
        const int Line = 44, InColumn = 2;
        ref NumberRow row = ref rows[begins];
        if (row.kind == NumberKind.CriticalMark) GiveWord(row.target, rows);
        if (row is { kind: NumberKind.Hp, num: 0 } && HasHit(row.target, rows)) row.kind = NumberKind.Hidden;
        if (!TakesLine(row)) return;

        int together = 0;
        foreach (ref NumberRow other in rows[..begins])
            if (other.target == row.target && BeginsNow(other) && TakesLine(other)) together++;
        row.column = (short)(together / InColumn);
        for (int i = 0; i < rows.Length; i++)
        {
            ref NumberRow other = ref rows[i];
            bool atOnce = i < begins && BeginsNow(other);
            if (other.target != row.target || other.time == -1 || other.column != row.column || other.shown == 0 && !atOnce || !TakesLine(other)) continue;
            other.rises += Line;
            if (atOnce) other.risen = other.rises;
            other.crowded = row.crowded = true;
        }
    }

    /// <summary>A blow that has hurt somebody is no miss, whatever else it has failed to do.</summary>
    static bool HasHit(int target, Span<NumberRow> rows)
    {
        foreach (ref readonly NumberRow row in rows)
            if (row.target == target && row.num < 0 && row.shown > 0 && IsBlow(row.kind)) return true;
        return false;
    }

    /// <summary>The word belongs to the next critical number; without one it stands for itself.</summary>
    static void GiveWord(int target, Span<NumberRow> rows)
    {
        foreach (ref NumberRow row in rows)
        {
            if (row.target != target || row.time == -1 || row.shown > 0 || row.kind != NumberKind.Critical || row.num >= 0) continue;
            row.has_word = row.crowded = true;
            return;
        }
    }

    /// <summary>
    /// The middle of a number: over the middle of the body, or above those that came after it. Columns stand in turns to the left and to the right.
    /// </summary>
    (int X, int Y) LineOf(in NumberRow row)
    {
        const int Above = 20, Digit = 32, Apart = 8;
        var (x, y) = MiddleOf(row.target);
        int aside = (row.column + 1) / 2 * (Digit * sys.kazu_keta_get(row.num) + Apart);
        return (row.column % 2 == 0 ? x + aside : x - aside, y - Above - (int)row.risen);
    }

    /// <summary>Between others it jumps less.</summary>
    static int Jump(in NumberRow row, int height) => row.crowded ? height / 4 : height;
}
