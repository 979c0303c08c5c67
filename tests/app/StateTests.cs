/*
 * Compares the sorted names of GameLib's public fields with a fixed list, so adding or removing
 * one fails.
 */
namespace Tollmire.Tests.App;

public class StateTests
{
    [Fact]
    public void What_a_single_room_writes_stands_in_its_own_state() => Assert.Equal(
        ["any_buff", "btl_chr", "btl_emy", "fight", "gchr", "kakin_hensu", "scr_flg", "scr_hensu", "sys_save", "turn"],
        typeof(GameLib).GetMembers().OfType<System.Reflection.FieldInfo>().Select(field => field.Name).Order(StringComparer.Ordinal));
}
