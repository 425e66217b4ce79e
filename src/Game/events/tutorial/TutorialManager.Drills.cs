namespace KelmoroScript.Tutorial;

// A drill refuses the end of the turn until the player has done what was just explained.
public sealed partial class TutorialManager
{
    public enum EndTurnDrill { None, BattleAIntercept, CombatAllIn, CombatHold }

    public bool IsCombatHoldDrillActive => lessons.Drill == EndTurnDrill.CombatHold && ForcedSecondBattleActive;

    /// <summary>A turn that ended while its lesson is still on the way would pass the lesson by.</summary>
    public bool IsTooEarlyToEndTurn =>
        IsTutorialBattleActive && !BattleController.Instance.IsWaitingForPlayer && NarrativeDetailPanel.Instance == null;

    private static List<MistNumber> Hand => MarkDeckService.InstanceOrNull is { } deck ? deck.GetHandMistNumbers() : [];

    private static List<MistNumber> Equipped => MarkDeckService.InstanceOrNull is { } deck ? deck.GetEquippedMistNumbers() : [];

    private static IEnumerable<WeaponSlotUICtrl> Slots => WeaponManager.InstanceOrNull is { } weapon
        ? Enumerable.Range(0, weapon.GetSlotCount()).Select(weapon.GetSlotUIController).OfType<WeaponSlotUICtrl>()
        : [];

    public void SetEndTurnDrill(EndTurnDrill drill, int interceptSlotIndex = -1)
    {
        lessons.Drill = drill;
        lessons.InterceptSlot = interceptSlotIndex;
    }

    public void ClearEndTurnDrill()
    {
        GuideGestureHand.Hide();
        SetEndTurnDrill(EndTurnDrill.None);
    }

    /// <summary>What the player is told instead; null when the turn may end. No drill asks for what can't be done.</summary>
    public string? GetEndTurnBlockReason() => lessons.Drill switch
    {
        EndTurnDrill.CombatHold when ForcedSecondBattleActive && Equipped.Count > 0 => "请将槽中的刻印拖回手中。",
        EndTurnDrill.CombatAllIn when ForcedSecondBattleActive && Slots.Any(slot => Hand.Exists(slot.CanAcceptMark)) => "请为每个槽位放上刻印。",
        EndTurnDrill.BattleAIntercept when IsOpeningBattleRunning && Slots.Any(WaitsForBlock) => "请先将刻印放入被攻击的槽位。",
        _ => null,
    };

    public void NotifyEndTurnAccepted()
    {
        lessons.IsMarkBottleArmed |= lessons.Drill == EndTurnDrill.BattleAIntercept;
        ClearEndTurnDrill();
    }

    private bool WaitsForBlock(WeaponSlotUICtrl slot) =>
        slot.slotIndex == lessons.InterceptSlot && slot.Defense < 1
        && Hand.Concat(Equipped).Any(mark => mark.finalValue >= 1 && (slot.CanAcceptMark(mark) || slot.CanSwapMark(mark)));
}
