namespace Engine;

/// <summary>Draws all that the cameras see, then the overlay canvases.</summary>
public sealed class DrawingSystem
{
    private const float FadingAlpha = 0.5f;
    private const float GrainSize = 2;

    private readonly List<Camera> cameras = [];
    private readonly DrawList list = new();
    private readonly Painter painter = new();
    private readonly ClipStack clips = new();

    /// <summary>From the lowest depth to the highest.</summary>
    internal List<Camera> Cameras => cameras;

    /// <summary>All that can be seen, from back to front; overlay canvases come last.</summary>
    internal IReadOnlyList<DrawItem> Items
    {
        get
        {
            list.Refresh();
            return list.Items;
        }
    }

    /// <summary>The visuals that are not hidden, each with the opacity of its groups.</summary>
    internal IEnumerable<(Visual Visual, float Alpha)> Shown() =>
        Items.Select(item => (item.Visual, Alpha: list.AlphaOf(item.Group))).Where(one => one.Visual.IsRunning && one.Alpha > 0);

    internal void Add(Camera camera)
    {
        int index = cameras.FindIndex(other => other.Depth > camera.Depth);
        cameras.Insert(index < 0 ? cameras.Count : index, camera);
    }

    internal void Remove(Camera camera) => cameras.Remove(camera);

    internal void OrderChanged() => list.MarkStale();

    /// <summary>Draws the game as it stands now.</summary>
    public void Draw(SKCanvas canvas) => Draw(canvas, 1);

    /// <summary>The same at a fraction of the screen's size.</summary>
    internal void Draw(SKCanvas canvas, float scale)
    {
        list.Refresh();
        painter.Canvas = canvas;
        Matrix3x2 overlayView = ToSurface(Matrix3x2.Identity, scale);
        Cover? cover = LastCover(SeenByCameras(canvas, overlayView), overlayView, null);
        foreach (Camera camera in cameras)
        {
            if (cover is null || camera.CullingMask == 0)
                DrawCamera(canvas, camera, scale);
        }
        DrawAll(canvas, overlayView, null, cover);
    }

    /// <summary>
    /// A grain of each visual, as it looks while it fades in. A screen that practises this has their pictures, letters and shaders
    /// before they are first seen.
    /// </summary>
    public SKPicture RecordGrains(IReadOnlySet<Visual> visuals)
    {
        using var recorder = new SKPictureRecorder();
        SKRect grain = SKRect.Create(GrainSize, GrainSize);
        painter.Canvas = recorder.BeginRecording(grain);
        painter.Canvas.ClipRect(grain);
        foreach (DrawItem item in Items.Where(item => visuals.Contains(item.Visual)))
        {
            Camera? camera = item.IsOverlay ? null : cameras.FindLast(item.IsSeenBy);
            Matrix3x2 view = ToSurface(camera == null ? Matrix3x2.Identity : camera.WorldToScreenMatrix, scale: 1);
            Matrix3x2 place = item.Visual.Object.WorldMatrix * view;
            Vector2 middle = item.Visual.LocalBounds?.Center ?? Vector2.Zero;
            place.Translation = new Vector2(GrainSize / 2) - Vector2.TransformNormal(middle, place);
            painter.Canvas.SetMatrix(place.ToSkia());
            painter.Begin(item.Visual, FadingAlpha);
            Draw(item.Visual);
        }
        return recorder.EndRecording();
    }

    // Less than the surface where bars stand beside the game; their camera sees nothing.
    private SKRect SeenByCameras(SKCanvas canvas, Matrix3x2 overlayView)
    {
        SKRect? seen = null;
        foreach (Camera camera in cameras)
        {
            if (camera.CullingMask == 0)
                continue;
            SKRect pixels = camera.PixelRect.Transform(overlayView).ToSkia();
            seen = SKRect.Union(seen ?? pixels, pixels);
        }
        return seen ?? canvas.DeviceClipBounds;
    }

