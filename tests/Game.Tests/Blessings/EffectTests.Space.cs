/*
 * Rows for the shared theory in EffectTests: a blessing, a story of steps, and the numbers that
 * must come of it. The rows are told apart mostly by where "take" stands, since steps before it
 * prepare what the blessing finds when it is granted.
 */
namespace Game.Tests.Blessings;

public sealed partial class EffectTests
{
    /// <summary>
    /// A story without "take" grants the blessing first, so an empty story shows the bare grant.
    /// LatticeReplicate adds 120 to 120 crystals but only 500 to 800. VoidPower draws on either
    /// side of one half, 0.499 and 0.501, to pin where its outcome turns.
    /// </summary>
    public static TheoryData<string, string, string> Space => new()
    {
        { nameof(DimensionForge), "", "held=210021*1 multiplier=1.5" },
        { nameof(DimensionForge), "2x hold 210002; take", "held=210002*1,210002*1 multiplier=1 crystals=160" },
        { nameof(KarmaCycle), "", "crystals=350" },
        { nameof(KarmaCycle), "gain WarCache; restart; take; gain KarmaCycle", "crystals=450 prayers=5" },
        { nameof(LatticeReplicate), "set crystals 120; take", "crystals=240" },
        { nameof(LatticeReplicate), "set crystals 800; take", "crystals=1300" },
        { nameof(MassEnergy), "2x gain EmberMark; take", "crystals=350" },
        { nameof(MassEnergy), "5x gain EmberMark; take", "crystals=750" },
        { nameof(TwinDimension), "", "used=210030*1" },
        { nameof(VoidSpring), "restart", "held=210002*3:NeverUseOut" },
        { nameof(VoidSpring), "2x hold 210003; take", "held=210003*2,210003*2 crystals=35" },
        { nameof(FlowFull), "gain EmberMark; take", "tags=FlowFlush attack=310" },
        { nameof(PowerCopy), "gain EmberMark; take", "tags=GreatPower multiplier=1.5" },
        { nameof(GoldCollapse), "gain EmberMark; take; earn 100", "crystals=110" },
        { nameof(VoidPower), "gain EmberMark; roll 0.499; take", "slots=6 crystals=0" },
        { nameof(VoidPower), "gain EmberMark; roll 0.501; take", "slots=5 crystals=200" },
        { nameof(VoidPower), "roll 0.1; take", "slots=5 crystals=200" },
    };
}
