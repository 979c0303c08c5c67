// Effects that belong together, and when each hit of a skill counts. An effect number from 5100 on is a sequence.
namespace Tollmire.Data;

public sealed partial class GameData
{
    /// <summary>
    /// Sequences: pairs of effect and delay, then -1. Negative = only once for all targets, 32768 + effect = at the one who acts.
    /// The lottery shows its words in the language of the player.
    /// </summary>
    public readonly Both<int[]>[] anime_link_tbl =
    [
        Link(-9, 0, 32796, 40, -1),
        Link(-11, 0, 32796, 40, -1),
        Link(-58, 0, 59, 40, -1),
        Link(-60, 0, 59, 40, -1),
        Link(-224, 0, -225, 10, -1),
        Link(-186, 0, -231, 40, -1),
        new([-251, 0, -1], [-257, 0, -1]),
        new([-252, 0, -1], [-258, 0, -1]),
        new([-253, 0, -1], [-259, 0, -1]),
        new([-254, 0, -1], [-260, 0, -1]),
        Link(32899, 0, -1),
        new([-255, 0, -1], [-261, 0, -1]),
        new([-256, 0, -1], [-262, 0, -1]),
    ];

    static Both<int[]> Link(params int[] effects) => new(effects, effects);

    /// <summary>Effect of a normal attack by job, then of the heroes by their place in the team.</summary>
    public readonly short[] buki_effect_no_tbl = new short[JobCount + HeroCount];

    /// <summary>Effect of each hit of a skill with several hits: skill, effect, frames before the number, 1.</summary>
    public readonly short[][] ran_efe_draw_tbl = Rows<short>(4,
        191,  40,  5, 1,  217, 146, 10, 1,  243, 160, 10, 1,  232, 160, 10, 1,  167, 109, 10, 1,  262, 198, 10, 1,
        267, 200, 10, 1,  273, 203, 10, 1,  277, 206, 10, 1,  287, 211, 10, 1,  291, 211, 10, 1,  311, 228, 10, 1,
        315, 222, 10, 1,  321, 237, 10, 1,  323, 160, 10, 1,  324, 160, 10, 1,  327,  41, 10, 1,  330, 163, 10, 1,
        400,  40, 10, 1,  402,  40, 10, 1,  404, 211, 10, 1,  405, 211, 10, 1,  409,  18, 10, 1,  422,  41, 10, 1);

    /// <summary>One more effect after the last hit: skill, effect, frames behind the number, 0. There is none.</summary>
    public readonly short[][] ran_end_efe_draw_tbl = [[999, 230, 15, 0]];

    /// <summary>Frames before the number of each hit: skill, then its hits; or skill, -1, the first hit, and from one to the next.</summary>
    public readonly short[][] ran_dam_draw_wait = Lists<short>(
        117, 10, 20, 30, End,
        123, 10, 20, 30, End,
        127, 10, 15, 20, 25, 30, 35, End,
        159, 10, 20, 30, End,
        177, 10, 20, 30, End,
        181, 10, 15, 20, End,
        187, 10, 15, 20, End,
        189, 5, 10, 15, 20, 25, 30, 35, End,
        191, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60, End,
        201, 10, 20, 30, End,
        215, 10, 20, 30, End,
        217, 10, 20, 30, 40, End,
        243, 10, 20, 30, End,
        232, 10, 20, End,
        262, 10, 20, End,
        267, 10, 20, 30, End,
        273, 10, 15, 20, 25, 30, End,
        277, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, End,
        287, 10, 20, 30, End,
        291, 10, 15, 20, 25, 30, 35, End,
        311, 10, 15, End,
        315, 10, 20, 30, 40, End,
        321, 20, 30, 40, End,
        323, 20, 30, End,
        324, 20, 25, 30, End,
        327, 20, 25, 30, 35, End,
        330, 20, 25, 30, 35, End,
        400, 10, 20, End,
        402, 10, 20, End,
        404, 20, 25, 30, 35, End,
        405, 20, 25, 30, 35, 40, 45, 50, 55, End,
        409, 16, 24, 32, 40, 48, 56, End,
        422, 10, 20, End);
}
