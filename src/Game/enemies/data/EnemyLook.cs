namespace Game;

/// <summary>
/// What an enemy's script is given besides its effects, by the names of its fields. Places are x and y from the unit's origin.
/// </summary>
public sealed class EnemyLook
{
    /// <summary>The field that holds the renderer of the figure.</summary>
    public string? Body;

    /// <summary>Other forms of the figure, as glyphs.</summary>
    public Dictionary<string, string> Sprites = [];

    /// <summary>Pictures, by address.</summary>
    public Dictionary<string, string> Icons = [];

    /// <summary>Templates of summoned units and signs, by address.</summary>
    public Dictionary<string, string> Children = [];

    /// <summary>Small things that stand beside the figure.</summary>
    public Dictionary<string, Prop> Props = [];

    /// <summary>Anchors over the weapon's slots, by slot.</summary>
    public Dictionary<string, int> OverSlots = [];
    public Dictionary<string, float[]> Anchors = [];
    public Dictionary<string, float[][]> AnchorLists = [];
    public Dictionary<string, float> Values = [];

    public sealed record Prop(string Glyph, float[] At);
}
