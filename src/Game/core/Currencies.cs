namespace Game;

/// <summary>The item ids of the game's money.</summary>
public static class Currencies
{
    /// <summary>Spent during a run, and gone at its end.</summary>
    public const int CrystalOid = 300018;

    /// <summary>Pays for recipes and goods in town.</summary>
    public const int GoldOid = 300019;

    /// <summary>Pays for gear.</summary>
    public const int SecretGemOid = 300020;

    /// <summary>Pays for bottles and spirits.</summary>
    public const int OpenGemOid = 300021;

    /// <summary>Pays for the spirits' levels.</summary>
    public const int SpiritDustOid = 300028;
}
