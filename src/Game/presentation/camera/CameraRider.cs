namespace Game;

/// <summary>Carries a thing of the world along when an impact jolts the camera, so that it is seen to move less or not at all.</summary>
public sealed class CameraRider : Component
{
    /// <summary>Of the camera's shift and roll; at 1 it also keeps its size, and stands as still as the interface.</summary>
    public float share = 1;

    private Vector2 rest;
    private CameraOffset shown;

    protected override void OnFollowStep()
    {
        if (Camera.Main is not { } camera || camera.Offset == shown)
            return;
        if (shown == default)
            rest = Object.Position2;
        shown = camera.Offset;

        float scale = share < 1 ? 1 : 1 - shown.Zoom / camera.OrthographicSize;
        Object.LocalScale = new Vector2(scale);
        Object.LocalRotation = shown.Roll * share;
        Matrix3x2 roll = Matrix3x2.CreateRotation(float.DegreesToRadians(Object.LocalRotation));
        Vector2 fromMiddle = Vector2.Transform((rest - camera.Object.Position2) * scale, roll);
        Object.Position2 = camera.Object.Position2 + shown.Shift * share + fromMiddle;
    }
}
