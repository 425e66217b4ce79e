/*
 * Keeps the union bonus of the equipped marks in step with the slots. An equip or unequip event
 * from a slot view leads to a full recount, whose results go to MarkDeckService under one source
 * name, and then to a refresh of views and screen.
 */
namespace Game;

// Each union mark in a slot raises the marks in the other slots.
public sealed partial class WeaponManager
{
    public const int UnionSlotBonusPerMark = 5;
    public const string UnionRuntimeBonusSource = "UnionSlotBonus";

    /// <summary>
    /// A union mark does not count itself: with two of them equipped, each gets 5 * (2 - 1) = 5 and
    /// any other mark gets 10.
    /// </summary>
    public static int CalculateUnionBonus(int unionCount, NumberEffect numberEffect) =>
        UnionSlotBonusPerMark * Math.Max(0, numberEffect == NumberEffect.Union ? unionCount - 1 : unionCount);

    public void RefreshRuntimeValueModifiers()
    {
        // Without a deck there is nothing to store the bonuses in, but the preview is still
        // refreshed.
        if (MarkDeckService.InstanceOrNull is { } deck)
            RecalculateUnionSlotBonuses(deck);
        RefreshAttackPreview();
    }

    private void HandleSlotMarkEquipped(int slotIndex, MistNumber mark) => RefreshRuntimeValueModifiers();

    private void HandleSlotMarkUnequipped(int slotIndex, MistNumber mark)
    {
        RemoveUnionBonusFromMark(mark);
        RefreshRuntimeValueModifiers();
    }

    private static void RemoveUnionBonusFromMark(MistNumber mark)
    {
        if (MarkDeckService.InstanceOrNull is { } deck)
            deck.ClearRuntimeValueModifier(UnionRuntimeBonusSource, mark.uid);
    }

    private void RecalculateUnionSlotBonuses(MarkDeckService deck)
    {
        ICollection<MistNumber> equipped = GetAllEquippedMarks().Values;
        int unionCount = equipped.Count(mark => mark.numberEffect == NumberEffect.Union);
        // Marks that have left the slots lose their bonus before the equipped ones get theirs
        // anew.
        deck.ClearRuntimeValueSourceExcept(UnionRuntimeBonusSource, equipped.Select(mark => mark.uid).ToHashSet());
        foreach (MistNumber mark in equipped)
            deck.SetRuntimeValueModifier(UnionRuntimeBonusSource, mark.uid, CalculateUnionBonus(unionCount, mark.numberEffect));
    }
}
