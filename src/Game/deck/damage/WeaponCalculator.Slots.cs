/*
 * Settles the marks in the weapon's slots one after another and foretells what a single slot would
 * do. WalkSlotsAsync hands each slot to ProcessSlotAsync, which lets debuffs, triggers and slot
 * effects act before the mark's value is counted or its item is used. The DamageContext carries
 * the growing damage from slot to slot, and previousColor carries the colour that the recipe
 * compares. Foretell shares Multiplies and GetDamageModifier with the real settlement, so a change
 * to either shows in both.
 */
namespace Game;

// The walk over the slots that hold a mark.
public sealed partial class WeaponCalculator
{
    /// <summary>With this recipe a mark multiplies the damage when the mark before it has the same colour.</summary>
    public const string SameColorRecipe = "910014";

    /// <summary>
    /// What a slot's mark would do to the damage if the turn ended now: "+4" or "×4"; nothing for an item or a hidden mark.
    /// </summary>
    public static string Foretell(WeaponSlotUICtrl view)
    {
        if (view.bindSlot is not { } slot || view.GetEquippedMistNumber() is not { isVisible: true, markType: not MarkType.ItemMark } mark)
            return "";
        // The marks in lower slots, by index, which is how InOrder sorts for any order but Random.
        List<MistNumber> before = WeaponManager.InstanceOrNull is { } weapons
            ? [.. from held in weapons.GetAllEquippedMarks() where held.Key < slot.slotIndex orderby held.Key select held.Value]
            : [];
        // Whether it adds or multiplies would give away the colour of a hidden mark before it.
        if (before is [.., { isVisible: false }] && AlchemyWorkshopManager.IsCompleted(SameColorRecipe))
            return "";
        ColorType? previousColor = before is [.., var last] ? last.StrikingColor : null;
        // An earlier mark that is no item stands in for hasBaseDamage, since its value will have
        // been added by then.
        bool multiplies = Multiplies(mark, previousColor, before.Exists(other => other.markType != MarkType.ItemMark));
        // Keeps up to one decimal, while the popup during the settlement rounds to a whole number:
        // 4.5 is foretold as +4.5 and pops up as +5.
        return $"{(multiplies ? "×" : "+")}{GetDamageModifier(slot, mark) * view.GetSettlementValue():0.#}";
    }

    /// <summary>
    /// Without base damage a matching mark adds instead, because multiplying zero would waste it.
    /// </summary>
    private static bool Multiplies(MistNumber mark, ColorType? previousColor, bool hasBaseDamage) =>
        previousColor == mark.StrikingColor && hasBaseDamage && AlchemyWorkshopManager.IsCompleted(SameColorRecipe);

    /// <summary>
    /// Reorders the given list itself; the caller passes a fresh one, so the weapon's own slots
    /// keep their order.
    /// </summary>
    private static List<WeaponSlot> InOrder(List<WeaponSlot> slots, WeaponCalculationOrder order)
    {
        if (order == WeaponCalculationOrder.Random)
            Chance.Rules.Shuffle(slots);
        else
            slots.Sort((a, b) => a.slotIndex.CompareTo(b.slotIndex));
        return slots;
    }

    private async Task WalkSlotsAsync(List<WeaponSlot> slots, Dictionary<int, MistNumber> marks, DamageContext context)
    {
        ColorType? previousColor = null;
        foreach (WeaponSlot slot in slots)
        {
            // An earlier slot's effect may have destroyed it.
            MistNumber mark = marks[slot.slotIndex];
            // A skipped slot leaves previousColor alone, so the next mark is compared with the
            // last one that was processed.
            if (mark == null)
                continue;
            // Set before the callbacks, so that listeners can read which slot is being settled.
            CurrentProcessingSlotIndex = slot.slotIndex;
            Guard.Run(() => onSlotProcessStart?.Invoke(slot.slotIndex, mark, context));
            await Guard.RunAsync(() => ProcessSlotAsync(slot, mark, context, previousColor));
            // Changes only after the slot is done, or the mark would be compared with itself. Item
            // marks pass on their colour as well.
            previousColor = mark.colorType;
            Guard.Run(() => onSlotProcessComplete?.Invoke(slot.slotIndex, mark, context));
        }
    }

