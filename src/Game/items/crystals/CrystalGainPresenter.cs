/*
 * Turns each kind of crystal gain into one call of GainWithPresentationAsync, which asks the bag
 * for the crystals, captures the final amount, seals the presentation and then plays the flight.
 * The entry points differ in the source kind, in normal or extra crystals, and in the Flight they
 * supply. Gains of a blessing or its tag pass through GainFromBuffAsync, which puts the owner's
 * instance id in the context; the others carry id 0. No state is shared between gains, as each has
 * its own CurrencyGainPresentation.
 */
namespace Game;

/// <summary>Grants crystals and shows where they come from. They are the player's before they fly; only the counter waits.</summary>
public static class CrystalGainPresenter
{
    /// <summary>Brings a gain to the counter, with the amount that the blessings have made of it.</summary>
    public delegate Task Flight(CurrencyGainPresentation gain, int amount);

    public static Task GainNormalFromBuffAsync(int amount, RogueBuffBase? ownerBuff, Action<int>? onApplied = null) =>
        GainFromBuffAsync(amount, ownerBuff, isExtra: false, CrystalGainSourceKind.Buff, onApplied);

    public static Task GainExtraFromBuffAsync(int amount, RogueBuffBase? ownerBuff) =>
        GainFromBuffAsync(amount, ownerBuff, isExtra: true, CrystalGainSourceKind.Buff);

    /// <summary>
    /// The source kind is Tag, but the owner is still the blessing that carries the tag.
    /// </summary>
    public static Task GainExtraFromTagAsync(int amount, RogueBuffBase? ownerBuff) =>
        GainFromBuffAsync(amount, ownerBuff, isExtra: true, CrystalGainSourceKind.Tag);

    /// <summary>
    /// iconCount sets how many icons fly, not what is granted: 12 crystals at the default of 1 are
    /// one icon with a badge of 12.
    /// </summary>
    public static Task GainNormalFromWorldAsync(int amount, Vector3 position, int iconCount = 1) =>
        GainNormalAsync(amount, CrystalGainSourceKind.World,
            (gain, applied) => MarkCrystalFlyPresentation.PlayCrystalRewardAsync(position, iconCount, applied, gain));

    public static Task GainNormalFromBottleAsync(int amount, int iconCount = 1) =>
        GainNormalAsync(amount, CrystalGainSourceKind.Bottle,
            (gain, applied) => MarkCrystalFlyPresentation.PlayBottleCrystalRewardAsync(iconCount, applied, gain));

    /// <summary>A mark of the deck pays out of the bottle; any other from where it lies.</summary>
    public static Task GainNormalFromMistNumberAsync(int amount, MistNumber? mark, int iconCount = 1)
    {
        // Without a mark there is no place to fly from, but the crystals are still granted.
        if (mark == null)
            return GainNormalWithoutAnimationAsync(amount, CrystalGainSourceKind.MistNumber);
        return IsUidInDeck(mark.uid)
            ? GainNormalFromBottleAsync(amount, iconCount)
            : GainNormalFromWorldAsync(amount, mark.Object.Position, iconCount);
    }

    public static Task GainNormalFromUiAsync(int amount, SceneObject? anchor) => anchor == null
        ? GainNormalWithoutAnimationAsync(amount, CrystalGainSourceKind.Ui)
        : GainNormalFromUiAsync(amount, anchor.Position);

    /// <summary>
    /// The applied amount is ignored here, since the flight receives the gain that has captured it.
    /// </summary>
    public static Task GainNormalFromUiAsync(int amount, Vector3 position) =>
        GainNormalAsync(amount, CrystalGainSourceKind.Ui,
            (gain, _) => ObjectFlyAnimator.PlayUiCurrencyFlyAsync(position, fromCounter: false, currencyPresentation: gain));

    /// <summary>
    /// The screen is looked up after the grant, so without one the player still gets the crystals
    /// and only the flight is skipped.
    /// </summary>
    public static Task GainExtraFromSpiritAsync(int amount) =>
        GainWithPresentationAsync(amount, isExtra: true, new CrystalGainContext(CrystalGainSourceKind.Spirit), (gain, applied) =>
            BattleViews.Screen is { } screen
                ? MarkCrystalFlyPresentation.PlayCrystalRewardAsync(screen.spiritFlyStartPos.Position, 1, applied, gain)
                : Task.CompletedTask);

