namespace Engine;

/// <summary>
/// How letters look, all but their colour. Sizes are pixels of the interface. Roles of the design are values of it,
/// and a part is changed with "with": <c>Type.Title with { Size = 84 }</c>.
/// </summary>
public sealed record TextStyle(string Font = "NotoSansSC-Regular", float Size = 36)
{
    /// <summary>From line to line; the face's own height when 0.</summary>
    public float LineHeight { get; init; }
}
