/*
 * Gathers the venom marks from the draw pile, discard pile, hand and equipped slots, removes up to
 * two for good and reports what was really removed. CanUse and DoEffectAsync each scan anew, so
 * the effect acts on the deck as it stands at that moment.
 */
namespace Game;

/// <summary>毒液治疗药水: destroys venom marks.</summary>
public sealed class VenomHealPotionScript : GuardianWeapon
{
    private const int MostDestroyed = 2;

    public override string RefusalText => "没有可销毁的毒液刻印！";

    public override bool CanUse() => GetVenomMarksFromDeck().Count > 0;

    public override Task DoEffectAsync(ItemUseContext context)
    {
        // The scan order decides which go: with one venom in the draw pile and three in the hand,
        // the first is taken and one from the hand.
        if (GetVenomMarksFromDeck() is { Count: > 0 } venoms)
            return DestroyVenomMarksAsync([.. venoms.Take(MostDestroyed)]);
        UiPresentTool.showSystemToast(RefusalText).Forget();
        Log.Info("[VenomHealPotionScript] 没有毒液刻印可销毁");
        return Task.CompletedTask;
    }

    private static List<MarkEntity> GetVenomMarksFromDeck()
    {
        if (MarkDeckService.InstanceOrNull is { IsInitialized: true } deck)
            return [.. deck.DrawPile.Concat(deck.DiscardPile).Concat(deck.Hand).Concat(deck.EquippedSlots).Where(IsVenomMark)];
        Log.Warning("[VenomHealPotionScript] MarkDeckService 不可用");
        return [];
    }

    /// <summary>
    /// Matches by class, so VenomHarmless counts too.
    /// </summary>
    private static bool IsVenomMark(MarkEntity mark) => mark is { markType: MarkType.ItemMark, itemMarkSO.onUseEffect: VenomMark };

    private static async Task DestroyVenomMarksAsync(List<MarkEntity> venoms)
    {
        IReadOnlyList<MarkLifecycleResult> removals =
            await MarkDeckService.Instance.PermanentlyRemoveBatchAsync(venoms.Select(mark => mark.uid), MarkLifecycleReason.Consumable);
        // Drops marks whose removal failed, so that two requests with one failure report 1.
        venoms.RemoveAll(mark => !removals.Any(removal => removal.Succeeded && removal.MarkUid == mark.uid));
        foreach (MarkEntity mark in venoms)
            Log.Info($"[VenomHealPotionScript] 销毁毒液刻印: {mark.itemMarkSO!.ObjectName} (UID: {mark.uid})");
        UiPresentTool.showSystemToast($"销毁了 {venoms.Count} 张毒液刻印！").Forget();
        Log.Info($"[VenomHealPotionScript] 总共销毁了 {venoms.Count} 张毒液刻印");
    }
}
