/*
 * Lets the player reorder blessings by dragging. OnSlotDragStarted makes the copy, OnSlotDragged
 * moves the slot within the slots list, and OnSlotDragEnded starts Settle, which brings the copy
 * to its seat. Slide eases the slots towards the seats that the list gives them, and the copy
 * towards the finger. FinishSettle ends it by tidying up and saving the new order.
 */
using System.Collections;

namespace Game;

// The player drags a blessing to another place. A copy follows the finger, and the others glide out of its way.
public sealed partial class RogueBuffDisplayPanel
{
    private const float NeighborSlideSpeed = 18;
    private const float CursorFollowSpeed = 22;
    private const float SettleDuration = 0.14f;
    private const float DraggedSlotAlpha = 0.45f;
    private const float DragPreviewScale = 1.08f;

    /// <summary>How far the finger must have passed the middle of a neighbour to change places with it.</summary>
    private const float DragReorderHysteresis = 0.18f * RogueBuffDisplaySlot.Size;

    public void OnSlotDragStarted(RogueBuffDisplaySlot slot)
    {
        // The last drop is still settling, so it is finished at once. Its order is saved and its
        // copy removed before a new copy takes the field.
        if (dragPreview != null)
            FinishSettle();
        if (slot.LinkedBuff is not { } buff)
            return;
        AudioManager.PlaySfx("UI_Click_Small");
        draggingSlot = slot;
        slot.group.Alpha = DraggedSlotAlpha;
        // Without a bar it offers no sale and makes no sound, but has to be told its counter.
        RogueBuffDisplaySlot copy = RogueBuffDisplaySlot.AddTo(slotContainer);
        copy.Initialize(buff);
        copy.OnCounterChanged(buff.rogueLogic.CounterNumerator, buff.rogueLogic.CounterDenominator);
        copy.group.Alpha = 0.95f;
        dragPreview = copy.Object;
        dragPreview.Name = "DragPreviewBuffSlot";
        dragPreview.LocalScale = new Vector2(DragPreviewScale);
        dragPreviewTarget = slot.Object.LocalPosition;
        dragPreview.LocalPosition = dragPreviewTarget;
    }

    public void OnSlotDragged(RogueBuffDisplaySlot slot, PointerEvent pointer)
    {
        if (slot != draggingSlot)
            return;
        dragPreviewTarget = new Vector3(slotContainer.FromScreen(pointer.Position), 0);
        int place = slots.IndexOf(slot);
        int goal = place;
        // Higher places have a greater Y. With slots of size 100 and seats at 0 and -100, moving
        // up from the second needs Y above 18 and moving back needs Y below -118, so a finger
        // resting between them causes no flicker. The loops let one fast move pass several seats,
        // and the second stops at the first empty slot.
        while (goal > 0 && dragPreviewTarget.Y > SeatOf(goal - 1).Y + DragReorderHysteresis)
            goal--;
        while (slots.ElementAtOrDefault(goal + 1).IfAlive() is { LinkedBuff: not null }
            && dragPreviewTarget.Y < SeatOf(goal + 1).Y - DragReorderHysteresis)
        {
            goal++;
        }
        // The goal is the place in the finished list, so it needs no correction after the removal:
        // b moved from 1 to 3 in a, b, c, d gives a, c, d, b.
        slots.RemoveAt(place);
        slots.Insert(goal, slot);
    }

    public void OnSlotDragEnded(RogueBuffDisplaySlot slot)
    {
        if (slot != draggingSlot)
            return;
        // From here Slide leaves the copy alone, and Settle moves it.
        draggingSlot = null;
        AudioManager.PlaySfx("UI_Click_Small");
        settle = StartRoutine(Settle(slot));
    }

    /// <summary>
    /// The share of the remaining way to cover in this frame, the same over time at any frame rate:
    /// at speed 18 one frame of 1/60 second covers about 26%, and so do two of 1/120.
    /// </summary>
    private static float ShareOfWay(float speed) => 1 - MathF.Exp(-speed * Time.UnscaledDelta);

    private void Slide()
    {
        for (int place = 0; place < slots.Count; place++)
        {
            RectNode slot = slots[place].Object.Rect!;
            slot.AnchoredPosition = Vector2.Lerp(slot.AnchoredPosition, SeatOf(place), ShareOfWay(NeighborSlideSpeed));
        }
        if (draggingSlot != null)
            dragPreview!.LocalPosition = Vector3.Lerp(dragPreview.LocalPosition, dragPreviewTarget, ShareOfWay(CursorFollowSpeed));
    }

    private IEnumerator Settle(RogueBuffDisplaySlot slot)
    {
        slot.group.Alpha = 0;
        // Seated at once while invisible, so that its position gives the copy its goal.
        slot.Object.Rect!.AnchoredPosition = SeatOf(slots.IndexOf(slot));
        Vector3 start = dragPreview!.LocalPosition;
        Vector3 seat = slot.Object.LocalPosition;
        yield return Glide.Unscaled(SettleDuration, t => dragPreview.LocalPosition = Vector3.Lerp(start, seat, Ease.SmoothStep(t)));
        // Cleared first, so that EndSlide does not stop the routine that is calling it.
        settle = null;
        FinishSettle();
    }

    /// <summary>
    /// Dragging changes just the slots list; here the order is passed on and written to disk.
    /// </summary>
    private void FinishSettle()
    {
        EndSlide();
        SeatSlots();
        SyncBuffOrderFromSlots(saveToDisk: true);
    }

    private void EndSlide()
    {
        settle?.Stop();
        draggingSlot = null;
        // The dragged slot was dimmed, or hidden while settling, and must be seen again once the
        // copy goes.
        slots.ForEach(slot => slot.group.Alpha = 1);
        if (dragPreview != null)
            dragPreview.Destroy();
    }
}
