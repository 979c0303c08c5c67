// Whether the player accepts the terms. A small file beside the saved games remembers that the consent was withdrawn.
namespace Tollmire.Platform;

public sealed partial class PlatformServices
{
    const string ConsentFile = "consent";
    const byte Withdrawn = 1, Given = 0;

    bool asked;

    /// <summary>True once in each run, when the consent was withdrawn and the terms are to be shown again.</summary>
    public bool AskForConsent()
    {
        if (asked) return false;
        asked = true;
        Span<byte> answer = stackalloc byte[1];
        return host.Saves.Read(ConsentFile, answer) == 1 && answer[0] == Withdrawn;
    }

    public void RememberConsent(bool given) => host.Saves.Write(ConsentFile, [given ? Given : Withdrawn]);
}
