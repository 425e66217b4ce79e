using static Components.ScriptObject.AbstractModel.SpiritEffectScript;

namespace Game;

/// <summary>
/// The steps of which the spirits' tiers are made. Weights and slots are not saved, so they are given at every load of a run;
/// all else is given to a new run only.
/// </summary>
public static class SpiritGifts
{
    private const int CrystalsForNoGrace = 50;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;
    private static GameManager Flow => GameManager.Instance;

    public static Task Weight(BuffType god, int more, BuffLogicType kind = BuffLogicType.GraceBuff)
    {
        Dictionary<BuffType, int> weights =
            kind == BuffLogicType.PrayerBuff ? Run.CurrentGameData.PrayerBuffTypeProbability : Run.CurrentGameData.BuffTypeProbability;
        weights[god] = weights.GetValueOrDefault(god) + more;
        return Task.CompletedTask;
    }

    public static Task GraceSlot() => Run.ChangeGraceBuffCapacityAsync(1);

    public static Task ItemSlot()
    {
        Run.MaxConsumableNum++;
        return Task.CompletedTask;
    }

    /// <param name="health">A share of the basic maximum; the player is healed to the new one.</param>
    public static Task Stats(float health, float attack) => Once(async () =>
    {
        PlayerStatusController player = PlayerStatusController.Instance;
        player.ModifyMaxHealthPoints(health);
        await player.ModifyHealthPoints(player.maxHealthPoints - player.healthPoints);
        player.ModifyAttackPower(attack);
    });

    public static Task Crystals(int amount) => Once(() => PlaySpiritCrystalGainAsync(amount));

    public static Task Item(int oid, int count = 1) => ItemBurst(() => Bag.ObtainItemByOid(oid, count));

    public static Task Orbs(int count) => Item(DungeonInventoryManager.ShopOrbOid, count);

    public static Task RandomItem(ItemRarityEnum[] rarities, bool withoutOrb = false) =>
        ItemBurst(() => Bag.ObtainSpecialTypeItem(rarities, withoutOrb));

    /// <summary>The item acts without ever being in the bag.</summary>
    public static Task Use(int oid, int times = 1) => Once(async () =>
    {
        for (int use = 0; use < times; use++)
            await Bag.UseItemDirectly(oid);
    });

    public static Task Grace(BuffType god, RogueBuffRarity rarity = RogueBuffRarity.Default) => Once(async () =>
    {
        // An open choice may be offering the very blessing that would be drawn here, and its cards would hide the gift.
        await Flow.WaitForPendingBuffSelectionsAsync();
        if (GameManager.InstanceOrNull is not { IsRunTerminating: false })
            return;
        // Any god stands in for one who was left out of the run.
        if ((Draw(god) ?? Draw(BuffType.DEFAULT)) is not { } grace)
        {
            await PlaySpiritCrystalGainAsync(CrystalsForNoGrace);
            return;
        }
        BeginSpiritBurst();
        await RogueManager.Instance.AddRogueBuff(grace);
        await EndSpiritBurstAsync();

        RogueBuffBase? Draw(BuffType from) => Flow.GetBuffObject(from, BuffLogicType.GraceBuff, rarity);
    });

    public static Task Prayer() => Once(() =>
        WhileSlidInAsync(() => RogueManager.Instance.AddRogueBuff(Flow.GetBuffObject(BuffType.DEFAULT, BuffLogicType.PrayerBuff))));

    /// <summary>Ends at once; the choice waits in the run's queue.</summary>
    public static Task Choice(BuffLogicType kind) => Once(() =>
    {
        Flow.OpenBuffSelectItem(BuffType.DEFAULT, kind, buffRarity: RogueBuffRarity.Common);
        return Task.CompletedTask;
    });

    private static Task ItemBurst(Func<Task> obtain) => Once(async () =>
    {
        BeginSpiritItemBurst();
        await obtain();
        await EndSpiritItemBurstAsync();
    });

    private static Task Once(Func<Task> gift) => IsRestoredRun ? Task.CompletedTask : gift();
}
