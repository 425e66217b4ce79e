/*
 * Moves the pressed mark and settles it on release. Follow runs at each step of a gesture, turns
 * the press into a drag once it passes the threshold, and keeps hoverSlot up to date. On release
 * it runs once more in full, the gesture is ended, and Drop or GoHome receives the gesture and
 * target as arguments because the fields are already cleared. Whether the mark is in a slot is
 * read from equippedSlot, which the slots set through SyncEquippedSlot.
 */
namespace WeaponSystem;

// Following the finger, and where the mark ends up.
public sealed partial class DraggableMarkCtrl
{
    private const float LeanPerUnit = 16;
    private const float FurthestLean = 18;
    private const float LiftPitch = 1.12f;
    private const float ReturnPitch = 0.84f;
    private const float HandlingVolume = 0.7f;

    /// <summary>How far a locked slot lets its mark be pulled, in world units.</summary>
    private const float LockedPlay = 0.25f;

    private void Follow(Gesture held, float share)
    {
        // The grip keeps the mark at the same offset from the pointer as when it was pressed, so
        // it doesn't jump to the finger.
        Vector2 goal = InSightOf(held.Camera, PointerInWorld(held.Camera) + held.Grip);
        var from = new Vector2(held.From.X, held.From.Y);
        // Below the threshold the mark follows freely without being a drag. Past it, a refusing
        // slot holds the mark 0.25 from its start, however far the finger goes.
        if (!held.IsDrag && Vector2.Distance(goal, from) > dragThreshold && !TryLift(held))
            goal = from + Vector2.Normalize(goal - from) * LockedPlay;

        // Must come before the move, as it measures how far the mark lags behind: a goal 0.5 to
        // the right leans it by -8, and the limit is reached at 1.125.
        look.pose.Lean = Math.Clamp((Object.Position2.X - goal.X) * LeanPerUnit, -FurthestLean, FurthestLean);
        Object.Position2 = Vector2.Lerp(Object.Position2, goal, share);
        if (held.IsDrag)
            Hover(NearestSlot());
    }

    /// <summary>A mouse can leave the picture; the mark stops at its edge.</summary>
    private static Vector2 InSightOf(Camera camera, Vector2 place)
    {
        var radius = new Vector2(MarkPose.Diameter / 2);
        return Vector2.Clamp(place, camera.ViewportToWorld(Vector2.Zero) + radius, camera.ViewportToWorld(Vector2.One) - radius);
    }

    /// <summary>The press becomes a drag, unless a locked slot holds on to the mark.</summary>
    private bool TryLift(Gesture held)
    {
        if (equippedSlot == null)
            AudioManager.PlaySfxWithPitch("SFX_Mark_Click", LiftPitch, HandlingVolume);
        else if (!TryLeave(equippedSlot, held))
            return false;

        held.IsDrag = true;
        BattleController.DraggingMark = mark;
        BattleViews.OnScreen(screen => screen.ForceRefreshEnergyPreview());
        return true;
    }

    /// <summary>A slot that has refused is not asked again during the same gesture.</summary>
    private bool TryLeave(WeaponSlotUICtrl slot, Gesture held)
    {
        if (held.WasRefused)
            return false;
        // Null from the slot means refusal. Follow tries again at each step past the threshold, so
        // without the flag the error would sound at every one.
        held.WasRefused = slot.UnequipMark() == null;
        if (held.WasRefused)
            Refuse();
        else
            OnUnequippedFromSlot?.Invoke(this, slot);
        return !held.WasRefused;
    }

