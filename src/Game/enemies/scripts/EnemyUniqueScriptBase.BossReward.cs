/*
 * Settles the reward of a beaten boss in two steps: the payment call first, then flights of the
 * drops and the gem to the menu button. The flights are for show, so missing scene objects or an
 * exception there end in a warning and the caller goes on.
 */
namespace Game;

/// <summary>The secret gem that a beaten boss leaves.</summary>
public partial class EnemyUniqueScriptBase
{
    /// <summary>Grants the gem if it is still due, and lets it fly to the menu with the boss's drops.</summary>
    public async Task GrantBossDefeatRewardAsync()
    {
        // Stands outside the try: a failure here goes to the caller and no flight starts.
        GameManager.PayTownForGuardian();
        try
        {
            await PlayBossDefeatRewardAnimationsAsync();
        }
        catch (Exception failure)
        {
            Log.Warning($"[BossReward] Drop animation failed; reward grant will continue. {failure}");
        }
    }

    private Task PlayBossDefeatRewardAnimationsAsync()
    {
        if (ObjectFlyAnimator.InstanceOrNull is not { enemyFlyToBag: { } config } flights
            || RunningMenuBtnCtrl.InstanceOrNull is not { } menu || Camera.Main is not { } camera)
        {
            Log.Warning("[BossReward] Drop animation dependencies are unavailable; reward grant will continue.");
            return Task.CompletedTask;
        }
        var target = new Vector3(camera.ScreenToWorld(menu.Object.ToScreen()), 0);
        // FindAll builds a new list, so adding the gem leaves the kill's drops unchanged.
        List<Item> items = Stats.resolvedKillDropItems.FindAll(item => item is { oid: > 0, num: > 0 });
        items.Add(new Item { oid = BossGemRewardOid, num = BossGemRewardCount });
        List<Vector3> row = ObjectFlyAnimator.CalculateDropRowPositions(config.BurstCenter, items.Count);
        // A stack of 30 goes out as one flight, with 30 as its display amount.
        return Task.WhenAll(items.Select((item, index) => flights.PlayDropAnimationWithConfigAsync(
            config, item.oid, controller.Object.Position, row[index], target, overrideCount: 1, displayAmount: item.num,
            renderTier: item.oid == Currencies.CrystalOid ? FlyRenderTier.RewardFx : FlyRenderTier.Gameplay)));
    }
}
