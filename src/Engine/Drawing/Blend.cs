namespace Engine;

/// <summary>How a picture joins what lies below it.</summary>
public enum Blend
{
    Normal,

    /// <summary>Adds its light: glows, flares, sparks.</summary>
    Add,

    /// <summary>Darkens by its colour: cracks, shadows.</summary>
    Multiply,

    /// <summary>Adds light without burning out.</summary>
    Screen,
}
