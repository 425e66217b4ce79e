/*
 * Turns a count of iron marks into one damage factor.
 */
namespace Game;

public static class NumberTypeSettlementRules
{
    public const float IronMultiplierPerMark = 1.25f;

    /// <summary>
    /// The marks compound: two give 1.5625. None, or a negative count, gives 1.
    /// </summary>
    public static float CalculateIronMultiplier(int ironCount) => MathF.Pow(IronMultiplierPerMark, Math.Max(0, ironCount));
}
