namespace Engine;

/// <summary>Where a particle goes from the place of its birth.</summary>
public enum ParticleMotion
{
    /// <summary>Away from the middle.</summary>
    Outward,
    Inward,

    /// <summary>Along the layer's heading.</summary>
    Straight,

    /// <summary>Around the middle, counter-clockwise.</summary>
    Orbit,
}
