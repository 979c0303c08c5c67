using System.Text;
using Tollmire.Content.Scripts;
using Tollmire.Party;
using static Tollmire.SavedGame;

namespace Tollmire.Tests;

/// <summary>Any fight, without a way to it.</summary>
public static class Battles
{
    /// <summary>The towns' shops, and the level at which one shops there.</summary>
    static ReadOnlySpan<byte> ShopLevels => [0, 8, 13, 17, 22, 27, 32, 34, 47, 57, 70];

    /// <summary>Groups from here on wait for the party in the story and in the arena; it meets the others by chance.</summary>
    public const int FirstBoss = 150;

    /// <summary>Whom the story gives by then.</summary>
    public static int[] MembersAt(int level) => level switch { < 3 => [0], < 9 => [0, 3], < 12 => [0, 3, 4], _ => [0, 5, 3, 4] };

    /// <summary>
    /// Begins a new game whose party has this level and the companions, job ranks and equipment that one has by then, and lets it
    /// meet a group of monsters. The same seed gives the same fight.
    /// </summary>
    public static Play Battle(this Play play, int group, int seed, int level)
    {
        const int Normal = 1;
        if (play.Phase < game_phase_title_menu) play.ToTitle();
        play.game.sys.game_data_init();
        play.app.scr_flg[flg_difficulty] = Normal;
        int[] members = MembersAt(level);
        for (int place = 0; place < members.Length; place++) Train(play, members[place], place, level);
        play.game.sys.set_seed(0, seed);
        return play.Meet(group);
    }

    /// <summary>The next frame leads into the battle, as if the field or a scene had sent these monsters.</summary>
    public static Play Meet(this Play play, int group)
    {
        const int SentByScene = 3;
        short[] record = play.app.scr_hensu;
        (record[hensu_battle_group], record[hensu_side_state], record[hensu_side_mode]) = ((short)group, (short)(group < FirstBoss ? 0 : SentByScene), 0);
        play.game.sys.GoTo(game_phase_battle_setup);
        return play;
    }

    /// <summary>Instead of an order from 0 to 4: each fights by the one that his scene gives him.</summary>
    public const int AsTold = 5;

    /// <summary>All members fight by this order when they fight by themselves.</summary>
    public static void GiveOrder(this Play play, int order)
    {
        for (int chr = 0; chr < CharacterRecord.Count; chr++) play.game.party.Record(chr).Order = (short)(order == AsTold ? told.Value[chr] : order);
    }

    static readonly Lazy<int[]> told = new(() =>
    {
        const int AtFirst = 2;
        int[] orders = [.. Enumerable.Repeat(AtFirst, CharacterRecord.Count)];
        string scripts = Path.Combine(SourceTree.Root, "content/scripts");
        var names = new Names(scripts);
        foreach (string file in Directory.GetFiles(scripts, "*.txt"))
            foreach (string line in File.ReadLines(file))
                if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is ["order", var who, var order]
                    && names.Speakers.TryGetValue(who, out Speaker? member))
                    orders[member.Number] = Array.IndexOf(Content.Scripts.Script.Orders, order);
        return orders;
    });

    static void Train(Play play, int chr, int place, int level)
    {
        const int PointsPerLevel = 25;
        PartyModel party = play.game.party;
        short[] record = play.app.scr_hensu;
        int began = party.Member(chr).Level;
        party.add_party(chr, 0);
        record[PartyModel.Teams + place] = (short)chr;
        party.Record(chr).Level = (short)(level - 1);
        party.skl_point_add(chr, PointsPerLevel * Math.Max(level - 1 - began, 0), 1);
        if (chr < CharacterRecord.Heroes) Equip(play, chr, level);
        party.lvup_dat_set(chr, 2);
    }

    /// <summary>The strongest of what the last town sells.</summary>
    static void Equip(Play play, int chr, int level)
    {
        var data = play.game.data;
        int shop = ShopLevels.Length - 1;
        while (ShopLevels[shop] > level) shop--;
        int weapon = Best(ItemGroup.Weapon);
        int armor = Best(ItemGroup.Armor);
        play.game.party.item_soubi_sub(PartyModel.WeaponSlot, -1, chr, weapon, 0, 0);
        play.game.party.item_soubi_sub(PartyModel.ArmorSlot, -1, chr, armor, 0, 0);

        int Best(ItemGroup group) => data.ItemsOf(group).ToArray().Order().Where(item => Sold(item))
            .MaxBy(item => data.Item(item).Attack + data.Item(item).Defense);
        bool Sold(int item) => (data.item_shop_tbl[item] >> shop & 1) != 0 && (data.item_dat_tbl[item][3] >> chr & 1) != 0;
    }

    /// <summary>A frame of a fight; whoever has won goes on past what he is told.</summary>
    public static void FightOn(this Play play)
    {
        if (play.app.fight.result_start_flg) play.Press("enter", frames: 1);
        else play.Frames();
    }

    /// <summary>Lets the party fight by itself until the battle is left.</summary>
    public static Play ToTheEnd(this Play play, int frames = 30 * 60 * 10)
    {
        for (; play.Phase == game_phase_battle; frames--)
        {
            if (frames == 0) throw new PlayException($"The fight has no end: it stays in phase {play.app.fight.btl_pha}.");
            play.app.fight.btl_auto_flg_keep = true;
            play.FightOn();
        }
        return play;
    }

    /// <summary>Lets the fight run by itself and tells it, a line for each message and each change of somebody's HP.</summary>
    public static string Tell(this Play play, int frames = 30 * 60 * 10)
    {
        GameLib app = play.app;
        play.Until(() => play.Phase == game_phase_battle);
        var story = new StringBuilder();
        var hp = new int[Fighter.Most];
        string line = "", below = "";
        for (int frame = 0; play.Phase == game_phase_battle; frame++)
        {
            if (frame == frames) throw new PlayException($"The fight has no end.\n{story}");
            app.fight.btl_auto_flg_keep = true;
            play.FightOn();
            Note(ref line, app.fight.log.btl_msg_log_tbl);
            Note(ref below, app.fight.log.btl_msg_log_tbl2);
            for (int idx = 0; idx < app.fight.btl_chr_max; idx++)
                if (app.btl_chr[idx].hp != hp[idx]) story.AppendLine($"{play.game.flow.NameOf(idx)}: {hp[idx] = app.btl_chr[idx].hp}");
        }
        return story.ToString();

        void Note(ref string old, string now)
        {
            if (now != old && now != "") story.AppendLine(now);
            old = now;
        }
    }
}
