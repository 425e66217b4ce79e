namespace Game;

/// <summary>
/// What a gain or a payment leaves of the player's energy, and what could not be paid. Preview and payment both ask here.
/// </summary>
public readonly record struct EnergyChange(int Left, int Missing)
{
    /// <summary>A gain is cut at the maximum; a payment stops at nothing.</summary>
    public static EnergyChange Of(int held, int change, int most = int.MaxValue)
    {
        long sum = (long)Math.Max(0, held) + change;
        return new EnergyChange((int)Math.Clamp(sum, 0, Math.Max(0, most)), (int)Math.Max(0, -sum));
    }
}
