namespace Engine;

/// <summary>Shaders that most games need.</summary>
public static class Shaders
{
    /// <summary>
    /// Eats the picture away: <c>_FadeProgress</c> runs from 1 (whole) to 0 (gone). The edge burns in
    /// <c>_EdgeColor</c>, around it lies <c>_GlowColor</c>.
    /// </summary>
    public static readonly Shader Dissolve = new("Dissolve", """
        uniform float _FadeProgress = 1;
        uniform shader _NoiseTex = noise;
        uniform float _NoiseScale = 10;
        uniform float4 _EdgeColor = #FFB45A;
        uniform float4 _GlowColor = #FF6A2A;
        uniform float _EdgeWidth = 0.1;
        uniform float _DissolveSmooth = 0.12;

        // The noise is mirrored at its borders, so that it has no seams.
        half grain(float2 at) { return _NoiseTex.eval(abs(fract(at * 0.5) * 2 - 1)).r; }

        half4 main(float2 at) {
            half4 color = picture(at);
            float reach = _EdgeWidth + _DissolveSmooth;
            float eaten = (1 - _FadeProgress) * (1 + reach);
            float left = grain(at * _NoiseScale * 0.1 - float2(0, eaten * 0.15)) + reach - eaten;
            float whole = smoothstep(0, max(_DissolveSmooth, 0.001), left);
            float burning = _FadeProgress >= 1 ? 0 : 1 - smoothstep(_EdgeWidth * 0.5, reach, left);
            half3 fire = mix(half3(_GlowColor.rgb), half3(_EdgeColor.rgb), half(smoothstep(0, reach, left)));
            return half4(mix(color.rgb, fire * color.a, half(burning)), color.a) * half(whole);
        }
        """);

    /// <summary>
    /// Covers with <c>_Color</c> along the diagonal from the upper left while <c>_Progress</c> runs from 0 to 1; with
    /// <c>_WipeOut</c> 1 the same front uncovers.
    /// </summary>
    public static readonly Shader DiagonalWipe = new("Diagonal wipe", """
        uniform float _Progress;
        uniform float _WipeOut;
        uniform float4 _Color = #0D1217;
        uniform float4 _EdgeColor = #D9B25F;
        uniform float _EdgeWidth = 0.04;

        half4 main(float2 at) {
            float place = 0.5 * (at.x + 1 - at.y) + 0.08 * noise(at * float2(9, 16));
            float passed = _Progress * (1.09 + _EdgeWidth) - place;
            half covered = half(smoothstep(0, 0.006, _WipeOut > 0.5 ? _EdgeWidth - passed : passed));
            half edge = half(step(0, passed) * (1 - smoothstep(0, _EdgeWidth, passed)));
            half glitter = half(0.55 + 0.9 * pow(noise(at * float2(160, 340) + _Progress * 7), 3));
            return half4(mix(half3(_Color.rgb), half3(_EdgeColor.rgb) * glitter, edge), 1) * covered;
        }
        """);
}
