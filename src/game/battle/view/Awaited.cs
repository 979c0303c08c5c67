namespace Tollmire.Battle.View;

public sealed partial class BattleView
{
    public void efe_set(int kind, int time, int spd, int next_bg, int key_wait) => throw new NotImplementedException();
    public bool disp_efe_ctrl() => throw new NotImplementedException();
    public void efe_wait_set(int pha) => throw new NotImplementedException();
}
