// The button that heals everybody: it asks first, and tells what came of it. And what a lost fight has done to everybody.
using Tollmire.Menu;

namespace Tollmire.Field.Hero;

public sealed partial class FieldHero
{
    /// <summary>The question or the answer to it, over the field.</summary>
    readonly Question healing;

    const int Asked = 1, Told = 2;

    static readonly Text[] outcomes =
    [
        new("ＨＰを回復しました。", "HP restored!"),
        new("全員のＨＰはすでに最大値です！", "The party's HP is already full!"),
        new("回復魔法スキルを使用できるキャラがいません！", "There is no one with HP restoring magic skills in the party!"),
    ];

    /// <summary>For whoever has fled from a lost fight: the mark in the menu says little to somebody who sees it for the first time.</summary>
    static readonly Text[] exhausted =
    [
        new("全員がすいじゃくです。ＨＰの上限が半分になります。", "Everybody is idle (exhausted): HP fills only halfway."),
        new("宿屋で休めば、もとに戻ります。", "A night at an inn helps."),
    ];

    public void TellExhaustion()
    {
        healing.Ask(new Prompt(exhausted, []) { Top = 138 });
        heal_auto_pha = Told;
    }

    void AskToHeal()
    {
        const int RestoreHp = 1;
        snd.Play(sound_id_decide);
        healing.Ask(new Prompt(data, RestoreHp) { Top = 138 });
        heal_auto_pha = Asked;
    }

    /// <summary>True while it has the player's attention.</summary>
    bool Heal()
    {
        const int StandsFor = 5;
        if (heal_auto_pha == 0) return false;
        input.SoftKeys(Caption.Return);
        bool back = input.Pressed(_KEY_DIR_SOFT1);
        if (!back && !healing.Step()) return true;
        if (back) snd.Play(sound_id_cancel);
        if (!back && heal_auto_pha == Asked && healing.Answer == 0)
        {
            // Whoever ran out of strength on the way has healed all the same.
            int outcome = party.hp_auto_heal();
            healing.Ask(new Prompt([outcomes[outcome < outcomes.Length ? outcome : 0]], []) { Top = 138 });
            heal_auto_pha = Told;
            return true;
        }
        healing.Back();
        heal_auto_pha = 0;
        tap.Rest(StandsFor);
        return true;
    }

    public void DrawHealing() => healing.Draw();
}
