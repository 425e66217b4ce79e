namespace Engine;

/// <summary>How far a camera's view is from its rest.</summary>
/// <param name="Shift">In world units.</param>
/// <param name="Roll">Degrees, counter-clockwise.</param>
/// <param name="Zoom">World units taken from half its height: more is nearer.</param>
public readonly record struct CameraOffset(Vector2 Shift, float Roll = 0, float Zoom = 0);
