/*
 * Drills energy over the first two turns of the forced battle. The enemy's question to
 * TryGetForcedSecondBattleMode advances lessons.ForcedTurns, and RunOpeningCombatTurnDrillAsync
 * reads that count to choose the lesson, so the enemy must ask first in each turn. The drills set
 * here are enforced by GetEndTurnBlockReason. Separately, NotifyOpeningCombatEnemyEncountered
 * completes the saved phase and gives the player real action points.
 */
namespace KelmoroScript.Tutorial;

// The forced second battle teaches energy: one turn with every slot filled, one with none.
public sealed partial class TutorialManager
{
    public const int OpeningCombatInitialActionPoint = 8;

    private const int AllInTurn = 1;
    private const int HoldTurn = 2;

    public static void PrepareForcedSecondBattleStorylets() => ForgetStorylets(LessonStorylets.OpeningCombat);

    /// <summary>
    /// True sorts before false, so the preferred mark comes first if it is still in a slot;
    /// otherwise any equipped mark serves, and with none the result is null.
    /// </summary>
    public static SceneObject? ResolveCombatHoldHintSource(MistNumber? preferred) =>
        Equipped.OrderByDescending(mark => mark == preferred).Select(mark => mark.Object).FirstOrDefault();

    public bool ShouldRunOpeningCombatTutorial() => IsDueAfterOpeningBattle(TutorialPhase.OpeningCombat);

    /// <summary>Asked once a turn by the enemy: it strikes in the first and curls up in the second; then it is free.</summary>
    public bool TryGetForcedSecondBattleMode(out bool useDefence)
    {
        useDefence = false;
        if (!ForcedSecondBattleActive)
            return false;
        // Turn 1 gives true without defence, turn 2 true with defence, turn 3 false. Asking twice
        // in one turn would skip a lesson.
        lessons.ForcedTurns++;
        useDefence = lessons.ForcedTurns == HoldTurn;
        return lessons.ForcedTurns <= HoldTurn;
    }

    public async Task RunOpeningCombatTurnDrillAsync()
    {
        if (!ForcedSecondBattleActive)
            return;
        switch (lessons.ForcedTurns)
        {
            case AllInTurn:
                await DataMgr.FireOverFightAsync(TriggerPoint.OnTutorialCombatAllInDrill);
                // The turn's end is refused only once the storylet has been told.
                SetEndTurnDrill(EndTurnDrill.CombatAllIn);
                if (TryConsumeOpeningCombatDragHint())
                    GuideGestureHand.Show(FirstMarkOfHand, FirstEmptySlot);
                break;
            case HoldTurn:
                await DataMgr.FireOverFightAsync(TriggerPoint.OnTutorialCombatHoldDrill);
                SetEndTurnDrill(EndTurnDrill.CombatHold);
                break;
            default:
                // From the third turn on this offers the bottle lesson, which does nothing once it
                // has been seen.
                await TryFireMarkBottleIntroFallbackAsync();
                break;
        }
    }

    /// <summary>
    /// Shares its flag with the opening battle's drag hint, so the hint appears once per set of
    /// lessons.
    /// </summary>
    public bool TryConsumeOpeningCombatDragHint() => ForcedSecondBattleActive && TakeFirst(ref lessons.HasShownDrag);

    /// <summary>
    /// TakeFirst stands last, so asking before the all-in storylet has been seen does not use up
    /// the hint.
    /// </summary>
    public bool TryConsumeOpeningCombatEnergyCostHint() =>
        ForcedSecondBattleActive && IsStoryletSeen(LessonStorylets.AllInDrill) && TakeFirst(ref lessons.HasShownEnergyCost);

    /// <summary>
    /// The hint goes as soon as no mark in hand fits a slot, even if a slot is still empty.
    /// </summary>
    public bool ShouldKeepAllInDragHint() => lessons.Drill == EndTurnDrill.CombatAllIn && GetEndTurnBlockReason() is not null;

    /// <summary>While the player is to rest, the hand shows the way back for any mark in a slot.</summary>
    public void RefreshCombatHoldDragHint(MistNumber? preferred)
    {
        if (!IsCombatHoldDrillActive)
            return;
        if (Equipped.Count > 0)
            GuideGestureHand.Show(() => ResolveCombatHoldHintSource(preferred), () => GuideTarget.ObjectOf(Desk.HandGuideTarget));
        else
            GuideGestureHand.Hide();
    }

    /// <summary>An enemy other than the opening battle's has come: from here on energy counts.</summary>
    public static bool ShouldInitializeOpeningCombatActionPoint(bool shouldStartPhase, bool isForcedBattleActive, int actionPoints) =>
        shouldStartPhase || (isForcedBattleActive && actionPoints == PlayerStatusController.TutorialLockedActionPoint);

    public void NotifyOpeningCombatEnemyEncountered()
    {
        // Both values are read before CompletePhase, which makes the phase no longer due and
        // refreshes the action points.
        bool isDue = ShouldRunOpeningCombatTutorial();
        int actionPoints = PlayerStatusController.InstanceOrNull is { } player ? player.actionPoint : 0;
        if (isDue)
            CompletePhase(TutorialPhase.OpeningCombat);
        if (ShouldInitializeOpeningCombatActionPoint(isDue, ForcedSecondBattleActive, actionPoints))
            SetActionPoints(OpeningCombatInitialActionPoint);
    }

    private static void UnpinActionPoints()
    {
        // Points that differ from the locked value are left alone.
        if (PlayerStatusController.InstanceOrNull is { actionPoint: PlayerStatusController.TutorialLockedActionPoint })
            SetActionPoints(OpeningCombatInitialActionPoint);
    }

    /// <summary>
    /// The leftmost mark, or null with an empty hand.
    /// </summary>
    private static SceneObject? FirstMarkOfHand() => Hand.Select(mark => mark.Object).MinBy(mark => mark.Position.X);

    private static SceneObject? FirstEmptySlot() => Slots.Where(slot => !slot.HasMark()).Select(slot => slot.Object).FirstOrDefault();
}
