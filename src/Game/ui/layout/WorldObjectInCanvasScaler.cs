namespace Game;

/// <summary>Undoes the zoom of a tall screen on a thing of the world that stands in a canvas.</summary>
public sealed class WorldObjectInCanvasScaler : Component
{
    private Vector2 baseScale;

    protected override void OnStart()
    {
        baseScale = Object.LocalScale;
        OnLateStep();
    }

    protected override void OnLateStep() =>
        Object.LocalScale = baseScale * (UIScreenFixedHandler.DesignBaselineOrthoSize / UIScreenFixedHandler.BaseOrthographicSize);
}
