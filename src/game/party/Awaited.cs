/*
 * Gives each PartyModel a public number, zero until something sets it.
 */
namespace Tollmire.Party;

public sealed partial class PartyModel
{
    public int party_soubi_idx_tbl_idx;
    public void init_make_party() => throw new NotImplementedException();
}
