/*
 * Runs its tests while the current culture writes 0,5, with a game and without one. xUnit builds a
 * new instance for each test, so the constructor sets the culture and Dispose puts back the one
 * that the field initializer read before it.
 */
using System.Globalization;

namespace Game.Tests.Core;

/// <summary>On a machine that writes 0,5 the game still reads and writes 0.5.</summary>
public sealed class DecimalCommaTests : IDisposable
{
    private readonly CultureInfo before = CultureInfo.CurrentCulture;

    public DecimalCommaTests()
    {
        var comma = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        comma.NumberFormat.NumberDecimalSeparator = ",";
        comma.NumberFormat.NumberGroupSeparator = ".";
        CultureInfo.CurrentCulture = comma;
        // Proves that the switch took effect, as otherwise the tests would show nothing on a
        // machine with a decimal point.
        Assert.Equal("0,5", $"{0.5}");
    }

    public void Dispose() => CultureInfo.CurrentCulture = before;

    // The build reads them without a game.
    [Fact]
    public void Recipes_of_sounds_are_read() =>
        Assert.Empty(SoundBook.Read(ContentFiles.Text("sounds.json"), ContentFiles.Text("music.json")).Faults);

    [Fact]
    public void A_game_keeps_its_point_also_in_its_background()
    {
        using var game = new TestGame();
        Task<string> elsewhere = Background.Run(() => $"{0.5}");
        game.Await(elsewhere);

        Assert.Equal("0.5 0.5", $"{0.5} {elsewhere.Result}");
    }
}
