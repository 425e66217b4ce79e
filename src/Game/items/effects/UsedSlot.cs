namespace Game;

/// <summary>The slot of the item that is being used, out of which its gifts fly. An item that is used unheld has none.</summary>
internal static class UsedSlot
{
    public static Vector3? Position => DungeonInventoryPanel.LastUseFlyStartPos;

    public static Task PayCrystalsAsync(int amount) => Position is { } slot
        ? CrystalGainPresenter.GainNormalFromUiAsync(amount, slot)
        : CrystalGainPresenter.GainNormalWithoutAnimationAsync(amount, CrystalGainSourceKind.Ui);
}
