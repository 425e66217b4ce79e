/*
 * Lists situations for the hunter blessings, mostly about consumables: what is held, used up,
 * given back or used by itself on a win. Rows have the same three parts as the other tables, with
 * items written as id*count and separate stacks divided by commas. "roll" fixes the outcome of
 * chance, so paired rows sit just below and just above a threshold.
 */
namespace Game.Tests.Blessings;

public sealed partial class EffectTests
{
    /// <summary>
    /// EffectSupply returns the item at a roll of 0.249 but not at 0.251, which places its chance
    /// between them; a changed chance needs both rows moved. AmmoBlast counts in threes: seven uses
    /// give two rounds and 1/3, and 1.15 * 1.15 appears as 1.323. At a roll of 0.059 its first
    /// round ends it, so three more uses after a restart add nothing. DoubleConsume uses 220002 at
    /// 11 hit points, leaving 1, but not at 10, where its price would kill.
    /// </summary>
    public static TheoryData<string, string, string> Hunter => new()
    {
        { nameof(AmmoOptimize), "2x apply 210002", "attack=40" },
        { nameof(EffectSupply), "hold 210002; roll 0.249; use 210002", "held=210002*1" },
        { nameof(EffectSupply), "hold 210002; roll 0.251; use 210002", "held=" },
        { nameof(HuntPreparation), "set health 1; hold 210002; apply 210002; 3x use 210002", "held=210002*1 counter=0/3 spent=True" },
        { nameof(HuntPreparation), "set health 1; hold 210002; 4x use 210002", "held=" },
        { nameof(HuntPreparation), "set orbs 3; spend 2", "orbs=3 counter=2/3" },
        { nameof(DogHunt), "set orbs 0; roll 0.149; play; roll 0.151; play", "orbs=1" },
        { nameof(BlackTrade), "", "wares=5" },
        { nameof(HunterDirect), "heal 1; 2x hurt 10", "health=39 counter=0/1" },
        { nameof(HunterDirect), "hurt 3; 2x apply 210001; hurt 7; hurt 7", "health=42" },
        { nameof(ExtraBackPack), "gain CrazyHunt", "bag=4" },
        { nameof(WildSurvive), "roll 0.329; heal 1; hurt 1; hurt 1; roll 0.331; hurt 1", "held=210002*1" },
        { nameof(DoubleConsume), "set attack 11; play", "damage=19" },
        { nameof(DoubleConsume), "hold 210002; win", "used=210002*1" },
        { nameof(DoubleConsume), "hold 210002; hold 230002; win", "used=210002*1" },
        { nameof(DoubleConsume), "set health 100; hold 210002; win", "used= held=210002*1" },
        { nameof(DoubleConsume), "set health 100; gain AmmoOptimize; hold 210002; win", "used=210002*1" },
        { nameof(DoubleConsume), "set health 10; hold 220002; win", "used= health=10" },
        { nameof(DoubleConsume), "set health 11; hold 220002; win", "used=220002*1 health=1" },
        { nameof(CrazyHunt), "roll 0.301; apply 210002", "held= bag=2" },
        { nameof(CrazyHunt), "roll 0.299; apply 210002", "held=210002*1" },
        { nameof(CrazyHunt), "hold 210002; roll 0.299; use 210002", "held=210002*1 bag=2" },
        { nameof(CrazyHunt), "hold 210003; roll 0.299; use 210003", "held=210003*2" },
        { nameof(CrazyHunt), "hold 210003; roll 0.301; use 210003; roll 0.299; use 210003", "held=210003*1" },
        { nameof(CrazyHunt), "gain ExtraBackPack; hold 230015; roll 0.299; 6x use 230015; roll 0.301; use 230015", "held=230015*4" },
        { nameof(EmergencyService), "apply 210001", "health=55 maxHealth=104" },
        { nameof(AmmoBlast), "roll 0.061; 7x apply 210001", "multiplier=1.323 counter=1/3 spent=False" },
        { nameof(AmmoBlast), "roll 0.059; 3x apply 210001; restart; 3x apply 210001", "multiplier=1.15 spent=True" },
        { nameof(GoodOnTwo), "set orbs 0; roll 0.249; play R1! Y3 R2!; roll 0.251; play Y3", "orbs=2" },
        { nameof(GoodOnTwo), "set orbs 0; 2x hold 210002; roll 0.249; play R2", "orbs=0 held=210002*1,210002*1" },
        { nameof(PortableWeapon), "", "held=210022*1 attack=40" },
        { nameof(PortableWeapon), "2x hold 210002; take", "held=210002*1,210002*1 crystals=160" },
        { nameof(SupplyOnEmergency), "set orbs 0; take", "orbs=1 items=2" },
        { nameof(SupplyOnEmergency), "set orbs 0; 2x hold 210002; take", "orbs=1 held=210002*1,210002*1" },
        { nameof(RecycleAmmo), "", "used=210016*1" },
        { nameof(HunterService), "4x apply 210002; take", "attack=30" },
    };
}