    private void DrawCamera(SKCanvas canvas, Camera camera, float scale)
    {
        Rect pixels = camera.PixelRect.Transform(ToSurface(Matrix3x2.Identity, scale));
        int saved = canvas.Save();
        canvas.ClipRect(pixels.ToSkia());
        if (camera.Background is { } background)
            canvas.Clear(background.ToSkia());
        Matrix3x2 view = ToSurface(camera.WorldToScreenMatrix, scale);
        if (camera.CullingMask != 0)
            DrawAll(canvas, view, camera, LastCover(canvas.DeviceClipBounds, view, camera));
        canvas.RestoreToCount(saved);
    }

    /// <summary>Draws what the camera sees, or the overlay canvases without one.</summary>
    private void DrawAll(SKCanvas canvas, Matrix3x2 view, Camera? camera, Cover? cover)
    {
        (int first, int end) = RangeOf(camera);
        for (int i = camera is null ? first : cover?.Index ?? first; i < end; i++)
        {
            DrawItem item = list.Items[i];
            Visual visual = item.Visual;
            float alpha = list.AlphaOf(item.Group);
            if (!visual.IsRunning || alpha <= 0 || camera is not null && !item.IsSeenBy(camera))
                continue;
            if (cover is { } above && i < above.Index && above.Hides(visual, view))
                continue;
            clips.ChangeTo(item.Clip, canvas, view);
            canvas.SetMatrix((visual.IsInWorldSpace ? view : visual.Object.WorldMatrix * view).ToSkia());
            if (visual.LocalBounds is { } bounds && canvas.QuickReject(bounds.ToSkia()))
                continue;
            painter.Begin(visual, alpha);
            Draw(visual);
        }
        clips.ChangeTo(null, canvas, view);
        canvas.ResetMatrix();
    }

    private (int First, int End) RangeOf(Camera? camera) =>
        camera is null ? (list.OverlayStart, list.Items.Count) : (0, list.OverlayStart);

    /// <summary>What lies behind something opaque that fills all that is seen need not be drawn.</summary>
    private Cover? LastCover(SKRect seen, Matrix3x2 view, Camera? camera)
    {
        (int first, int end) = RangeOf(camera);
        for (int i = end - 1; i >= first; i--)
        {
            DrawItem item = list.Items[i];
            if (item is not { Visual: { IsOpaque: true, IsRunning: true, LocalBounds: { } bounds }, Clip: null }
                || list.AlphaOf(item.Group) < 1 || camera is not null && !item.IsSeenBy(camera))
                continue;
            Matrix3x2 toSurface = item.Visual.Object.WorldMatrix * view;
            // A pixel is allowed for rounding.
            SKRect area = SKRect.Inflate(bounds.Transform(toSurface).ToSkia(), 1, 1);
            if (toSurface.M12 == 0 && area.Contains(seen))
                return new Cover(i, area);
        }
        return null;
    }

    // One broken picture must not take the others with it, nor fill the log.
    private void Draw(Visual visual)
    {
        int saved = painter.Canvas.SaveCount;
        try
        {
            visual.Draw(painter);
        }
        catch (Exception failure)
        {
            painter.Canvas.RestoreToCount(saved);
            if (!visual.HasFailed)
                Log.Error($"[{visual.GetType().Name}] {visual} could not be drawn", failure);
            visual.HasFailed = true;
        }
    }

    // Screens count pixels from the lower left, surfaces from the upper left.
    private static Matrix3x2 ToSurface(Matrix3x2 toScreen, float scale) =>
        toScreen * new Matrix3x2(scale, 0, 0, -scale, 0, App.Current.Screen.Height * scale);

    /// <summary>Something opaque: its place in the order of drawing, and on the surface.</summary>
    private readonly record struct Cover(int Index, SKRect Area)
    {
        public bool Hides(Visual visual, Matrix3x2 view) =>
            visual is { LocalBounds: { } bounds, IsInWorldSpace: false }
            && Area.Contains(bounds.Transform(visual.Object.WorldMatrix * view).ToSkia());
    }
}
