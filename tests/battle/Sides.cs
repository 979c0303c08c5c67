using System.Globalization;

namespace Tollmire.Tests.Battle;

/// <summary>Who stands where in a battle, as a text that people read and tests compare.</summary>
static class Sides
{
    /// <summary>Lets a battle be set up and stops before its first frame.</summary>
    public static Play ToSides(this Play play) => play.Until(() => play.Phase == game_phase_battle);

    /// <summary>
    /// A line for each fighter: place, name, its point on the 720 x 480 screen, HP/MP, then strength, defense, mind, magic defense and agility.
    /// Before it stands who was surprised.
    /// </summary>
    public static string Lines(this Play play)
    {
        var (app, fight) = (play.app, play.app.fight);
        var lines = new List<string>();
        if (fight.log.btl_msg_log_tbl != "") lines.Add(fight.log.btl_msg_log_tbl);
        for (int idx = 0; idx < fight.btl_chr_max; idx++)
        {
            Fighter f = app.btl_chr[idx];
            string name = fight.IsEnemy(idx) ? play.game.flow.NameOf(idx) : play.game.party.ply_name_tbl[play.game.party.CharacterOf(idx)];
            var feet = play.game.view.HomeOf(idx);
            (int x, int y) = ((int)MathF.Round(360 + 80 * (-5.2f - feet.X)), (int)MathF.Round(240 - 80 * (feet.Y - 0.4f)));
            lines.Add(string.Create(CultureInfo.InvariantCulture,
                $"{f.area,2} {name,-20} {x,3},{y,3}  {f.hp}/{f.sp}  {f.str} {f.def} {f.mnd} {f.mdef} {f.agl}{(f.vector ? "  looks away" : "")}"));
        }
        return string.Join('\n', lines);
    }
}
