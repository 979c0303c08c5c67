// The balance of Tollmire Points, 0 to 99,999. It belongs to the player and not to a saved game, so it has
// a record of its own, which is written with every change.
using Tollmire.App;

namespace Tollmire.Shop;

public sealed partial class Shops
{
    public const int MostPoints = 99999;

    /// <summary>Points that something outside a step has asked for; the next step adds them.</summary>
    int kakin_point_add_req;

    /// <summary>Reads the stored balance. A file that holds anything else changes nothing, and is not changed.</summary>
    public void kakin_dat_read()
    {
        Owed = 0; // the game that has the goods was left without a save
        // Points that could not be written are newer than the file.
        if (sys.WriteFailed(AppFrame.PointsRecord) && sys.SavePoints() < 0) return;
        var stored = new short[app.kakin_hensu.Length];
        if (sys.ReadOrLeave(AppFrame.PointsRecord, 2 * stored.Length) is not { } bytes) return;
        sys.data_move_byte2short(stored, bytes, 0, 0, stored.Length);
        if (sys.sint_get(stored, 0) is < 0 or > MostPoints)
        {
            sys.LeaveAlone(AppFrame.PointsRecord);
            return;
        }
        Array.Copy(stored, app.kakin_hensu, stored.Length);
        SettleNote();
    }

    public int kakin_dat_get() => sys.sint_get(app.kakin_hensu, 0);

    /// <summary>How many points would be left.</summary>
    public int kakin_dat_cmp(int chk) => kakin_dat_get() - chk;

    /// <summary>Forgets what the player has until his record is read.</summary>
    public void kakin_dat_init() => Array.Clear(app.kakin_hensu);

    public void kakin_dat_set(int num, int save_flg)
    {
        sys.sint_set(app.kakin_hensu, 0, num);
        if (save_flg != 0) sys.SavePoints();
    }

    public void kakin_dat_add(int num, int save_flg) => kakin_dat_set((int)Math.Min((long)kakin_dat_get() + num, MostPoints), save_flg);

    /// <summary>Makes it so many points, or, without the flag, so many more. There is no way to none.</summary>
    public void kakin_point_set(int setPoint, int set_flg)
    {
        if (setPoint > 0) kakin_point_add(set_flg != 0 ? setPoint - kakin_dat_get() : setPoint, 0);
    }

    /// <summary>Adds points now, or with the next step when <paramref name="req"/> is not 0; a later request replaces an earlier one.</summary>
    public void kakin_point_add(int addPoint, int req)
    {
        if (req != 0) kakin_point_add_req = addPoint;
        else kakin_dat_add(addPoint, 1);
    }

    /// <summary>Each step: adds what was asked for with the one before.</summary>
    public void kakin_point_add_ctrl()
    {
        if (kakin_point_add_req == 0) return;
        kakin_point_add(kakin_point_add_req, 0);
        kakin_point_add_req = 0;
    }

    /// <summary>Points spent in a battle that was left for the title are owed until now.</summary>
    public void SettleBattlePoints()
    {
        if (fight.btl_shouhi_agp_num == 0) return;
        sys.sint_add(app.kakin_hensu, 0, fight.btl_shouhi_agp_num);
        sys.SavePoints();
        fight.btl_shouhi_agp_num = 0;
    }
}
