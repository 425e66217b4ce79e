namespace Game;

// TODO: the flights from each source to the counter come with the bag.
/// <summary>Grants crystals and shows where they come from.</summary>
public static class CrystalGainPresenter
{
    public static Task GainNormalFromBuffAsync(int amount, RogueBuffBase? ownerBuff) =>
        GainFromBuffAsync(amount, ownerBuff, isExtra: false, CrystalGainSourceKind.Buff);

    public static Task GainExtraFromBuffAsync(int amount, RogueBuffBase? ownerBuff) =>
        GainFromBuffAsync(amount, ownerBuff, isExtra: true, CrystalGainSourceKind.Buff);

    public static Task GainExtraFromTagAsync(int amount, RogueBuffBase? ownerBuff) =>
        GainFromBuffAsync(amount, ownerBuff, isExtra: true, CrystalGainSourceKind.Tag);

    public static Task GainNormalFromWorldAsync(int amount, Vector3 position, int iconCount = 1) =>
        GainNormalWithoutAnimationAsync(amount, CrystalGainSourceKind.World);

    public static Task GainNormalFromMistNumberAsync(int amount, MistNumber mark, int iconCount = 1) =>
        GainNormalWithoutAnimationAsync(amount, CrystalGainSourceKind.MistNumber);

    public static Task GainNormalFromUiAsync(int amount, SceneObject anchor) =>
        GainNormalWithoutAnimationAsync(amount, CrystalGainSourceKind.Ui);

    public static Task GainNormalFromBottleAsync(int amount, int iconCount = 1) =>
        GainNormalWithoutAnimationAsync(amount, CrystalGainSourceKind.Bottle);

    public static Task GainNormalWithoutAnimationAsync(int amount, CrystalGainSourceKind source) =>
        GainWithPresentationAsync(amount, isExtra: false, new CrystalGainContext(source));

    /// <param name="onApplied">Told what the blessings have made of the amount, unless they cancelled it.</param>
    public static async Task GainWithPresentationAsync(int amount, bool isExtra, CrystalGainContext context, Action<int>? onApplied = null)
    {
        if (amount < 1)
            return;
        if (DungeonInventoryManager.InstanceOrNull is { } bag)
            await (isExtra ? bag.obtainExtraCrystal(amount, onApplied, context) : bag.obtainCrystal(amount, onApplied, context));
        else
            Log.Warning($"[CrystalGainPresenter] Cannot grant {amount} crystal: inventory is unavailable.");
    }

    private static Task GainFromBuffAsync(int amount, RogueBuffBase? ownerBuff, bool isExtra, CrystalGainSourceKind source) =>
        GainWithPresentationAsync(amount, isExtra, new CrystalGainContext(source, ownerBuff?.InstanceId ?? 0));
}
