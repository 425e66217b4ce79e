namespace Engine.Testing;

/// <summary>Has every frame drawn, by the processor, into memory that nobody looks at.</summary>
public sealed class UnseenScreen(int width, int height) : Screen(width, height), IDisposable
{
    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(width, height));

    public override SKCanvas BeginDrawing() => surface.Canvas;

    public void Dispose() => surface.Dispose();
}
