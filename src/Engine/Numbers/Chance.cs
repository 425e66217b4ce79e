namespace Engine;

/// <summary>
/// The game's shared random sources. Views never draw from the rules' one, so a seed gives the same fight with
/// and without pictures.
/// </summary>
public static class Chance
{
    private static readonly GameLocal<RandomSource> rules =
        new(() => new RandomSource(App.Current.Options.Seed ?? (ulong)DateTime.UtcNow.Ticks));
    private static readonly GameLocal<RandomSource> looks = new(() => new RandomSource(7));

    /// <summary>For everything that decides play.</summary>
    public static RandomSource Rules => rules.Value;

    /// <summary>For pictures, sounds and decorations.</summary>
    public static RandomSource Looks => looks.Value;
}
