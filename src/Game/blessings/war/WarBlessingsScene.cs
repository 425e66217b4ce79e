/*
 * Brings several counters close to their thresholds, plays one attack, and checks that debt,
 * crystals, power and orb all follow from it.
 */
namespace Game;

/// <summary>Crystals bring more crystals and attack; the loan is called in.</summary>
public sealed class WarBlessingsScene : GodScene
{
    protected override void Build()
    {
        FightWith(nameof(TempVault), nameof(SocialAwareness), nameof(FlexibleEconomy), nameof(ShopEngraving));
        Step("gain the legend", () => RogueManager.Instance.AddRogueBuff(Fresh(nameof(TacticalDeception))));
        Step("many marks later", () =>
        {
            EffectOf(nameof(TempVault)).SetParam("remainDate", 19);
            EffectOf(nameof(ShopEngraving)).SetParam("counter", 9);
            // The 12 crystals of this attack lift 15 to 27, past the 20 that one bonus costs.
            EffectOf(nameof(TacticalDeception)).SetParam("crystalAccum", 15);
        });
        Slot(1, 2);
        Overload(0, 1);
        EndTurn();
        Hear("奇物水晶-600", "called in");
        Hear("奇物水晶+2");
        Hear("+5");
        Hear("奇物水晶+10", "paid");
        Hear("命运变换球+1", "orb");
        AwaitTurn();
        // Two overloaded elements pay 10 and a quarter of that, cut to 2, comes on top; nothing of
        // the loan remains.
        Check("only the new crystals are left", () => Run.CrystalCount == 12);
    }
}
