namespace Engine;

/// <summary>
/// The room that something asks for along one axis: never less than the minimum, rather the preferred size,
/// and a share of what is left over. A negative part is not given.
/// </summary>
public readonly record struct LayoutSize(float Min, float Preferred, float Flexible = -1)
{
    /// <summary>Nothing is asked for.</summary>
    public static readonly LayoutSize None = new(-1, -1);
}
