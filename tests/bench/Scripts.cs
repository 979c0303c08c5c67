using Tollmire.Tests;

namespace Tollmire.Bench;

/// <summary>How fast event scripts run, and how much of a frame the field's step of its script takes.</summary>
static class Scripts
{
    /// <summary>Counts to 9,000 with two tests in each round, then rests.</summary>
    const string Counting = "FFFC00" + "15FC010000" + "FFFC02" + Round + "00" + "01FC00" + "FFFC010000" + "FFFCC700";
    const string Round = "0FFC010100" + "1900000100FC02" + "0BFC012823FC02";
    const int Rounds = 9000, CommandsOfRound = 3, OpeningMap = 19;

    public static IEnumerable<Figure> Measure()
    {
        using var play = new Play();
        gameSystem game = play.game;
        byte[] bytes = Convert.FromHexString(Counting);
        bytes.CopyTo(game.script.scr_data, 0);
        game.script.scr_init(bytes.Length);
        const int Frames = 50;
        double own = Figure.Shortest(20, () => { for (int i = 0; i < Frames; i++) game.script.scr_go(); });

        int sum = 0, first = game.script.scr_label[2];
        double empty = Figure.Shortest(20, () =>
        {
            for (int i = 0; i < Frames * Rounds; i++)
                foreach (byte b in game.script.scr_data.AsSpan(first, Round.Length / 2)) sum += b;
        });
        GC.KeepAlive(sum);
        const double Millions = CommandsOfRound * Frames * Rounds / 1000.0;
        yield return new("script commands", Millions / own, "as fast as their bytes can be read", Millions / empty, "millions a second", Millions / own > 10);

        // At rest on the opening map, when all story events are over and a flag has changed: who is there now?
        game.app.scr_hensu[SavedGame.hensu_map] = OpeningMap;
        Array.Fill(game.app.scr_flg, (sbyte)1, 230, 170);
        game.script.scr_load(OpeningMap);
        for (int i = 0; i < 100; i++) game.script.scr_go();
        double step = Figure.Shortest(20, () =>
        {
            for (int i = 0; i < 1000; i++)
            {
                game.chars.LookAgain();
                game.script.run_scr_work_clr();
                game.script.scr_go();
            }
        }) / 1000;
        yield return new("a field frame's step of its script", 100 * step / Figure.Frame, "allowed", 1, "% of the frame", step < Figure.Frame / 100);
    }
}
