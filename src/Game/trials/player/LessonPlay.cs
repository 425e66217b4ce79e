/*
 * Steps in while a tutorial battle waits for the player, with one gesture per call. An armed
 * bottle lesson comes first, then closing the mark list, the hold drill, and last whatever blocks
 * the end of the turn. If nothing blocks it, false leaves the turn to the other plays.
 */
using Engine.Testing;

namespace Game;

/// <summary>Does what the two lessons ask for where a free player would not: fills every slot, rests, and looks into the bottle.</summary>
public sealed class LessonPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Detour;

    public override bool TryPlay(AutoPlayer player)
    {
        if (TutorialManager.InstanceOrNull is not { IsTutorialBattleActive: true } tutorial
            || BattleController.InstanceOrNull is not { IsWaitingForPlayer: true } || !DraggableMarkCtrl.IsInteractionEnabled)
            return false;
        if (tutorial.IsMarkBottlePanelLessonArmed && player.TryTap(MarkBottleDrawAnimator.ButtonName))
            return true;
        if (GlobalUIManager.Instance.panelDic.ContainsKey(ForestMainUIPanels.markListDisplayPanel))
            return player.TryTap("Close");
        // When no mark can be dragged back to the hand, the drill goes on by ending the turn.
        if (tutorial.IsCombatHoldDrillActive)
            return TryDrag(player, TutorialManager.ResolveCombatHoldHintSource(null), GuideTarget.ObjectOf(Desk.HandGuideTarget))
                || player.TryTap(SpellButton.ButtonName);
        if (tutorial.GetEndTurnBlockReason() is null || BattleArena.Hand.MaxBy(mark => mark.finalValue) is not { } highest)
            return false;
        // Only the highest mark is tried, in the slot that accepts it with the most predicted
        // damage; an empty hand has already returned above.
        WeaponSlotUICtrl? open = TurnPlanner.Slots.Where(slot => slot.CanAcceptMark(highest)).MaxBy(slot => slot.PredictedDamage);
        return open != null && TryDrag(player, highest.Object, open.Object);
    }

    private static bool TryDrag(AutoPlayer player, SceneObject? mark, SceneObject? place)
    {
        if (mark == null || place == null || !Finger.CanTap(mark))
            return false;
        player.Finger.Drag(mark, place);
        return true;
    }
}
