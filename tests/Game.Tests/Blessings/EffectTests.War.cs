/*
 * Rows for the shared theory in EffectTests, mainly on crystals, shop orbs and counters. Most
 * leave out "take", so the blessing is granted first and hears the whole story; "counter" then
 * shows what is left over after the last full round.
 */
namespace Game.Tests.Blessings;

public sealed partial class EffectTests
{
    /// <summary>
    /// A full round pays and the rest is carried on: 16 plays give 50 crystals and leave 1/15.
    /// TacticalDeception starts from 15, so earning 47 makes 62, which is three twenties and 2
    /// over: the attack is 10 + 3 * 5 = 25. Earning 2147483647 on top of 15 goes beyond an int, and
    /// the counter must still read 2. A name after "set" that Situation does not know, such as
    /// crystalAccum, is a parameter of the blessing itself.
    /// </summary>
    public static TheoryData<string, string, string> War => new()
    {
        { nameof(StrategicIngenuity), "16x play", "crystals=50 counter=1/15" },
        { nameof(TacticalAcquisition), "8x gain ThunderPremotion", "crystals=50 counter=1/7" },
        { nameof(VendorContract), "set orbs 0; 3x gain ThunderPremotion; restart; 3x gain ThunderPremotion", "orbs=1 counter=1/5" },
        { nameof(FriendlyMart), "set orbs 2; use 210001; apply 210002", "crystals=30" },
        { nameof(ReuseCycle), "buy 7; buy 3; buy 100", "crystals=26" },
        { nameof(SocialAwareness), "play R1! Y3! B5", "crystals=10" },
        { nameof(ShopEngraving), "set orbs 0; 4x play R1 R2 Y3", "orbs=1 counter=2/10" },
        { nameof(TempVault), "restart; 6x play R1 R2 Y3", "crystals=300 counter=18/20" },
        { nameof(TempVault), "earn 1000; set remainDate 19; 2x play R1 R2 Y3", "crystals=700 counter=20/20 spent=True" },
        { nameof(AbilityBundle), "gain EmberMark; lose EmberMark; lose", "attack=27.5" },
        { nameof(EconomicWarfare), "set orbs 2; use 210001", "crystals=50" },
        { nameof(InfiniteMart), "set orbs 2; roll 0.249; use 210001; roll 0.251; use 210001", "orbs=1" },
        { nameof(FlexibleEconomy), "earn 10; earn 3", "crystals=15" },
        { nameof(SavingsSense), "set markCount 9; play R1 R2 Y3; restart", "value=225 sale=225 counter=2/10" },
        { nameof(StoreDiscount), "gain StoreDiscount; lose", "price=70" },
        { nameof(TacticalDeception), "set crystalAccum 15; earn 47", "attack=25 counter=2/20" },
        { nameof(TacticalDeception), "set crystalAccum 15; earn 875", "attack=230 counter=10/20" },
        { nameof(TacticalDeception), "set crystalAccum 15; earn 2147483647", "counter=2/20" },
        { nameof(TacticalDeception), "gain FlexibleEconomy; earn 40", "attack=20 counter=10/20" },
        { nameof(TacticalDeception), "set crystalAccum 45; restart", "attack=20 counter=5/20" },
        { nameof(DesperateMove), "gain EmberMark", "options=1 crystals=200" },
        { nameof(DesperateMove), "gain DesperateMove; lose", "options=1" },
        { nameof(WarCache), "", "crystals=150" },
        { nameof(BackupStore), "set orbs 0; take", "orbs=3" },
        { nameof(SalesRehearsal), "gain EmberMark; take", "crystals=87" },
    };
}
