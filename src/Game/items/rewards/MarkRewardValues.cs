/*
 * Holds the crystal amounts for mark effects and works out the gold mark payout.
 */
namespace KelmoroScript.Reward;

/// <summary>The crystals that the effects of marks pay.</summary>
public static class MarkRewardValues
{
    public const int CrystalOnMarkDestroy = 100;
    public const int CrystalPerUnselectedGoldMark = 20;
    public const int CrystalPerBottleShard = 10;

    /// <summary>
    /// Three marks pay 60; a negative count pays 0.
    /// </summary>
    public static int CalculateGoldReward(int unselectedGoldMarkCount) =>
        CrystalPerUnselectedGoldMark * Math.Max(0, unselectedGoldMarkCount);
}
