/*
 * Lists situations for the chaos blessings as data: the blessing's class name, the steps to play,
 * and the values expected afterwards. Steps are separated by semicolons and may carry a repeat
 * count such as 2x; expectations are name=value pairs separated by spaces. Because the names come
 * from nameof, renaming a class keeps its rows valid.
 */
namespace Game.Tests.Blessings;

public sealed partial class EffectTests
{
    /// <summary>
    /// An empty script checks what the blessing does by itself. Where "take" appears, the steps
    /// before it happen before the blessing is gained: CHaosCost alone gives 4 options, but only 2
    /// when two DesperateMove came first, and 3 again once all are lost. Rows often come in pairs
    /// that differ in one condition. RabbleMind turns three different colours into a multiplier of
    /// 1.2 and takes 100 of the 150 crystals, while two reds and a blue leave it at 1.
    /// </summary>
    public static TheoryData<string, string, string> Chaos => new()
    {
        { nameof(ChaosReclaim), "skip", "crystals=100" },
        { nameof(CostFortune), "roll 0.99; play R1 Y3 R2; play Y3 B5", "attack=11 crystals=10" },
        { nameof(CHaosCost), "", "options=4 slots=4" },
        { nameof(CHaosCost), "2x gain DesperateMove; take", "options=2" },
        { nameof(CHaosCost), "2x gain DesperateMove; take; lose DesperateMove; lose; lose DesperateMove", "options=3" },
        { nameof(DeclutterFlow), "gain EmberMark; lose EmberMark; gain WarCache; lose", "attack=45" },
        { nameof(ImbalanceState), "2x play R1 R2; play Y3; set attack 101; play", "damage=112" },
        { nameof(BreakStrike), "play R1", "damage=33 slots=4" },
        { nameof(CraveBet), "earn 250; gain EmberMark", "gods=FIRE,FIRE,CHAOS crystals=50" },
        { nameof(CraveBet), "earn 250; gain LumiPyreReso", "blessings=2 crystals=250" },
        { nameof(CraveBet), "gain ThunderPremotion", "prayers=2" },
        { nameof(ImbalanceBalance), "gain ThunderBase; gain WildSurvive; play", "damage=190" },
        { nameof(ImbalanceBalance), "gain WildSurvive; gain DogHunt; gain ChaosProliferation; play", "damage=140" },
        { nameof(HyperInflation), "play R1 R2 Y3; restart", "value=205 sale=205" },
        { nameof(HyperInflation), "gain EmberMark; set __valueBonus 480; 2x play R1 R2 Y3", "value=195" },
        { nameof(ChaosProliferation), "2x skip; play", "damage=30 slots=2" },
        { nameof(ChaosEnd), "hand B1:Heal B2:Heal B3; set attack 95; play B1 B2 B3", "damage=117" },
        { nameof(OblivionManifesto), "hand R1:Burn Y2:Electro; play", "damage=40 deck=R1,Y2" },
        { nameof(RabbleMind), "earn 150; play R1! Y3! B5!", "multiplier=1.2 crystals=50" },
        { nameof(RabbleMind), "play R1! R2! B5!", "multiplier=1" },
        { nameof(MirrowImage), "gain LumiPyreReso; gain EmberMark; take; play", "damage=40 crystals=0" },
        { nameof(MirrowImage), "gain LumiPyreReso; take", "blessings=1 crystals=100" },
        { nameof(DestitutionAmbition), "earn 119; take", "multiplier=1.05 crystals=0" },
        { nameof(ChaosPack), "", "rarities=Rare,Rare" },
        { nameof(AbyssBox), "", "rarities=Epic" },
        { nameof(FinalEnd), "gain EmberMark; gain LumiPyreReso; take", "rarities=Legendary crystals=875" },
        { nameof(CollapseLeap), "", "rarities=Legendary" },
        {
            nameof(AnnihilationRebirth), "gain ThunderAdd; gain SproutSurge; gain LumiPyreReso; take",
            "rarities=Rare,Epic,Legendary gods=THUNDER,FIRE,NOURISH"
        },
        { nameof(TyrantRule), "gain ThunderAdd; gain EmberMark; gain LumiPyreReso; take", "blessings=2 attack=310 multiplier=1.5" },
        { nameof(SacriRite), "gain LumiPyreReso; take", "blessings=0 attack=210" },
        { nameof(SacriRite), "", "attack=210" },
    };
}
