/*
 * Shows coloured words as a floating popup over a mark. Every path ends in PlayOnMarkObject, which
 * drops blank text and wraps the rest in a colour tag; a mark without an object of its own is
 * replaced by a short-lived anchor at its last position.
 */
namespace KelmoroScript.Reward;

/// <summary>Words that rise from a mark when its effect acts.</summary>
public static class MarkEffectPresentation
{
    private static readonly Color EternityColor = new(0.72f, 0.88f, 1);
    private static readonly Vector2 DefaultMarkPopupOffset = new(0, 46);
    private static readonly Vector2 EternityPopupOffset = new(0, 82);
    private static readonly FloatingPopupStyle MarkPopupStyle = new() { textScaleMultiplier = 1.08f, streamBeat = true };

    public static string ColorText(string text, Color color) => $"<color={color.ToHex()}>{text}</color>";

    public static void PlayEternityOnMark(MistNumber mark) => PlayOnMarkObject(
        mark.Object, MarkDialogStaticConfig.GetMechanismOutcomeText(NumberEffect.Eternity), EternityColor, EternityPopupOffset);

    public static void PlayOnMarkObject(SceneObject? markObject, string? text, Color color, Vector2 popupOffset, bool topMost = false)
    {
        // A caller may pass the text of an effect that has none: null or blank shows no popup.
        if (!string.IsNullOrWhiteSpace(text))
            UiPresentTool.showFloatingPopup(markObject, ColorText(text, color), popupOffset, 1, MarkPopupStyle, topMost);
    }

    /// <summary>For a mark that is gone.</summary>
    public static void PlayAtWorldPosition(Vector3 worldPosition, string? text, Color color, bool topMost = false)
    {
        var anchor = new SceneObject("MarkEffectPresentationAnchor") { Position = worldPosition };
        PlayOnMarkObject(anchor, text, color, DefaultMarkPopupOffset, topMost);
        // The anchor exists just to give the popup a place, so it is removed as soon as the call
        // returns.
        anchor.Destroy();
    }
}
