namespace Game;

/// <summary>How an overlay's own contents stay out of the picture behind it.</summary>
public enum RevealHideMode
{
    CanvasGroup = 0,
    SetActive = 1,
}
