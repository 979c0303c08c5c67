// Ship and balloon: steered like walking, boarded and left with the decide key.
using static Tollmire.SavedGame;

namespace Tollmire.Tests;

public sealed partial class Traveller
{
    void Steer(string[] words)
    {
        foreach (string word in words)
            for (int cells = word.Length > 1 ? int.Parse(word[1..]) : 1; cells > 0; cells--) StepOn("RULD".IndexOf(word[0]));
    }

    /// <summary>Turns to the vehicle or to the shore and decides, until it carries him or he stands on his feet.</summary>
    void ChangeVehicle(Deed deed)
    {
        const int Tries = 5, Moment = 40;
        int ride = app.scr_flg[flg_vehicle], facing = Array.IndexOf(deed.Words, "facing");
        for (int i = 0; i < Tries && app.scr_flg[flg_vehicle] == ride; i++)
        {
            if (facing >= 0) Face("RULD".IndexOf(deed.Words[facing + 1][0]));
            play.Press("enter").Frames(Moment);
            Settle();
        }
        if (app.scr_flg[flg_vehicle] == ride) throw new PlayException("He stays where he is.");
        StandStill();
        StayHere();
    }
}
