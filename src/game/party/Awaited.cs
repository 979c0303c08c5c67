namespace Tollmire.Party;

public sealed partial class PartyModel
{
    public int item_chk(int num, int flg) => throw new NotImplementedException();
    public int get_have_item_num(int item_no, int flg) => throw new NotImplementedException();
    public void Update_Counter(int idx, int data) => throw new NotImplementedException();
    public int party_soubi_idx_tbl_idx;
    public void have_item_list_init() => throw new NotImplementedException();
    public void init_make_party() => throw new NotImplementedException();
    public void trophy_data_chk(int idx) => throw new NotImplementedException();
}
