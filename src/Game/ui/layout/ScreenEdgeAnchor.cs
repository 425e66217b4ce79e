namespace Game;

/// <summary>Pins a thing of the world to a side of the screen, at the same seen size whatever the camera's zoom.</summary>
public sealed class ScreenEdgeAnchor : Component
{
    /// <summary>The main one when absent.</summary>
    public Camera? targetCamera;
    public Edge edge;
    public float verticalViewport = 0.5f;

    /// <summary>From the edge inwards.</summary>
    public float horizontalOffsetWorld;
    public float verticalOffsetWorld;
    public bool matchOrthographicSize = true;
    public float referenceOrthographicSize = UIScreenFixedHandler.DesignBaselineOrthoSize;
    public Vector2 baseScale = Vector2.One;

    public enum Edge
    {
        Left = 0,
        Right = 1,
    }

    protected override void OnLateStep()
    {
        Camera? camera = targetCamera != null ? targetCamera : Camera.Main;
        if (camera == null)
            return;

        if (matchOrthographicSize && referenceOrthographicSize > 0)
            Object.LocalScale = baseScale * (camera.OrthographicSize / referenceOrthographicSize);

        var offset = new Vector2(edge == Edge.Left ? horizontalOffsetWorld : -horizontalOffsetWorld, verticalOffsetWorld);
        Object.Position2 = camera.ViewportToWorld(new Vector2((int)edge, verticalViewport)) + offset;
    }
}
