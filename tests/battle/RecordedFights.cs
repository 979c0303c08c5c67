using Tollmire.Shop;

namespace Tollmire.Tests.Battle;

/// <summary>
/// Battles that were once fought, with what became of the party. They find every draw of luck too many and every frame more or less.
/// Whoever changes a rule on purpose takes over what the test tells.
/// </summary>
public class RecordedFights
{
    // Group, seed, level, commands over and over; then HP/MP of the members, experience of the leader, gold and things left.
    static readonly (int Group, int Seed, int Level, string Commands, string Left)[] fights =
    [
        (0, 1, 3, "A", "69/34 61/44, 4, 60, 5"),
        (3, 2, 6, "AAG", "111/49 98/59, 18, 70, 6"),
        (14, 3, 20, "ASSS", "499/139 470/119 435/128 398/126, 272, 530, 5"),
        (20, 4, 24, "AISG", "570/171 577/145 548/136 523/180, 717, 875, 0"),
        (30, 5, 30, "SAAS", "698/219 927/184 754/229 684/196, 2886, 4070, 5"),
        (45, 6, 38, "M", "0/284 0/238 0/294 0/295, 0, 0, 5"),
        (60, 7, 45, "SSAI", "1573/172 1319/284 1140/352 401/354, 26090, 2058, 1"),
        (90, 8, 60, "ASAS", "3375/463 801/300 3036/473 2737/386, 220400, 5580, 5"),
        (170, 9, 60, "AASG", "3889/463 4088/383 3331/381 3080/478, 312, 1180, 5"),
        (175, 10, 70, "M", "4226/545 4329/450 3941/555 3174/562, 11610, 9660, 5"),
    ];

    static string Fight(int group, int seed, int level, string commands, bool window)
    {
        const int Potion = 0;
        using Play play = new Play(window: window, width: 360, height: 240).Battle(group, seed, level);
        for (int i = 0; i < 5; i++) play.game.party.item_chk(Potion, 1);
        new FightingPlayer(play.ToSides(), fingers: false).Follow(commands);
        var members = play.app.btl_chr.Take(play.app.fight.btl_ply_max).Select(member => $"{member.hp}/{member.sp}");
        return $"{string.Join(" ", members)}, {play.game.party.Member(0).Experience}"
            + $", {play.game.shop.Owned(Money.Gold)}, {play.game.party.get_have_item_num(Potion, 1)}";
    }

    /// <summary>All that have changed are told at once, each as its line above wants it.</summary>
    [Fact]
    public void They_end_as_they_did()
    {
        string[] changed = [.. from fight in fights
                               let left = Fight(fight.Group, fight.Seed, fight.Level, fight.Commands, window: false)
                               where left != fight.Left
                               select $"({fight.Group}, {fight.Seed}, {fight.Level}, \"{fight.Commands}\", \"{left}\"),"];
        Assert.True(changed.Length == 0, string.Join('\n', changed));
    }

    /// <summary>Pictures take their time: two fights stand for all of them.</summary>
    [WindowFact]
    public void They_do_so_before_a_player_s_eyes() =>
        Assert.Equal(fights[..2].Select(fight => fight.Left),
            fights[..2].Select(fight => Fight(fight.Group, fight.Seed, fight.Level, fight.Commands, window: true)));
}
