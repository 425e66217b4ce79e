/*
 * Draws the manual's three sprites in code with SkiaSharp shapes, paths and gradients, so no
 * picture is loaded for them. Each property reads a GameLocal whose factory gives the sprite a
 * name, a size and the method that paints it. The paint methods use fixed coordinates that fit
 * that size, so size and drawing have to be changed together.
 */
namespace Engine.Manual;

/// <summary>Pictures for the manual's scenes, drawn when they are first seen.</summary>
internal static class Drawings
{
    private static readonly GameLocal<Sprite> lantern = new(() => new Sprite("Lantern", 400, 500, DrawLantern));
    /// <summary>
    /// The border of 32 is wider than the corner radius of 28 in DrawPlate, so the whole curve
    /// stays within the corner pieces and slicing stretches straight edges alone.
    /// </summary>
    private static readonly GameLocal<Sprite> plate = new(() => new Sprite("Plate", 96, 96, DrawPlate) { Border = new Edges(32) });
    private static readonly GameLocal<Sprite> ghost = new(() => new Sprite("Ghost", 440, 520, DrawGhost));

    /// <summary>Pale, with round corners: to be sliced and tinted.</summary>
    public static Sprite Plate => plate.Value;

    public static Sprite Ghost => ghost.Value;

    public static Sprite Lantern => lantern.Value;

    private static void DrawPlate(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawRoundRect(0, 0, 96, 96, 28, 28, paint);
        paint.Color = new SKColor(0xC0, 0xC0, 0xC0);
        // Inset by 4 on every side, with the radius down from 28 to 24, which leaves a white rim
        // of even width around the grey.
        canvas.DrawRoundRect(4, 4, 88, 88, 24, 24, paint);
    }

    private static void DrawGhost(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        using SKPath body = SKPath.ParseSvgPathData(
            "M30 490Q70 380 60 200A160 170 0 0 1 380 200Q370 380 410 490Q350 500 320 440Q280 520 220 450Q160 520 120 440Q90 500 30 490Z");
        using SKPath face =
            SKPath.ParseSvgPathData("M110 170L200 215Q130 260 110 170ZM330 170L240 215Q310 260 330 170ZM180 320Q220 260 260 320Z");
        paint.Shader = SKShader.CreateLinearGradient(
            new SKPoint(0, 30), new SKPoint(0, 500), [new SKColor(0xE6, 0xF0, 0xFF), new SKColor(0x5A, 0x6C, 0xB8)],
            SKShaderTileMode.Clamp);
        canvas.DrawPath(body, paint);
        // A shader takes the place of the paint's colour, so it has to go before the dark face is
        // drawn.
        paint.Shader = null;
        paint.Color = new SKColor(0x14, 0x1A, 0x38);
        canvas.DrawPath(face, paint);
    }

    private static void DrawLantern(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0x3A, 0x47, 0x52) };
        canvas.DrawRoundRect(130, 40, 140, 60, 30, 30, paint);
        canvas.DrawRoundRect(60, 90, 280, 360, 60, 60, paint);
        paint.Shader = SKShader.CreateRadialGradient(
            new SKPoint(200, 290), 190,
            [new SKColor(0xFF, 0xF3, 0xC8), new SKColor(0xFF, 0xB4, 0x5A), new SKColor(0x8A, 0x3A, 0x14)], SKShaderTileMode.Clamp);
        canvas.DrawRoundRect(90, 130, 220, 280, 40, 40, paint);
        paint.Shader = null;
        paint.Color = new SKColor(0x3A, 0x47, 0x52);
        // 193 plus half of 14 is 200, the middle of the canvas, so the bar parts the glass evenly.
        canvas.DrawRect(193, 130, 14, 280, paint);
    }
}
