namespace Engine.Manual;

/// <summary>Pictures for the manual's scenes, drawn when they are first seen.</summary>
internal static class Drawings
{
    private static readonly GameLocal<Sprite> lantern = new(() => new Sprite("Lantern", 400, 500, DrawLantern));

    public static Sprite Lantern => lantern.Value;

    private static void DrawLantern(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0x3A, 0x47, 0x52) };
        canvas.DrawRoundRect(130, 40, 140, 60, 30, 30, paint);
        canvas.DrawRoundRect(60, 90, 280, 360, 60, 60, paint);
        paint.Shader = SKShader.CreateRadialGradient(
            new SKPoint(200, 290), 190, [new SKColor(0xFF, 0xF3, 0xC8), new SKColor(0xFF, 0xB4, 0x5A), new SKColor(0x8A, 0x3A, 0x14)], SKShaderTileMode.Clamp);
        canvas.DrawRoundRect(90, 130, 220, 280, 40, 40, paint);
        paint.Shader = null;
        paint.Color = new SKColor(0x3A, 0x47, 0x52);
        canvas.DrawRect(193, 130, 14, 280, paint);
    }
}
