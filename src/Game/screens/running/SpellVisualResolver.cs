namespace Game;

/// <summary>The look of the spell that the slots will cast.</summary>
public readonly record struct SpellVisualState(string DisplayName, int IconId, int TrailColorIndex, float Intensity, bool IsHidden)
{
    public bool UsesElementProjectiles => IconId > 1;
}

public static class SpellVisualResolver
{
    // TODO: the spell of the slotted marks comes with the in-run screen.
    public static SpellVisualState ResolveCurrent() => new("", 1, -1, 1, false);
}
