namespace Game;

/// <summary>What an enemy hands the player besides the pay of its kill. It arrives whether or not its flight can be shown.</summary>
public static class EnemyDrops
{
    /// <summary>The icon shows the amount before the blessings have changed it.</summary>
    public static Task Crystals(EnemyUniqueScriptBase from, int amount) => CrystalGainPresenter.GainWithPresentationAsync(
        amount, isExtra: false, new CrystalGainContext(CrystalGainSourceKind.Enemy),
        (gain, _) => BattleController.Instance.PlayCurrencyGainFeedbackAsync(amount, Currencies.CrystalOid, PlaceOf(from), gain));

    public static async Task Gold(EnemyUniqueScriptBase from, int amount)
    {
        using var gain = CurrencyGainPresentation.Begin(Currencies.GoldOid, amount);
        DungeonInventoryManager.Instance.obtainGold(amount, gain.Capture);
        gain.Seal();
        await BattleController.Instance.PlayGoldGainFeedbackAsync(amount, PlaceOf(from), gain);
    }

    /// <summary>The item falls to the ground, and the bag takes it from there or says why it cannot.</summary>
    public static async Task Item(EnemyUniqueScriptBase from, int oid)
    {
        Vector3 lying = PlaceOf(from);
        await Fly(async flights => lying = await flights.PlayDropAnimationWithConfigAsync(
            flights.enemyFlyToBag, oid, lying, overrideCount: 1, isConsumableToBag: true, displayAmount: 1));
        if (DungeonInventoryManager.InstanceOrNull is { } bag)
            await bag.ObtainItemByOid(oid, 1, lying, isWorldPosition: true);
    }

    /// <summary>Only the show: tokens of the swamp fly to their display.</summary>
    public static Task FlyToTokens(EnemyUniqueScriptBase from, int oid, int amount) => Fly(flights =>
        flights.PlayDropAnimationWithConfigAsync(flights.enemyFlyToBag, oid, PlaceOf(from),
            overrideTargetPos: BattleViews.Screen is { } screen ? screen.area3FactionHud.group.Object.Position : null,
            overrideCount: 1, displayAmount: amount));

    /// <summary>Puts marks of an item into the draw pile, for the rest of the run.</summary>
    public static void AddMarks(int itemOid, int count = 1)
    {
        if (GameManager.InstanceOrNull is not { } run)
            return;
        ItemSO? item = AddressableResourceLoader<ItemSO>.Instance.GetResource(itemOid);
        for (int added = 0; added < count; added++)
            run.AddToGameContainer(item);
    }

    /// <summary>Only the show: an item's mark flies into the bottle.</summary>
    public static Task FlyToBottle(EnemyUniqueScriptBase from, int itemOid, int amount = 1) => Fly(flights =>
        flights.PlayDropAnimationWithConfigAsync(flights.dropToMarkContainer, itemOid, PlaceOf(from),
            overrideTargetPos: BattleViews.Screen is { } screen ? screen.openDrawPileBtn.Object.Position : null,
            overrideCount: 1, displayAmount: amount));

    private static Vector3 PlaceOf(EnemyUniqueScriptBase enemy) =>
        enemy == null ? ObjectFlyAnimator.SpawnPosition : enemy.controller.Object.Position;

    private static Task Fly(Func<ObjectFlyAnimator, Task> flight) =>
        ObjectFlyAnimator.InstanceOrNull is { } flights ? Guard.RunAsync(() => flight(flights)) : Task.CompletedTask;
}
