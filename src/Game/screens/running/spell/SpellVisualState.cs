namespace Game;

/// <summary>The look of the spell that the slots will cast. Equal states look the same.</summary>
public readonly record struct SpellVisualState(
    string DisplayName, SpellVisualId IconId, int TrailColorIndex, int Intensity = 1, bool IsHidden = false)
{
    public string IconAddress => SpellIconAddresses.GetAddress(IconId);

    public bool UsesElementProjectiles => IconId > SpellVisualId.Hidden;
}
