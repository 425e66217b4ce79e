namespace Engine;

/// <summary>Room kept free inside the edges of a rectangle.</summary>
public readonly record struct Padding(int Left, int Right, int Top, int Bottom)
{
    public int Horizontal => Left + Right;

    public int Vertical => Top + Bottom;

    /// <summary>The same room on all sides.</summary>
    public static implicit operator Padding(int all) => new(all, all, all, all);

    internal int Along(Axis axis) => axis == Axis.Horizontal ? Horizontal : Vertical;

    /// <summary>Left or top.</summary>
    internal int Before(Axis axis) => axis == Axis.Horizontal ? Left : Top;
}
