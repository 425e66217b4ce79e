/*
 * Checks that a spline spreads its knots evenly over 0 to 1 without overshooting between level
 * ones.
 */
namespace Engine.Tests.Motion;

public sealed class PathTests
{
    [Fact]
    public void A_path_passes_its_knots_at_even_steps_and_stays_level_between_level_ones()
    {
        var path = new Spline(new(4.75f, -9.7f), new(4.3f, -7.75f), new(0, -7.75f), new(-4.3f, -7.75f), new(-5.7f, -7.75f));
        Assert.Equal(new Vector2(0, -7.75f), path.At(0.5f));
        for (float t = 0.25f; t <= 1; t += 0.05f)
            Assert.Equal(-7.75f, path.At(t).Y, 1e-4f);
        // From the middle knot on the path is a straight 5.7 units.
        Assert.Equal(path.Length, path.LengthTo(0.5f) + 5.7f, 0.05f);
        // The fourth of five knots lies at 3/4.
        Assert.Equal(0.75f, path.Nearest(new Vector2(-4.3f, -7)), 0.01f);
    }
}
