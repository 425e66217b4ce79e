namespace Narrative.Guide;

/// <summary>Marks the part of a larger <see cref="GuideTarget"/> that a guide frames.</summary>
public sealed class GuideBounds : Component
{
    /// <summary>Added to the margin of the hole.</summary>
    public float extraPadding;

    public bool IsUI => GetUIRect() != null;

    public Visual? GetRenderer() => GuideTarget.RendererOf(Object);

    public RectNode? GetUIRect() => GuideTarget.UIRectOf(Object);

    public Collider? GetCollider() => Object.Get<Collider>();
}
