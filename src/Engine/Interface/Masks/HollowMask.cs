/*
 * Covers its rectangle with a single fill and leaves the holes to a shader, which fades the veil
 * by the distance to the nearer one. Draw hands over the rectangle and the holes in pixels of the
 * screen, so the holes stay put whatever the canvas's scale. Taps are decided apart from the
 * picture, by Hole.DistanceTo, whose formula has to stay in step with the shader's.
 */
namespace Engine;

/// <summary>A veil in its colour with up to two holes, through which the player sees and taps.</summary>
public sealed class HollowMask : Graphic, IPointerFilter
{
    /// <summary>
    /// The smaller of the two distances joins the holes into one opening. At least one pixel of
    /// feather keeps the two edges of smoothstep apart.
    /// </summary>
    private static readonly Shader Veil = new("Hollow mask", """
        uniform float4 _Area;
        uniform float4 _First;
        uniform float4 _Second;
        uniform float2 _Corners;
        uniform float _Feather;
        uniform float4 _Color;
        uniform float4 _RimColor;
        uniform float _RimWidth;
        uniform float _RimGlow;

        // A hole is its middle and half its size; a negative corner makes it an ellipse.
        float outside(float2 point, float4 hole, float corner) {
            float shorter = min(hole.z, hole.w);
            if (corner < 0) return (length((point - hole.xy) / hole.zw) - 1) * shorter;
            float radius = min(corner, shorter);
            float2 beyond = abs(point - hole.xy) - hole.zw + radius;
            return length(max(beyond, 0)) + min(max(beyond.x, beyond.y), 0) - radius;
        }

        half4 main(float2 at) {
            float2 point = _Area.xy + at * _Area.zw;
            float away = min(outside(point, _First, _Corners.x), outside(point, _Second, _Corners.y));
            float4 veil = float4(_Color.rgb, 1) * _Color.a * smoothstep(0, max(_Feather, 1), away);
            float rim = _RimColor.a * saturate(_RimWidth / 2 + 0.5 - abs(away));
            float near = saturate(1 - abs(away) / max(_RimGlow, 0.001));
            return half4(mix(veil, float4(_RimColor.rgb, 1), max(rim, 0.35 * _RimColor.a * near * near)));
        }
        """);

    /// <summary>
    /// Used for a hole that is not set. It lies about 42426 pixels from the screen's origin, so it
    /// neither thins the veil nor draws a rim there.
    /// </summary>
    private static readonly Hole FarAway = new(new Rect(-30000, -30000, 0, 0));

    public HollowMask()
    {
        Color = "#0D1217C7";
        Material = new Material(Veil);
    }

    public Hole? First { get; set; }

    public Hole? Second { get; set; }

    /// <summary>Pixels of the screen over which the veil thins out around a hole.</summary>
    public float Feather { get; set; } = 14;

    /// <summary>A line around the holes.</summary>
    public Color RimColor { get; set; } = Color.Clear;

    /// <summary>
    /// Shows only when RimColor is not clear. At 4 the line is full up to 1.5 pixels from the edge
    /// and gone at 2.5.
    /// </summary>
    public float RimWidth { get; set; } = 4;

    /// <summary>Pixels of the screen to which the line's light reaches on both sides.</summary>
    public float RimGlow { get; set; }

    /// <summary>False: the holes only show, and the veil takes every tap.</summary>
    public bool LetsTapsThrough { get; set; } = true;

    /// <summary>
    /// A hole that is not set gives null, and null &lt;= 0 is false, so the veil takes the tap. The
    /// edge itself, at distance 0, belongs to the hole; the feathered band outside it does not.
    /// </summary>
    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera) =>
        !LetsTapsThrough || !(First?.DistanceTo(screenPoint) <= 0 || Second?.DistanceTo(screenPoint) <= 0);

    public override void Draw(Painter painter)
    {
        Rect area = Rect.ScreenRect();
        (Hole first, Hole second) = (First ?? FarAway, Second ?? FarAway);
        Overrides.Set("_Area", new Vector4(area.X, area.Y, area.Width, area.Height));
        Overrides.Set("_First", Numbers(first.Area));
        Overrides.Set("_Second", Numbers(second.Area));
        Overrides.Set("_Corners", new Vector2(first.IsEllipse ? -1 : first.CornerRadius, second.IsEllipse ? -1 : second.CornerRadius));
        Overrides.Set("_Feather", Feather);
        Overrides.Set("_Color", ShownColor);
        Overrides.Set("_RimColor", RimColor);
        Overrides.Set("_RimWidth", RimWidth);
        Overrides.Set("_RimGlow", RimGlow);
        painter.Fill(Rect.Local, Color.White);
    }

    /// <summary>
    /// Kept at 0.001 or more, as the ellipse divides by these halves; Hole.DistanceTo has the same
    /// floor.
    /// </summary>
    private static Vector4 Numbers(Rect hole) => new(hole.Center, MathF.Max(hole.Width / 2, 0.001f), MathF.Max(hole.Height / 2, 0.001f));
}
