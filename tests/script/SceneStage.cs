// The game itself, ready for any scene at any state of the story. Only battles, shops and other screens are over at once.
using Tollmire.App;
using Tollmire.Content.Scripts;
using Tollmire.Host;
using Tollmire.Party;
using static Tollmire.SavedGame;

namespace Tollmire.Tests.Script;

/// <summary>The player could not go on, or the scene does something that can't work.</summary>
sealed class LockedException(string message) : Exception(message);

/// <summary>What is true before a scene begins. Who joined is a party member with his number.</summary>
readonly record struct Fact(Subject Subject, int Index, int Value);

/// <summary>A game of one language, whose scripts are those of a project.</summary>
sealed class SceneStage : IDisposable
{
    const int Cell = 64, MostFrames = 1000;

    readonly ChangedFiles files = new(new AssetFolder(AssetFolder.Find()));
    readonly Language language;
    readonly short[] newVariables;
    readonly sbyte[] newFlags;
    int map = -1;

    public Play Play { get; }
    public gameSystem game => Play.game;
    public GameLib app => Play.app;
    public short[] v => app.scr_hensu;
    public sbyte[] f => app.scr_flg;

    public SceneStage(Language language)
    {
        this.language = language;
        Play = new Play(language == Language.English ? "en" : "ja", assets: files, width: 720, height: 480);
        Play.ToTitle();
        game.sys.game_data_init();
        game.party.add_party(CharacterRecord.Heroes, PartyModel.NoTeam);        // a follower who waits has mastered a job: there is a scroll for it
        game.party.Record(CharacterRecord.Heroes).Ranks[0] = PartyModel.Mastered;
        app.sys_save[Setting.MessageSpeed] = 2;
        (newVariables, newFlags) = ([.. v], [.. f]);
    }

    public void Dispose() => Play.Dispose();

    string Part(int number) => $"{(language == Language.English ? "emstr" : "mstr")}_{number:D3}.bin";

    /// <summary>Comes to a map with scripts of its own, at a state of a new game.</summary>
    public void Enter(int number, byte[] common, byte[] own, IReadOnlyCollection<Fact> state)
    {
        (files[Part(0)], files[Part(number + 1)]) = (common, own);
        newVariables.CopyTo(v, 0);
        newFlags.CopyTo(f, 0);
        foreach (var (subject, index, value) in state)
            if (subject == Subject.Item) game.party.item_chk(index, 1, value);
            else if (subject == Subject.Gold) game.party.hen_gold_add(value);
        (v[hensu_map], v[hensu_place], v[hensu_side_state], f[flg_arrival_fill]) = ((short)number, 0, 0, 0);
        game.map.Set("worpFlg", 0);
        game.map.Set("continue_flg", false);
        game.hero.WalkIn(false);
        game.draw.ForgetWarp();
        game.draw.EndTransition();
        game.menu.menu_work_init();

        // The pictures of a map stay as long as its scenes are played.
        if (map == number)
        {
            game.sys.GoTo(game_phase_map_load_wait);
            game.sys.Set("task_make_flg", MapRequest.SameMap);
        }
        else game.sys.GoTo(game_phase_map_change);
        map = number;
        Play.Until(() => Play.Phase == game_phase_field, MostFrames);
        foreach (var (subject, index, value) in state)
            if (subject == Subject.Flag) f[index] = (sbyte)value;
            else if (subject is not (Subject.Item or Subject.Gold)) v[index] = (short)value;
    }

    /// <summary>The player talks to, steps onto or opens whatever has this slot, or solves its puzzle.</summary>
    public bool Touch(int slot)
    {
        const short Solved = 6, Five = 5, Seven = 7;
        FieldCharacter touched = app.gchr[slot];
        if ((touched.flg & CharacterMark.Alive) == 0) return false;
        if (touched.IsPanToFill || touched.IsFaceDown) v[hensu_touched_by] = Solved;
        else if (v[hensu_touched_by] >= Five) v[hensu_touched_by] = 0;
        if (game.script.Scr_event_go_chk_sub(slot)) return true;
        if (touched.char_type != CharacterKind.Area || !app.gchr.Any(chr => chr is { IsPresent: true, die: > 0 })) return false;
        // A mark waits for one of the faces of a die.
        for (v[hensu_touched_by] = Five; v[hensu_touched_by] <= Seven; v[hensu_touched_by]++)
            if (game.script.Scr_event_go_chk_sub(slot)) return true;
        return false;
    }

    /// <summary>The player walks out by one of the map's ways.</summary>
    public bool WalkOut(int way)
    {
        Warp warp = game.map.worp[way];
        game.map.gctrl_chara_worp(game.hero.plyIdx, warp.x, warp.y, warp.muki & 3);
        int marker = game.map.gctrl_worp_hit_chk(game.hero.plyIdx, warp.x, warp.y);
        return marker >= 0 && game.script.Scr_event_go_chk_sub(marker);
    }

    /// <summary>A block lies on a cell, or none does, whatever the map says: for scenes that ask about a plate.</summary>
    public void SetBlock(int x, int y, bool lies)
    {
        const int Blocks = 3736, KeptX = 3740, KeptY = 3760, KeptSlot = 3780, Nobody = 1;
        (x, y) = (Cell * x, Cell * y);
        foreach (FieldCharacter block in app.gchr.Where(chr => chr.char_type == CharacterKind.Block && (chr.x, chr.y) == (x, y)))
            (block.x, block.y, block.object_x, block.object_y) = (0, 0, 0, 0);
        if (lies) (v[KeptX + v[Blocks]], v[KeptY + v[Blocks]], v[KeptSlot + v[Blocks]++]) = ((short)x, (short)y, Nobody);
        game.chars.sp_chr_save();
    }

    /// <summary>The party comes back from a battle on its feet, or nobody of it does.</summary>
    public void EndBattle(bool lost)
    {
        const int Standing = 20;
        foreach (short chr in v.AsSpan(PartyModel.Teams, PartyModel.TeamCount * PartyModel.TeamSize))
            if (chr >= 0)
                (game.party.Record(chr).Status, game.party.Record(chr).Hp) = lost ? ((short)CharacterRecord.Idle, 1) : ((short)0, Standing);
    }

    /// <summary>Where everybody stands and looks; null for those who are on their rounds.</summary>
    public Dictionary<int, (int, int, int, int)?> Places() =>
        Enumerable.Range(0, game.chars.eveChrCnt).Where(slot => (app.gchr[slot].flg & CharacterMark.Alive) != 0).ToDictionary(slot => slot, PlaceOf);

    (int, int, int, int)? PlaceOf(int slot)
    {
        FieldCharacter chr = app.gchr[slot];
        return game.chars.WalkOf(slot) == null && !chr.WalksByItself ? (chr.object_x, chr.object_y, chr.muki, chr.alpha) : null;
    }
}
