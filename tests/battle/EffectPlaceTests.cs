/*
 * The table of places is held against what the rules really do. One test sees that the table knows
 * each effect exactly once, the other tries each pairing in a SkillScene for one form of skill at
 * a time.
 */
using Tollmire.Content.Tables;

namespace Tollmire.Tests.Battle;

/// <summary>The build lets an effect stand only where it does something. Here each of them is used in each of these places.</summary>
public sealed class EffectPlaceTests : IDisposable
{
    readonly SkillScene scene = new();
    public void Dispose() => scene.Dispose();

    /// <summary>
    /// Both sides are sorted and compared one by one, so a new effect without a place fails, and so
    /// does one listed twice.
    /// </summary>
    [Fact]
    public void Every_effect_has_its_places() =>
        Assert.Equal(Enum.GetValues<SkillEffect>().Where(effect => effect != SkillEffect.None).Order(),
            EffectPlaces.All.SelectMany(places => places.Effects).Order());

    /// <summary>Passive skills do theirs in the menu.</summary>
    public static TheoryData<SkillForm> Forms => [.. Enum.GetValues<SkillForm>().Where(form => int.IsPow2((int)form) && form != SkillForm.Passive)];

    [Theory, MemberData(nameof(Forms))]
    public void An_effect_does_something_wherever_it_may_stand(SkillForm form)
    {
        // First and Second are sets of forms, tested bit by bit. Failures are collected rather
        // than asserted at once, so that one run names every effect that does nothing. Remark is
        // left out.
        string[] idle =
        [
            .. from places in EffectPlaces.All
               from first in (bool[])[true, false]
               where ((first ? places.First : places.Second) & form) != 0
               from ofMonster in (bool[])[false, true]
               where ofMonster ? places.ForMonsters : places.ForParty
               from effect in places.Effects
               where effect != EffectPlaces.Remark && !scene.Matters(form, effect, places.Beside, first, ofMonster)
               select $"{effect} as the {(first ? "first" : "second")} effect of {(ofMonster ? "a monster" : "a member")}",
        ];
        Assert.True(idle.Length == 0, $"{form}:\n{string.Join('\n', idle)}");
    }
}
