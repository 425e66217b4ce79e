/*
 * Tells a hold from a shorter press: a pointer going down on an enabled button starts a routine
 * that adds up frame times until holdTime is reached or isHolding is cleared.
 */
using System.Collections;

namespace Game;

/// <summary>Marks the button of its object as selected: red by a tap, blue by a hold.</summary>
public sealed class ButtonClickCtrl : Component, IPointerDown, IPointerUp
{
    public float holdTime;

    private bool isHolding;

    public bool IsLongPress { get; private set; }

    public bool IsSelected { get; private set; }

    private bool IsUsable => Object.Get<Button>()!.Enabled;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!IsUsable)
            return;
        isHolding = true;
        IsLongPress = false;
        StartRoutine(Press());
    }

    public void OnPointerUp(PointerEvent pointer) => isHolding &= !IsUsable;

    public void OnPointerClick() => Mark(isSelected: true, new Color(1, 0, 0));

    public void OnLongPress() => Mark(isSelected: true, new Color(0, 0, 1));

    public void CancelHighlight() => Mark(isSelected: false, Color.White);

    /// <summary>
    /// Clearing isHolding also ends a running Press without a mark. The colour stays;
    /// CancelHighlight turns it white.
    /// </summary>
    public void InitButton() => isHolding = IsLongPress = IsSelected = false;

    private void Mark(bool isSelected, Color color)
    {
        IsSelected = isSelected;
        Object.Get<Image>()!.Color = color;
    }

    private IEnumerator Press()
    {
        for (float held = 0; isHolding && held < holdTime; held += Time.Delta)
            yield return null;
        // The loop ends for either of two reasons; isHolding is still true if the time ran out
        // before the release.
        IsLongPress = isHolding;
        if (IsLongPress)
            OnLongPress();
    }
}
