namespace KelmoroScript.Reward;

/// <summary>Words that rise from a mark when its effect acts.</summary>
public static class MarkEffectPresentation
{
    private static readonly FloatingPopupStyle MarkPopupStyle = new() { textScaleMultiplier = 1.08f, streamBeat = true };

    public static void PlayEternityOnMark(MistNumber mark) => UiPresentTool.showFloatingPopup(
        mark.Object, $"<color=#B8E0FF>{MarkDialogStaticConfig.GetMechanismOutcomeText(NumberEffect.Eternity)}</color>",
        new Vector2(0, 82), 1, MarkPopupStyle);
}
