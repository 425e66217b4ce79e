namespace Engine;

/// <summary>Colour filters that lay a colour over a picture, kept for the next frame.</summary>
internal sealed class TintFilters
{
    /// <summary>A colour that is tweened passes through many values; old ones are dropped together.</summary>
    private const int Most = 512;

    private readonly Dictionary<SKColor, SKColorFilter> known = [];

    /// <summary>Null for white. Opacity does not count.</summary>
    public SKColorFilter? For(Color color)
    {
        SKColor key = (color with { A = 1 }).ToSkia();
        if (key == SKColors.White)
            return null;
        if (known.TryGetValue(key, out SKColorFilter? filter))
            return filter;
        if (known.Count >= Most)
            Clear();
        filter = SKColorFilter.CreateBlendMode(key, SKBlendMode.Modulate);
        known.Add(key, filter);
        return filter;
    }

    private void Clear()
    {
        foreach (SKColorFilter filter in known.Values)
            filter.Dispose();
        known.Clear();
    }
}
