// A saved game for any moment of the story: what has happened, who is in the party, what they wear, and their vehicles.
using static Tollmire.SavedGame;
using Tollmire.Content.Maps;
using Tollmire.Party;

namespace Tollmire.Tests;

static class StoryMoment
{
    const int FirstQuest = 400, FirstJoined = 534;

    /// <summary>The level at which good players come to a moment, as variable, value and level.</summary>
    static readonly (string Key, int From, int Level)[] levels =
    [
        ("v20", 0, 1), ("v20", 6, 3), ("v20", 15, 5), ("v20", 20, 7), ("v20", 40, 11), ("v20", 56, 14), ("v20", 78, 18), ("v20", 98, 23),
        ("v20", 115, 26), ("v20", 130, 30), ("v20", 155, 33), ("v20", 175, 40), ("v20", 190, 42), ("v20", 200, 44), ("v20", 225, 46), ("v20", 240, 48),
        ("v21", 5, 50), ("v21", 35, 53), ("v22", 5, 58), ("v22", 20, 62), ("f75", 10, 64), ("f77", 15, 66), ("v25", 20, 70),
    ];

    /// <summary>Who joins in the main story; the others when their own quests are solved.</summary>
    static readonly (string Key, int From, int Chr, int Team)[] joining =
    [
        ("v20", 10, 3, 0), ("v20", 30, 1, 1), ("v20", 30, 4, 1), ("v20", 45, 2, 2), ("v20", 45, 5, 2),
        .. Enumerable.Range(0, 13).Select(i => ($"q{69 + i}", 2, 6 + i, 3)),
    ];

    /// <param name="moment">"v20=55", "f78=1 q69=2": the first moment at which all of this has come to pass.</param>
    public static void Begin(gameSystem game, string moment, int level = 0)
    {
        var now = new Story(SourceTree.Maps + "/story.txt").At(moment.Split(' ', StringSplitOptions.RemoveEmptyEntries)).State;
        short[] hensu = game.app.scr_hensu;
        sbyte[] flags = game.app.scr_flg;
        bool Reached(string key, int from) => now.GetValueOrDefault(key) >= from;

        game.sys.game_data_init();
        (flags[flg_difficulty], flags[flg_arrival_fill]) = (1, 0);
        hensu[88] = -1;                                         // the music is that of the map
        if (Reached("v20", 140)) (hensu[253], hensu[254], flags[flg_ship_moored]) = (196 * 64, 37 * 64, 1);
        if (Reached("v20", 185)) (hensu[93], hensu[94], flags[flg_airship_parked]) = (163 * 64, 42 * 64, 1);
        foreach (var (key, value) in now)
        {
            int index = int.Parse(key.AsSpan(1));
            if (key[0] == 'v') hensu[index] = (short)value;
            else flags[key[0] == 'q' ? FirstQuest + index : index] = (sbyte)value;
        }
        foreach (var (key, from, chr, team) in joining)
        {
            if (!Reached(key, from)) continue;
            game.party.add_party(chr, team);
            flags[FirstJoined + chr] = 1;
            flags[flg_followers] = 1;
        }
        if (level == 0) level = levels.Where(each => Reached(each.Key, each.From)).Max(each => each.Level);
        for (int chr = 0; chr < CharacterRecord.Count; chr++) Raise(game, chr, level);
    }

    static void Raise(gameSystem game, int chr, int level)
    {
        ref short own = ref game.party.Record(chr).Level;
        own = Math.Max(own, (short)(level - 1));
        if (chr < CharacterRecord.Heroes) Outfit.Wear(game.party, chr, level);
        game.party.lvup_dat_set(chr, 2);
    }
}
