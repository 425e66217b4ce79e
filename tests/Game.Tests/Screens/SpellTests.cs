/*
 * Checks how the colours of marks become the name, icon and trail of a spell. One test passes the
 * counts of each colour directly, the other passes MistNumber marks and lets the resolver do the
 * counting.
 */
namespace Game.Tests.Screens;

public sealed class SpellTests
{
    /// <summary>
    /// One colour alone is graded by its count, and 4 yellow still give the third grade. With mixed
    /// colours only the set of colours matters: 2 red and 1 blue give the plain steam spell.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, "攻击", "SpellIcon_Default", 7)]
    [InlineData(1, 0, 0, "御火术", "SpellIcon_Fire_1", 0)]
    [InlineData(0, 2, 0, "御水术*二重", "SpellIcon_Water_2", 1)]
    [InlineData(0, 0, 4, "御雷术*三重", "SpellIcon_Thunder_3", 2)]
    [InlineData(1, 1, 1, "三元术", "SpellIcon_TriElement", 3)]
    [InlineData(2, 1, 0, "蒸汽术", "SpellIcon_Steam", 4)]
    [InlineData(1, 0, 1, "雷火术", "SpellIcon_ThunderFire", 5)]
    [InlineData(0, 1, 2, "雷雨术", "SpellIcon_ThunderRain", 6)]
    public void The_colours_name_the_spell(int red, int blue, int yellow, string name, string icon, int trail)
    {
        SpellVisualState spell = SpellVisualResolver.ResolveComposition(namingUnlocked: true, red, blue, yellow, hasHidden: false);
        Assert.Equal((name, icon, trail), (spell.DisplayName, spell.IconAddress, spell.TrailColorIndex));
    }

    [Fact]
    public void Only_marks_that_destroy_themselves_count_and_a_hidden_one_gives_nothing_away()
    {
        using var game = new TestGame();
        MistNumber[] marks = [Mark(ColorType.Red, boom: true), Mark(ColorType.Blue, boom: false)];
        marks[1].isVisible = false;
        // The blue mark does not destroy itself, so it neither adds its colour nor hides the name.
        Assert.Equal("御火术", SpellVisualResolver.Resolve(true, marks).DisplayName);
        Assert.Equal("攻击", SpellVisualResolver.Resolve(false, marks).DisplayName);

        // Now the invisible mark counts, and it masks the name although the red one is still
        // visible.
        marks[1].boom = true;
        Assert.True(SpellVisualResolver.Resolve(true, marks) is { DisplayName: "???攻击", IsHidden: true, UsesElementProjectiles: false });

        static MistNumber Mark(ColorType color, bool boom) =>
            new SceneObject("Mark").Add<MistNumber>(mark =>
            {
                mark.colorType = color;
                mark.boom = boom;
            });
    }
}
