namespace Tollmire.Party;

public sealed partial class PartyModel
{
    public int item_chk(int num, int flg) => throw new NotImplementedException();
    public int get_have_item_num(int item_no, int flg) => throw new NotImplementedException();
    public void Update_Counter(int idx, int data) => throw new NotImplementedException();
}
