/*
 * Plays a turn that sets off the damage cut, then a potion that feeds the item blessings, and last
 * a prayer whose gifts go into the enlarged bag.
 */
namespace Game;

/// <summary>A potion is drunk for free and feeds the others; a parcel bursts into the larger bag.</summary>
public sealed class HunterBlessingsScene : GodScene
{
    private static DungeonInventorySlot Potion =>
        DungeonInventoryPanel.Instance!.Slots.Find(slot => slot.LinkedItem?.oId == GiftOids.HealPotion)!;

    protected override void Build()
    {
        FightWith(nameof(HunterDirect), nameof(AmmoOptimize), nameof(HuntPreparation), nameof(ExtraBackPack));
        // The hit in this turn spends the charge HunterDirect starts with; otherwise the potion
        // would not make it announce "就绪".
        EndTurn();
        Hear("受到伤害减免75%", "dodged");
        AwaitTurn();
        Step("find a potion", () => DungeonInventoryManager.Instance.ObtainItemByOid(GiftOids.HealPotion, 1));
        Step("tap it", () => Tap(Potion.slideRoot));
        Step("drink it", () => Tap(Potion.useButton));
        Hear("就绪");
        Hear("+15");
        Hear("免消耗", "free");
        Pray(nameof(SupplyOnEmergency));
        // The potion is still there because HuntPreparation refunded it, and the prayer adds the
        // other two.
        Check("the bag holds the orb, the potion and the parcel", () => Run.DungeonInventoryConsumables.Count == 3);
        Pause(0.5f);
        Picture("supplied");
    }
}
