/*
 * Empties the crystal bag and turns it into attack multiplier, 0.01 for each full 20 crystals.
 */
namespace Game;

/// <summary>掏空口袋</summary>
public sealed class DestitutionAmbition : BlessingScript
{
    private const int CrystalsPerStep = 20;
    private const float Step = 0.01f;

    public override string GetDescription() =>
        $"清空所有奇物水晶，攻击倍率永久{Times(1)}。每清空{CrystalsPerStep}奇物水晶，前述加成{FactorChange(Step)}";

    /// <summary>
    /// The price counts as spent: 110 crystals at a price of 100 leave 10, too few for a step.
    /// </summary>
    public override bool IsOfUseFor(int price) => Crystals - price >= CrystalsPerStep;

    public override Task OnApplyEffect()
    {
        // Counted before the bag is emptied. 59 crystals give 2 steps, a bonus of 0.02, and the
        // odd 19 are lost as well.
        int steps = Crystals / CrystalsPerStep;
        Bag.LostCrystal(Crystals);
        if (steps > 0)
            Player.ModifyAttackMultiplier(steps * Step);
        return Task.CompletedTask;
    }
}
