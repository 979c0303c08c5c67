/*
 * Follows the effect numbers of five battle tables, and the parts of the sequences in
 * anime_link_tbl, and reports those that lead to nothing.
 */
using Tollmire.Battle.View.Effects;

namespace Tollmire.Tests.Data;

/// <summary>Effects of battles: each one that a table names is there.</summary>
sealed partial class References
{
    const int FirstSequence = 5100, AtTheActor = 32768;

    void Effects()
    {
        var effects = new EffectTable(assets);
        for (int skill = 0; skill < data.skill_data_tbl.Length; skill++) Effect(data.skill_data_tbl[skill][11], $"skill_data_tbl[{skill}]");
        foreach (int[] item in data.item_effect_no_tbl) Effect(item[0], "item_effect_no_tbl");
        foreach (short blow in data.btl_mon_atk_efe_dat) Effect(blow, "btl_mon_atk_efe_dat");
        foreach (int blow in data.buki_effect_no_tbl) Effect(blow, "buki_effect_no_tbl");
        foreach (short[] hit in data.ran_efe_draw_tbl) Effect(hit[1], "ran_efe_draw_tbl");
        // A sequence is a row of pairs that begin with an effect, and -1 ends it. A number from
        // 32768 on carries a mark that is taken off first: 32775 stands for effect 7.
        foreach (int[] sequence in data.anime_link_tbl.SelectMany(link => new[] { link.Ja, link.En }))
            for (int part = 0; sequence[part] != -1; part += 2)
                Effect(sequence[part] >= AtTheActor ? sequence[part] - AtTheActor : sequence[part], "anime_link_tbl");

        // -1 is none, below it stands an effect that is shown once for all.
        void Effect(int effect, string place)
        {
            // Sequences count from 5100, so 5103 is entry 3 of anime_link_tbl.
            if (effect >= FirstSequence) That(effect - FirstSequence < data.anime_link_tbl.Length, place, $"there is no sequence {effect}");
            else That(effect == -1 || effects[Math.Abs(effect)] != null, place, $"there is no effect {effect}");
        }
    }
}
