namespace Engine;

/// <summary>
/// A component that limits what is seen of everything below its object. The canvas stands in the object's own space
/// and is put back as it was afterwards.
/// </summary>
public interface IClip
{
    /// <summary>Clips the canvas, or opens a layer that <see cref="End"/> cuts out.</summary>
    void Begin(SKCanvas canvas);

    void End(SKCanvas canvas) { }
}
