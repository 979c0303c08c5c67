namespace Tollmire.Tests.Data;

/// <summary>Effects of battles: effects.txt describes each one that a table names, with strips and sounds that are there.</summary>
sealed partial class References
{
    /// <summary>The one family of files that tables name and nobody builds yet. The battles bring it; then this line goes.</summary>
    public const string StillToCome = "skill_data_tbl: effects are described, but none is built yet";

    const int FirstSequence = 5100, AtTheActor = 32768;

    void Effects(string text)
    {
        var described = new HashSet<int>();
        foreach (string line in text[text.IndexOf("[effects]")..].Split('\n'))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is [] or ["[effects]"] or ["#", ..] or ["flash" or "shake", ..]) continue;
            if (words[0] == "effect") That(described.Add(int.Parse(words[1])), "effects.txt", $"effect {words[1]} stands here twice");
            else File(words[0] == "sound" ? $"fx_{words[2]}.ogg" : words[0] + ".png", "effects.txt");
        }

        for (int skill = 0; skill < data.skill_data_tbl.Length; skill++) Effect(data.skill_data_tbl[skill][11], $"skill_data_tbl[{skill}]");
        foreach (int[] item in data.item_effect_no_tbl) Effect(item[0], "item_effect_no_tbl");
        for (int model = 0; model < data.btl_mon_atk_efe_dat.Length; model += 2) Effect(data.btl_mon_atk_efe_dat[model], "btl_mon_atk_efe_dat");
        foreach (int blow in data.buki_effect_no_tbl) Effect(blow, "buki_effect_no_tbl");
        foreach (short[] hit in data.ran_efe_draw_tbl) Effect(hit[1], "ran_efe_draw_tbl");
        foreach (int[] sequence in data.anime_link_tbl.SelectMany(link => new[] { link.Ja, link.En }))
            for (int part = 0; sequence[part] != -1; part += 2) Effect(sequence[part] >= AtTheActor ? sequence[part] - AtTheActor : sequence[part], "anime_link_tbl");

        if (!assets.Has("ef000.effect")) problems.Add(StillToCome);

        // -1 is none, below it stands an effect that is shown once for all.
        void Effect(int effect, string place)
        {
            if (effect >= FirstSequence) That(effect - FirstSequence < data.anime_link_tbl.Length, place, $"there is no sequence {effect}");
            else That(effect == -1 || described.Contains(Math.Abs(effect)), place, $"effects.txt does not know effect {effect}");
        }
    }
}
