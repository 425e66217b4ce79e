/*
 * Compiles one shader that callers share and steer through its uniforms. For each point it moves
 * the position into noise space, bends it by a second noise, turns the result into opacity between
 * low and high, and fades that towards the edges of the box.
 */
namespace Art;

/// <summary>The noise that mist, smoke and clouds are made of, in one colour.</summary>
internal static class Haze
{
    /// <summary>
    /// Five octaves add up to at most 0.96875, hence the division by 0.97. Feather holds left, top,
    /// right and bottom as shares of the box: 0.25 reaches full strength a quarter of the way in,
    /// and 0.0001 stands in for 0 because smoothstep needs two different edges. Outside the box the
    /// opacity is 0. The result is premultiplied, so colour must not be.
    /// </summary>
    private const string Source = """
        uniform float2 origin;
        uniform float2 scale;
        uniform float seed;
        uniform float low;
        uniform float high;
        uniform float4 box;
        uniform float4 feather;
        uniform half4 colour;

        float hash(float2 p) {
            float3 q = fract(float3(p.xyx) * 0.1031);
            q += dot(q, q.yzx + 33.33);
            return fract((q.x + q.y) * q.z);
        }
        float value(float2 p) {
            float2 i = floor(p);
            float2 f = fract(p);
            f = f * f * (3.0 - 2.0 * f);
            return mix(mix(hash(i), hash(i + float2(1, 0)), f.x), mix(hash(i + float2(0, 1)), hash(i + float2(1, 1)), f.x), f.y);
        }
        float fbm(float2 p) {
            float s = 0.0;
            float a = 0.5;
            for (int i = 0; i < 5; i++) {
                s += a * value(p);
                p = float2(1.7 * p.x + 0.9 * p.y, 1.7 * p.y - 0.9 * p.x) + 13.7;
                a *= 0.5;
            }
            return s / 0.97;
        }
        half4 main(float2 at) {
            float2 p = (at - origin) / scale + seed * 7.31;
            float n = fbm(p + 0.9 * fbm(p * 0.7 + 3.1));
            float a = smoothstep(low, high, n);
            float2 d = (at - box.xy) / box.zw;
            a *= smoothstep(0.0, max(feather.x, 0.0001), d.x) * smoothstep(0.0, max(feather.z, 0.0001), 1.0 - d.x);
            a *= smoothstep(0.0, max(feather.y, 0.0001), d.y) * smoothstep(0.0, max(feather.w, 0.0001), 1.0 - d.y);
            return half4(colour.rgb, 1) * half(a) * colour.a;
        }
        """;

    /// <summary>
    /// Compiled when the class is initialised, so an error in the source surfaces at first use,
    /// wrapped in a TypeInitializationException.
    /// </summary>
    public static readonly SKRuntimeEffect Shader = SKRuntimeEffect.CreateShader(Source,
        out var errors) ?? throw new InvalidOperationException(errors);
}
