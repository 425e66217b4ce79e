namespace Game;

/// <summary>A value on the screen, and the hidden label of which copies tell its changes.</summary>
public sealed record ChangeValueDisplayInfo(
    Label valueTextTMP, Label changeTextTMP, Color originalColor, Color targetColor, Vector2 originalScale,
    Action? OnChangeComplete = null);
