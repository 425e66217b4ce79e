namespace Engine;

/// <summary>Shows nothing, but hands on a recording of each frame in which something is drawn as it was not before.</summary>
public sealed class RecordingScreen(int width, int height, Action<SKPicture> keep) : Screen(width, height)
{
    private readonly SKPictureRecorder recorder = new();
    private readonly HashSet<Look> seen = [];

    public override bool IsWatched => true;

    public override SKCanvas? BeginDrawing()
    {
        int before = seen.Count;
        bool isRolled = App.Current.Drawing.Cameras.Exists(camera => camera.ViewRotation != 0);
        foreach ((Visual visual, float alpha) in App.Current.Drawing.Shown())
        {
            Color color = visual is Graphic graphic ? graphic.ShownColor : visual.Color;
            if (color.A > 0)
                seen.Add(new Look(visual.Name, visual.Material?.Shader, color.WithAlpha(1) != Color.White, color.A * alpha < 1, isRolled));
        }
        return seen.Count > before ? recorder.BeginRecording(new SKRect(0, 0, Width, Height)) : null;
    }

    public override void EndDrawing() => keep(recorder.EndRecording());

    /// <summary>What makes the graphics side take another shader or picture.</summary>
    private readonly record struct Look(string Name, Shader? Shader, bool IsTinted, bool IsFaded, bool IsRolled);
}
