namespace Game;

/// <summary>Puts a large element above or below a small one, so that it stays on its canvas.</summary>
public sealed class AdaptiveUIPosition : Component
{
    public RectNode? smallUI;
    public RectNode? largeUI;

    /// <summary>The gap between the two, in pixels of the canvas.</summary>
    public float verticalDistancePadding;

    /// <summary>Whether the log names the small one's middle or its top as the point measured from; the place is the same.</summary>
    public bool useCenterAsReference = true;

    /// <summary>From middle to middle, as last computed.</summary>
    public float verticalDistanceTotal;

    /// <summary>Whether the large one stood above the small one before it was placed.</summary>
    public bool defaultIsTop = true;

    public Vector2 GetSmallUISize() => smallUI != null ? smallUI.Size * Vector2.Abs(smallUI.Object.WorldScale) : Vector2.Zero;

    public void InitPosition()
    {
        if (IsSetUp())
            Recalculate();
    }

    public void Recalculate()
    {
        if (Object.RootCanvas() is not { } canvas || largeUI == null)
            Log.Error("Canvas或largeUI引用为空！");
        else if (smallUI == null)
            Log.Error("smallUIRectTransform 未赋值！");
        else
            Place(largeUI, smallUI.RectIn(canvas.Object), canvas.Object);
    }

    protected override void OnStart() => IsSetUp();

    private bool IsSetUp()
    {
        if (Object.RootCanvas() == null)
        {
            Log.Error("未找到Canvas组件！请确保脚本在Canvas层级下。");
            return false;
        }
        if (smallUI == null)
            Log.Warning("smallUI引用为空！");
        return true;
    }

    // All in the canvas's own space, so that it holds for every kind of canvas and size of window.
    private void Place(RectNode popup, Rect small, SceneObject canvas)
    {
        Rect room = canvas.Rect!.Local;
        Rect large = popup.RectIn(canvas);
        Vector2 half = large.Size / 2;
        defaultIsTop = small.Center.Y < large.Center.Y;
        verticalDistanceTotal = verticalDistancePadding + small.Height / 2 + half.Y;
        float above = small.Center.Y + verticalDistanceTotal;
        float below = small.Center.Y - verticalDistanceTotal;
        var middle = new Vector2(
            MathF.Min(MathF.Max(small.Center.X, room.X + half.X), room.Right - half.X),
            Overflow(above) <= Overflow(below) ? above : below);
        popup.Object.Position2 += canvas.ToWorld(middle) - canvas.ToWorld(large.Center);
        Log.Info($"a位置: {small.Center}, b位置: {middle}, 方向: {(middle.Y == above ? "上方" : "下方")}, 垂直距离: {verticalDistanceTotal}, "
            + $"参考点: {(useCenterAsReference ? "中心" : "头顶中点")}");

        float Overflow(float y) => MathF.Max(0, y + half.Y - room.Top) + MathF.Max(0, room.Y - (y - half.Y));
    }
}