    /// <summary>
    /// A null flight skips only the show; the bag is asked as for any other gain.
    /// </summary>
    public static Task GainNormalWithoutAnimationAsync(int amount, CrystalGainSourceKind source) => GainNormalAsync(amount, source, null);

    /// <param name="onApplied">Told what the blessings have made of the amount, unless they cancelled it.</param>
    public static async Task GainWithPresentationAsync(
        int amount, bool isExtra, CrystalGainContext context, Flight? fly = null, Action<int>? onApplied = null)
    {
        // Zero and negative amounts end here without reaching the bag, so this path cannot take
        // crystals away.
        if (amount < 1)
            return;
        if (DungeonInventoryManager.InstanceOrNull is not { } bag)
        {
            Log.Warning($"[CrystalGainPresenter] Cannot grant {amount} crystal: inventory is unavailable.");
            return;
        }

        // Must exist before the bag is asked, because Capture writes to it during the grant. It is
        // disposed after the flight, or when the grant throws.
        using var gain = CurrencyGainPresentation.Begin(Currencies.CrystalOid, amount);
        int applied = 0;
        await (isExtra ? bag.obtainExtraCrystal(amount, Capture, context) : bag.obtainCrystal(amount, Capture, context));
        gain.Seal();
        // A cancelled gain never reaches Capture, so applied is still 0 and nothing flies.
        if (fly is not null && applied > 0)
            await fly(gain, applied);

        void Capture(int finalAmount)
        {
            // Holds the latest amount, not a sum. If blessings turn 10 into 20, the flight, the
            // presentation and onApplied all get 20.
            applied = finalAmount;
            gain.Capture(finalAmount);
            onApplied?.Invoke(finalAmount);
        }
    }

    /// <summary>
    /// Compares uids, so another object with the same uid counts as in the deck, and an empty slot
    /// matches nothing. Without an initialized deck the answer is false, and the mark pays from
    /// where it lies.
    /// </summary>
    private static bool IsUidInDeck(int uid) => MarkDeckService.InstanceOrNull is { IsInitialized: true } deck
        && deck.DrawPile.Concat(deck.DiscardPile).Concat(deck.Hand).Concat(deck.EquippedSlots).Any(mark => mark?.uid == uid);

    private static Task GainNormalAsync(int amount, CrystalGainSourceKind source, Flight? fly) =>
        GainWithPresentationAsync(amount, isExtra: false, new CrystalGainContext(source), fly);

    /// <summary>A prayer has no slot on the bar: its crystals come from the middle of the screen, where its card was shown.</summary>
    private static Task FlyFromRevealAsync(CurrencyGainPresentation gain, int amount) => BattleViews.Screen is { } screen
        ? MarkCrystalFlyPresentation.PlayCrystalRewardAsync(screen.Object.Position, 1, amount, gain)
        : Task.CompletedTask;

    private static Task GainFromBuffAsync(
        int amount, RogueBuffBase? ownerBuff, bool isExtra, CrystalGainSourceKind source, Action<int>? onApplied = null)
    {
        // An id of 0 means no owner: no callback is then left out as the giver's own, and the
        // effect on the blessing is skipped below.
        long ownerId = ownerBuff?.InstanceId ?? 0;
        var context = new CrystalGainContext(source, ownerId);
        if (ownerBuff is { rogueLogicType: BuffLogicType.PrayerBuff })
            return GainWithPresentationAsync(amount, isExtra, context, FlyFromRevealAsync, onApplied);

        // Asked before the gain, which may cost the blessing its slot.
        Vector3? slot = RogueBuffDisplayPanel.Instance is { } bar ? bar.GetBuffSlotPosition(ownerId) : null;
        // Both shows run at once and either can drop out: the effect needs an owner and a
        // GameManager, the flight needs a slot position. With neither, the task is complete at
        // once and the crystals are granted all the same.
        return GainWithPresentationAsync(amount, isExtra, context, (gain, applied) => Task.WhenAll(
            ownerId > 0 && GameManager.InstanceOrNull is { } flow
                ? flow.PlayBuffAddEffectAsync(BuffEffectType.CrystalAddition, $"{applied}", ownerId)
                : Task.CompletedTask,
            slot is { } from
                ? ObjectFlyAnimator.PlayUiCurrencyFlyAsync(from, fromCounter: false, currencyPresentation: gain)
                : Task.CompletedTask), onApplied);
    }
}
