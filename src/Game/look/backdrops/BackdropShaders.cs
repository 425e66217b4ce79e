namespace Game;

/// <summary>
/// They show one part of their picture (<c>_Part</c>: left, bottom, width and height as shares) and change it less and less
/// towards its edges, so that it lies on the unchanged picture without a seam.
/// </summary>
internal static class BackdropShaders
{
    private const string Shared = """
        uniform float4 _Part;
        const float Turn = 6.2832;

        half4 part(float2 at) { return picture(_Part.xy + at * _Part.zw); }
        float inside(float2 at) { float2 hump = 4 * at * (1 - at); return hump.x * hump.y; }

        """;

    /// <summary><c>_Rhythm</c>: swings a second, the share of a swing by which it is ahead, and waves over its height.</summary>
    public static readonly Shader Sway = new("Sway", Shared + """
        uniform float _Reach;
        uniform float3 _Rhythm;

        half4 main(float2 at) {
            float swing = sin(Turn * (_Time * _Rhythm.x + _Rhythm.y + at.y * _Rhythm.z));
            return part(at + float2(_Reach * swing * inside(at), 0)) * half(min(1, 12 * inside(at)));
        }
        """);

    /// <summary>
    /// What glows grows brighter in a wave that runs down from the middle of the upper edge, once in <c>_Period</c> seconds.
    /// </summary>
    public static readonly Shader Pulse = new("Pulse", Shared + """
        uniform float _Period;

        half4 main(float2 at) {
            half4 color = part(at);
            float behind = fract(_Time / _Period - 0.6 * length(at - float2(0.5, 1)));
            float wave = smoothstep(0, 0.12, behind) * (1 - smoothstep(0.12, 0.5, behind));
            half3 lit = color.rgb * half(1 + 0.9 * wave * smoothstep(0.25, 0.6, color.r));
            return half4(min(lit, 1), 1) * half(min(1, 4 * inside(at)));
        }
        """);
}
