namespace Narrative.Guide;

/// <summary>What a line of a guide frames, in pixels of the screen. One that is not valid is a speck in the screen's middle.</summary>
public readonly record struct GuideFocusInfo(bool valid, string targetId, GuideHighlightShape shape, Rect screenRect)
{
    private const float SmallestSide = 4;
    private const string IdPrefix = "id:";

    /// <summary>Its target may still be on the way, or not yet laid out.</summary>
    public bool ShouldRetry => !valid || screenRect.Width < SmallestSide || screenRect.Height < SmallestSide;

    public static GuideFocusInfo Fallback(string id, GuideHighlightShape shape) =>
        new(valid: false, id, shape, Rect.Around(GuideElement.ScreenCenter, new Vector2(2)));

    public static GuideHighlightShape ParseGuideShape(string? name) => name?.ToLowerInvariant() switch
    {
        "rect" or "rectangle" => GuideHighlightShape.Rectangle,
        "circle" or "ellipse" => GuideHighlightShape.Circle,
        _ => GuideHighlightShape.RoundedRect,
    };

    public static string NormalizeGuideTargetId(string? name)
    {
        string id = name?.Trim() ?? "";
        return id.StartsWith(IdPrefix, StringComparison.OrdinalIgnoreCase) ? id[IdPrefix.Length..] : id;
    }

    public GuideFocusInfo CombineFocus(GuideFocusInfo other)
    {
        if (!other.valid)
            return this;
        return valid ? this with { screenRect = screenRect.Union(other.screenRect) } : other;
    }
}