    private WeaponSlotUICtrl? NearestSlot()
    {
        World.OverlapCircle(Object.Position2, checkRadius, nearby);
        WeaponSlotUICtrl? nearest = null;
        foreach (Collider collider in nearby)
        {
            // Only the slot's socket counts, not other colliders beneath the slot. Nearness is
            // measured to the slot's own middle, and of two equally near the first found stays.
            if (collider.Object.GetInParents<WeaponSlotUICtrl>() is { look: { } shown } slot && shown.socket == collider.Object
                && (nearest == null || DistanceTo(slot) < DistanceTo(nearest)))
                nearest = slot;
        }
        return nearest;

        float DistanceTo(Component slot) => Vector2.Distance(slot.Object.Position2, Object.Position2);
    }

    private void Hover(WeaponSlotUICtrl? slot)
    {
        // Slots hear only of changes, and the old one is left before the new one is entered. Null
        // just leaves.
        if (slot == hoverSlot)
            return;
        if (hoverSlot != null)
            hoverSlot.OnMarkExit();
        hoverSlot = slot;
        if (slot != null)
            slot.OnMarkEnter(mark);
    }

    private void Drop(Gesture held, WeaponSlotUICtrl? target)
    {
        // A free slot is tried first, then a swap; a slot that allows neither refuses, and no slot
        // at all only makes the sound of return.
        if (target != null && target.CanAcceptMark(mark))
            target.OnMarkDropped(mark);
        else if (target != null && target.CanSwapMark(mark))
            Swap(held, target);
        else if (target != null)
            Refuse();
        else
            AudioManager.PlaySfxWithPitch("SFX_Mark_Click", ReturnPitch, HandlingVolume);

        // Asked after the attempt: a slot that took the mark has set equippedSlot by now, while
        // after a refusal it is null and the mark goes home.
        if (equippedSlot != null)
            OnDroppedToSlot?.Invoke(this, equippedSlot);
        else
            GoHome(held);
        OnDragEnded?.Invoke(this);
        WeaponManager.RefreshAttackPreview();
    }

    /// <summary>The mark in the slot goes where this one came from. Both are settled at once; only their pictures take time.</summary>
    private void Swap(Gesture held, WeaponSlotUICtrl target)
    {
        // The target must be emptied before it can take the new mark. The displaced one goes to
        // the slot this mark came from, or to the hand if there was none or it doesn't accept.
        MistNumber displaced = target.UnequipMark()!;
        target.EquipMark(mark);
        if (held.Slot != null && held.Slot.CanAcceptMark(displaced))
            held.Slot.EquipMark(displaced);
        else
            ReturnToHand(displaced, held.From);
        // Presses are ignored until then: 0.2 seconds at normal speed, 0.1 at double. Slow or
        // stopped time still gives 0.2, and the division is never by zero.
        shared.Value.SwapEndsAt = Time.UnscaledNow + OccupiedSlotSwapDuration / MathF.Max(1, Time.Scale);
    }

    private void GoHome(Gesture held)
    {
        // Still in a slot after a tap or a refused pull, so it only glides back to the middle.
        if (equippedSlot != null)
        {
            mark.GlideTo(equippedSlot.Object.Position);
            return;
        }
        ReturnToHand(mark, held.From);
        // A mere tap moves the mark back but raises no event, since nothing was taken from its
        // place.
        if (!held.IsDrag)
            return;
        OnReturnedToOrigin?.Invoke(this);
        BattleViews.OnScreen(screen => screen.ForceRefreshEnergyPreview());
    }

    /// <param name="fallback">Where it goes when the deck knows no place for it.</param>
    private static void ReturnToHand(MistNumber returning, Vector3 fallback)
    {
        if (MarkDeckUIController.InstanceOrNull is { } hand)
            returning.Object.SetParent(hand.Container);
        // A known place makes the deck realign the whole hand, not just this mark.
        if (MarkDeckService.InstanceOrNull is { } deck && deck.TryGetHandDefaultPosition(returning.uid, out _))
            deck.SyncAllMarkPositions();
        else
            returning.GlideTo(fallback);
    }

    private void Refuse()
    {
        AudioManager.PlaySfx("UI_Error", 0, 0.35f);
        look.Tremble(0.1f, 0.2f);
    }
}
