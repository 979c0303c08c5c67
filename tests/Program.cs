using Tollmire.Tests.Battle;
using Tollmire.Tests.Shop;

namespace Tollmire.Tests;

/// <summary>
/// What the tests run as a process of its own, and tools: "sides GROUP SEED LEVEL" prints who meets whom in a battle, and with a
/// file behind it ("battle.png", or "battle.png 960 720" for a window of this size) also shows it; "fight GROUP SEED LEVEL ORDER"
/// how it goes when the party fights by itself, with order 5 as the story tells everybody; "skills" and "items" what each of them changes; "journey" plays
/// the story and prints the player's diary (see <see cref="Travel"/>); "balance 153 200" fights a group
/// two hundred times and prints how it goes; "effects NUMBER" plays an effect at an
/// enemy and at a member, and with a file behind it shows its moments there; "restless finger 1 60 v20=55" plays an hour at random on each
/// map with a finger, keys or a gamepad, with seed 1, and tells where that leads; a map's number can stand behind it.
/// </summary>
static class Program
{
    static void Main(string[] args)
    {
        if (args is ["sides", string group, string seed, string level, .. string[] picture])
        {
            const int PartyHasComeIn = 40;
            var (width, height) = picture is [_, var w, var h] ? (int.Parse(w), int.Parse(h)) : (1280, 720);
            using var play = new Play(window: picture.Length > 0, width: width, height: height)
                .Battle(int.Parse(group), int.Parse(seed), int.Parse(level)).ToSides();
            Console.WriteLine(play.Lines());
            if (picture.Length > 0) play.Frames(PartyHasComeIn).Shot(picture[0]);
        }
        else if (args is ["fight", string foes, string luck, string strength, string order])
        {
            using var play = new Play().Battle(int.Parse(foes), int.Parse(luck), int.Parse(strength));
            play.GiveOrder(int.Parse(order));
            Console.WriteLine(play.Tell());
        }
        else if (args is ["journey", .. string[] how]) Travel(how);
        else if (args is ["balance", .. string[] wishes]) Balance.Figures.Print(wishes);
        else if (args is ["restless", string hands, string chance, string minutes, .. string[] at])
            Fidget(Enum.Parse<Hands>(hands, ignoreCase: true), int.Parse(chance), int.Parse(minutes), at);
        else if (args is ["skills" or "items"]) SkillScene.Print(items: args[0] == "items");
        else if (args is ["effects", string number, .. string[] file]) EffectScene.Show(int.Parse(number), file is [var sheet] ? sheet : null);
        else if (args is ["play", string folder]) EarnPoints(folder);
        else if (args is ["spend", string purse]) PurchaseTests.Spend(purse);
    }

    /// <summary>
    /// "journey ja 7 48-62 on=normal saves=/tmp/journey": a language, a seed, the chapters, and words that may be left out. After each
    /// chapter the game is left in the folder, and whoever begins with a later chapter goes on from there. If there is none, he is as strong
    /// as good players are, or of "level=90". With "album=/tmp/scenes" each page of each scene is kept. With "auto" he leaves all
    /// fights to the party. "journey en 7 1-86 quests" does all side quests on the way, and "journey en 7 q69" a single one from its moment on.
    /// </summary>
    static void Travel(string[] how)
    {
        var (language, seed, chapters) = (how.ElementAtOrDefault(0) ?? "en", int.Parse(how.ElementAtOrDefault(1) ?? "1"), how.ElementAtOrDefault(2) ?? "1-99");
        Chapter? quest = chapters[0] == 'q' ? Chapter.Quests().Single(quest => chapters == $"q{quest.Quest}") : null;
        int[] range = quest != null ? [quest.Number + 1, quest.Number] : [.. chapters.Split('-').Select(int.Parse)];
        var (first, last, pictures, kept) = (range.Length > 1 ? range[0] : 1, range[^1], Option("album"), Option("saves"));
        bool goesOn = kept != null && Directory.Exists(After(first - 1));
        using var saves = new TemporaryFolder();
        if (goesOn) Copy(After(first - 1), saves.Path);
        using var play = new Play(language, saves.Path, window: pictures != null, width: 720, height: 480);
        using Album? album = pictures == null ? null : new(play, pictures);
        var traveller = new Traveller(play, Console.Out) { LeavesItToThem = how.Contains("auto") };
        try
        {
            if (goesOn) traveller.GoOn(first, seed);
            else if (first > 1) traveller.BeginAt(first, seed, int.Parse(Option("level") ?? "0"));
            else traveller.Begin(seed, Array.IndexOf(["easy", "normal", "hard", "expert"], Option("on") ?? "easy"));
            List<Chapter> all = quest != null ? [.. Chapter.All(), quest] : how.Contains("quests") ? Chapter.WithQuests() : Chapter.All();
            traveller.Follow(all.Where(chapter => chapter.Number <= last && (chapter.Number >= traveller.Next || chapter == quest)), saved: chapter =>
            {
                if (kept != null) Copy(saves.Path, After(chapter.Number));
            });
        }
        catch (PlayException error) { Console.WriteLine(error.Message); }

        string After(int chapter) => $"{kept}/{chapter:D2}";
        string? Option(string name) => how.FirstOrDefault(word => word.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..];
    }

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (string file in Directory.GetFiles(from, "savedata*")) File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
    }

    static void Fidget(Hands hands, int seed, int minutes, string[] at)
    {
        const int Minute = 60 * 30;
        int[] maps = at is [_, var one] ? [int.Parse(one)] : [.. SourceTree.MapNumbers];
        foreach (int map in maps)
            try
            {
                using var play = Play.OnMap(map, "", at.ElementAtOrDefault(0) ?? "");
                var player = new RestlessPlayer(play, hands, seed);
                var places = new List<int>();
                for (int i = 0; i < minutes; i++)
                {
                    player.Fidget(Minute);
                    player.PlayOn();
                    places.Add(play.app.scr_hensu[SavedGame.hensu_map]);
                }
                Console.WriteLine($"{map}: {string.Join(' ', places.Distinct())}");
            }
            catch (Exception error) { Console.WriteLine($"{map}: {error}"); }
    }

    /// <summary>Goes to the title; then earns a point and saves the game, for ever, and tells each point that is kept.</summary>
    static void EarnPoints(string folder)
    {
        using var play = new Play(saves: folder);
        play.Until(() => play.Phase is game_phase_already_open or game_phase_first_notice or game_phase_title_menu);
        if (play.Phase == game_phase_already_open) return;
        play.ToTitle().game.sys.game_data_init();
        for (int slot = 0; ; slot = (slot + 1) % 4)
        {
            play.game.shop.kakin_point_add(1, 0);
            int points = play.game.shop.kakin_dat_get();
            Console.WriteLine(points);
            foreach (int place in (int[])[1000, 7998]) play.game.sys.sint_set(play.app.scr_hensu, place, points);
            play.game.sys.game_save(0, slot);
        }
    }
}
