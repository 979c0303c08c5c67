// A notice may come up while an item or skill is being used. When the player has read it, the menu goes on:
// with the next target as long as there is something left to use, or back at its list.
using Tollmire.Party;

namespace Tollmire.Menu;

public sealed partial class Menus
{
    /// <summary>Bits of <see cref="GameLib.mnuFlg"/>: a list of members is open; something is being used, in three screens.</summary>
    const int MemberList = 0x80000, UsingOrder = 0x10000000, UsingItem = 0x2000, UsingSkill = 0x80;

    /// <summary>Values of <see cref="GameLib.item_use_mode"/>: an item on one member or on all, a skill on one or on all.</summary>
    const int NotUsing = 0, ItemOnOne = 1, ItemOnAll = 2, SkillOnOne = 5, SkillOnAll = 6, ItemOnOneMore = 7;

    public void GoOnAfterNotice()
    {
        const int DeafSteps = 5;
        input.drag_wait[0] = DeafSteps;
        if ((app.mnuFlg & MemberList) != 0)
        {
            app.sftKeyChg2 = app.sftKeyNum2 = Caption.Strongest;
            SetCursorOnTarget(app.player_max, 2);
            return;
        }
        (app.sftKeyChg2, app.sftKeyNum2) = (app.sftKeyNum2, 0);
        if (app.item_use_mode == NotUsing) return;
        bool ordering = (app.mnuFlg & UsingOrder) != 0;
        if (!CanUseAgain()) EndUse();
        if (ordering) app.selOdr = 0;
    }

    /// <summary>True: the use goes on.</summary>
    bool CanUseAgain()
    {
        switch (app.item_use_mode)
        {
            case ItemOnOne or ItemOnOneMore or ItemOnAll:
                if (party.get_have_item_num(app.use_item_num, 0) == 0) return false;
                break;
            case SkillOnOne or SkillOnAll:
                if (!TargetCanAct()) return true;
                if (!CanPay()) return false;
                break;
            default: return false;
        }
        bool onAll = app.item_use_mode is ItemOnAll or SkillOnAll;
        SetCursorOnTarget(onAll ? 2 : app.player_max, onAll ? 0 : 1);
        return !onAll;
    }

    bool TargetCanAct()
    {
        const int Helpless = 0x40400;
        int record = CharacterRecord.At(app.shop_item_list[app.show_chr]);
        return sys.sint_get(app.scr_hensu, record + CharacterRecord.Hp) >= 1 && (app.scr_hensu[record + CharacterRecord.Status] & Helpless) == 0;
    }

    bool CanPay()
    {
        int cost = party.ace_shouhi_sp_get(party.btl_narabi_idx_get(app.use_item_chr), data.Skill(app.use_item_num).MpCost, app.use_item_num);
        return app.scr_hensu[CharacterRecord.At(app.use_item_chr) + CharacterRecord.Mp] >= cost;
    }

    void SetCursorOnTarget(int places, int vector) => SetCursor(app.selUse < places ? app.selUse : 0, places, vector);

    void EndUse()
    {
        app.mnuFlg &= ~(UsingOrder | UsingItem | UsingSkill);
        app.use_item_num = app.use_item_chr = -1;
        app.item_use_mode = 0;
        app.use_item_wait_cnt = 0;
        if (app.have_item_list_max <= 0) app.selSys = 0;
    }
}
