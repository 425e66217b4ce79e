namespace Game.Tests.Blessings;

/// <summary>Each row is a blessing, a <see cref="Situation"/> and the numbers that must come of it.</summary>
public sealed partial class EffectTests
{
    [Theory]
    [MemberData(nameof(Thunder))]
    [MemberData(nameof(Fire))]
    [MemberData(nameof(Nourish))]
    [MemberData(nameof(Hunter))]
    [MemberData(nameof(Space))]
    [MemberData(nameof(War))]
    [MemberData(nameof(Chaos))]
    [MemberData(nameof(Together))]
    public void A_blessing_does_what_its_card_says(string blessing, string story, string expected)
    {
        using var situation = new Situation(blessing, story);
        Assert.Equal(expected, situation.Read(expected));
    }

    [Fact]
    public void Every_blessing_has_a_row()
    {
        IEnumerable<int> tried = new[] { Thunder, Fire, Nourish, Hunter, Space, War, Chaos }
            .SelectMany(table => table.Select(row => BlessingDefinitions.OidOf((string)row[0])));
        Assert.Empty(BlessingDefinitions.Oids.Except(tried));
    }
}
