namespace Engine;

/// <summary>Draws all that the cameras see, then the overlay canvases.</summary>
public sealed class DrawingSystem
{
    private readonly List<Camera> cameras = [];
    private readonly DrawList list = new();
    private readonly Painter painter = new();

    internal IReadOnlyList<Camera> Cameras => cameras;

    /// <summary>All that can be seen, from back to front.</summary>
    internal IReadOnlyList<DrawItem> Items
    {
        get
        {
            list.Refresh();
            return list.Items;
        }
    }

    internal void Add(Camera camera) => cameras.Add(camera);

    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal void OrderChanged() => list.MarkStale();

    /// <summary>Draws the game as it stands now.</summary>
    public void Draw(SKCanvas canvas)
    {
        list.Refresh();
        painter.Canvas = canvas;
        Screen screen = App.Current.Screen;
        foreach (Camera camera in cameras.OrderBy(camera => camera.Depth))
            DrawCamera(canvas, camera, screen);
        DrawAll(canvas, ToSurface(Matrix3x2.Identity, screen), overlay: true, ~0);
    }

    private void DrawCamera(SKCanvas canvas, Camera camera, Screen screen)
    {
        Rect pixels = camera.PixelRect;
        canvas.Save();
        canvas.ClipRect(new SKRect(pixels.X, screen.Height - pixels.Top, pixels.Right, screen.Height - pixels.Y));
        if (camera.Background is { } background)
            canvas.Clear(background.ToSkia());
        DrawAll(canvas, ToSurface(camera.WorldToScreenMatrix, screen), overlay: false, camera.CullingMask);
        canvas.Restore();
    }

    private void DrawAll(SKCanvas canvas, Matrix3x2 view, bool overlay, int mask)
    {
        foreach (DrawItem item in list.Items)
        {
            if (item.IsOverlay != overlay || (mask & 1 << item.Visual.Object.Layer) == 0)
                continue;
            painter.Alpha = item.Group is null ? 1 : item.Group.TotalAlpha;
            if (painter.Alpha <= 0)
                continue;
            Matrix3x2 matrix = item.Visual.Object.WorldMatrix * view;
            canvas.SetMatrix(new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1));
            item.Visual.Draw(painter);
        }
        canvas.ResetMatrix();
    }

    // Screens count pixels from the lower left, surfaces from the upper left.
    private static Matrix3x2 ToSurface(Matrix3x2 toScreen, Screen screen) =>
        toScreen * new Matrix3x2(1, 0, 0, -1, 0, screen.Height);
}