    /// <summary>
    /// The order matters: whatever may change the mark or the damage runs before the value is read.
    /// The view may be missing, in which case the settlement goes on without popups.
    /// </summary>
    private async Task ProcessSlotAsync(WeaponSlot slot, MistNumber mark, DamageContext context, ColorType? previousColor)
    {
        await TriggerSlotDebuffEffectAsync(slot);
        WeaponSlotUICtrl? view = WeaponManager.InstanceOrNull is { } weapons ? weapons.GetSlotUIController(slot.slotIndex) : null;
        GamePlayInfo.CurrentOrNull?.IncrementColor(mark.colorType);
        await Guard.RunAsync(() => OnMarkProcessedActions.InvokeTriggers(mark, context));
        if (view != null && slot.isMarkedForSelfDestruct)
            await Guard.RunAsync(view.ExecuteSelfDestructSettlement);
        SlotEffectRegistry.ApplyEffect(slot, context);

        // An item mark without its item is counted like a number; an item without a use effect
        // does nothing, but is still recorded.
        if (mark.markType != MarkType.ItemMark || mark.itemMarkSO is not { } item)
            await CountValueAsync(slot, view, mark, context, previousColor);
        else if (item.getUseEffect() is { } effect)
            await effect.DoEffectAsync(ItemUseContext.FromMark(mark));
        // Recorded last, so while a mark is being settled the context lists only the marks before
        // it.
        context.RecordProcessedMark(mark);
    }

    private async Task CountValueAsync(
        WeaponSlot slot, WeaponSlotUICtrl? view, MistNumber mark, DamageContext context, ColorType? previousColor)
    {
        // Without a view the value comes from the mark alone.
        float value = view != null ? view.GetSettlementValue() : WeaponSlotUICtrl.GetRuntimeMarkValue(mark);
        // With damage at 10, a value of 8 and a modifier of 0.5 the amount is 4: adding makes 14,
        // multiplying makes 40.
        float amount = GetDamageModifier(slot, mark) * value;
        // Must be asked before AddDamage, which sets hasBaseDamage.
        bool multiplies = Multiplies(mark, previousColor, context.hasBaseDamage);
        if (multiplies)
            context.ApplyMultiplierToDamage(amount);
        else
            context.AddDamage(amount);

        await ApplyMistNumberTypeBeat(mark, view);

        PlayBeatSfx();
        // Only the text is rounded; the context keeps the fraction.
        if (view != null)
            view.ShowBeatPopup($"{(multiplies ? "×" : "+")}{MathF.Round(amount, MidpointRounding.AwayFromZero):F0}");
        ShowTotal(context);
        await BeatDelay(VALUE_BEAT_MS);
    }

    private async Task ApplyMistNumberTypeBeat(MistNumber mark, WeaponSlotUICtrl? view)
    {
        if (mark == null || !NumberTypeSemantics.TryGetActiveType(mark.numberType, out NumberType type))
            return;
        GamePlayInfo.CurrentOrNull?.IncrementNumberEffectCounter(type, 1);
        // Iron is only counted here; its multiplier is applied once, after the walk, by
        // ApplyNumberTypeSettlementAsync.
        if (type == NumberType.Iron)
            return;

        // The result is handed to the popup text; it stays 0 without a game manager.
        int rolledLucky = GameManager.InstanceOrNull is { } flow ? await flow.HandleNumberTypeAsync(type, mark) : 0;
        if (type == NumberType.Boom)
            mark.boom = true;
        await Guard.RunAsync(() => OnEffectTriggeredActions.InvokeTriggers(type));
        PlayBeatSfx();
        if (view != null)
            view.ShowBeatPopup(
                MarkDialogStaticConfig.GetMechanismOutcomeText(type, mark, rolledLucky), MarkDialogStaticConfig.GetThemeColor(type));
        await BeatDelay(ACCENT_BEAT_MS);
    }

    /// <summary>
    /// Awaits the debuffs in turn, so each has finished before the next one starts and before the
    /// mark is looked at.
    /// </summary>
    private static async Task TriggerSlotDebuffEffectAsync(WeaponSlot slot)
    {
        foreach (SlotAttackInfo debuff in slot.GetDebuffAttacks())
        {
            if (debuff.onPlayerAttackPhase is { } act)
                await Guard.RunAsync(() => act(slot.slotIndex));
            Log.Info($"[WeaponCalculator] 槽位 {slot.slotIndex}: 触发玩家攻击阶段 Debuff {debuff.debuffType}");
        }
    }

    /// <summary>
    /// Multiplies the factors of the slot's debuffs; one without a modifier counts as 1, and two of
    /// 0.5 leave 0.25. Foretell calls this too, so the modifiers also run for a mere preview.
    /// </summary>
    private static float GetDamageModifier(WeaponSlot slot, MistNumber mark)
    {
        float product = 1;
        foreach (SlotAttackInfo debuff in slot.GetDebuffAttacks())
        {
            float factor = debuff.damageModifier?.Invoke(slot.slotIndex, mark) ?? 1;
            if (factor < 1)
                Log.Info($"[WeaponCalculator] 槽位 {slot.slotIndex}: Debuff {debuff.debuffType} 修正伤害系数为 {factor}");
            product *= factor;
        }
        return product;
    }
}
