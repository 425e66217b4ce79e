namespace Game;

/// <summary>How a floating text differs from the plain one; a 0 leaves a number as it is.</summary>
public record struct FloatingPopupStyle
{
    public float textScaleMultiplier;
    public bool disableScalePop;
    public bool trembleWhileFloating;
    public float trembleIntensity;

    /// <summary>One of a quick succession: it rises further and fades by itself.</summary>
    public bool streamBeat;
}
