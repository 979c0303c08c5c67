// What the save and load screens tell about the games that are kept.
using Tollmire.Menu;
using static Tollmire.Party.CharacterRecord;
using static Tollmire.Party.PartyModel;

namespace Tollmire.App;

/// <summary>
/// What a player recognises a saved game by. The quest is -1 for none, and members that are missing have no name.
/// A game that goes on has been loaded and played since, and what became of it is kept, too.
/// </summary>
public sealed record SlotSummary(string Place, int Quest, int Hours, int Minutes, int Seconds,
    int Gold, int Difficulty, bool Finished, bool GoesOn, bool GoesOnInContinue, Figures[] Members);

public sealed partial class AppFrame
{
    public const int Slots = 3;

    /// <summary>The games that the player can load, by their slots, null where there is none; as of the last look.</summary>
    public readonly SlotSummary?[] SavedGames = new SlotSummary?[GamesBefore[^1] + 1];

    public bool AnyGameSaved => SavedGames.AsSpan().ContainsAnyExcept((SlotSummary?)null);

    /// <summary>Looks into the slots.</summary>
    public void save_item_make()
    {
        List<Stage> stages = ReadStages();
        Array.Clear(SavedGames);
        foreach (Stage stage in stages)
            if (stage.Slot != AutomaticSlot && ReadSlot(stage.Slot))
                SavedGames[stage.Slot] = Summarise(stages.FindAll(other => other != stage && stage.IsIn(other)));
    }

    /// <param name="later">The stages in which the game goes on that was just read.</param>
    SlotSummary Summarise(List<Stage> later)
    {
        short[] hensu = slotVariables;
        int seconds = hensu[hensu_play_seconds], quest = hensu[hensu_world_quest], team = Teams + hensu[CurrentTeam] * TeamSize;
        return new(hud.PlaceName(hensu[hensu_town], hensu[hensu_stop_area] & 0xFF), quest < data.quest_name_tbl.Length ? quest : -1,
            hensu[hensu_play_hours], seconds / 60, seconds % 60, sint_get(hensu, Gold),
            slotFlags[flg_difficulty], (hensu[hensu_round] & 3) != 0, later.Count > 0, later.Exists(stage => stage.Slot == AutomaticSlot),
            [.. hensu.AsSpan(team, TeamSize).ToArray().Select(chr => chr < 0 ? default : FiguresOf(chr))]);
    }

    Figures FiguresOf(int chr)
    {
        ref readonly Member member = ref MemberIn(slotVariables, chr);
        int half = member.Has(Idle) ? 2 : 1;
        return new(party.NameIn(member), StatusBoxes.PictureOf(chr, member), member.Level,
            member.Hp, party.StatIn(slotVariables, chr, MaxHp) / half,
            member.Mp, party.StatIn(slotVariables, chr, MaxMp) / half, member.Status);
    }
}
