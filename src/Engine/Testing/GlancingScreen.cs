namespace Engine.Testing;

/// <summary>Shows one frame in so many on another screen: hours pass in minutes, and yet all that lasts a moment is drawn.</summary>
public sealed class GlancingScreen(Screen seen, int framesApart) : Screen(seen.Width, seen.Height)
{
    public override bool IsWatched => seen.IsWatched;

    public override SKCanvas? BeginDrawing() => Time.Frame % framesApart == 0 ? seen.BeginDrawing() : null;

    public override void EndDrawing() => seen.EndDrawing();

    public override void Practise(SKPicture frame) => seen.Practise(frame);

    public override void ReadShrunk(SKSurface drawn, SKBitmap pixels) => seen.ReadShrunk(drawn, pixels);

    public override void ReleaseUnused() => seen.ReleaseUnused();
}
