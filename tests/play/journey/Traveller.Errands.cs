// What side quests ask for: somebody who comes by, a monster that carries something, a voyage.
using static Tollmire.SavedGame;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    /// <summary>Until somebody who walks to and fro stands there.</summary>
    void WaitFor(Deed deed)
    {
        var (x, y) = OnMap(deed.Place!.Value);
        play.Until(() => app.gchr.Take(play.game.chars.eveChrCnt).Any(chr => chr != Hero && chr.IsPresent && (chr.x, chr.y) == (Cell * x, Cell * y)));
    }

    /// <summary>Looks for a monster where it lives: "meet Egg Gull".</summary>
    void Meet(Deed deed)
    {
        const int InEachFlag = 4, Patience = 40;
        int monster = Array.FindIndex(play.game.data.monster_name_tbl, name => name.En == string.Join(' ', deed.Words[1..])), before = fights;
        bool IsMet() => (app.scr_flg[flg_monster_seen + monster / InEachFlag] >> 2 * (monster % InEachFlag) & 1) != 0;
        WalkToAndFro(deed, () => IsMet() || fights - before > Patience);
        if (!IsMet()) throw new PlayException($"It was in none of {fights - before} fights.");
    }

    /// <summary>Until he has felled as many as the quest asks for: "hunt 94".</summary>
    void Hunt(Deed deed)
    {
        const int Needed = 2, Felled = 3, Patience = 60;
        short[,] hunts = play.game.data.sub_quest_mon_cnt;
        int hunt = Enumerable.Range(0, hunts.GetLength(0)).Single(row => hunts[row, 0] == int.Parse(deed.Words[1])), before = fights;
        bool IsOver() => app.scr_flg[hunts[hunt, Felled]] == hunts[hunt, Needed];
        WalkToAndFro(deed, () => IsOver() || fights - before > Patience);
        if (!IsOver()) throw new PlayException($"After {fights - before} fights he has felled {app.scr_flg[hunts[hunt, Felled]]} of {hunts[hunt, Needed]}.");
    }

    void SailTo((int X, int Y) place)
    {
        foreach (int way in play.WayTo(place.X, place.Y) ?? throw new PlayException($"The ship does not get to {place}.")) StepOn(way);
    }
}
