namespace Game;

/// <summary>
/// The programs behind the game's materials. Those that say "on a square" ignore their picture: give them
/// <see cref="Sprite.White"/>.
/// </summary>
internal static class GameShaders
{
    /// <summary>Covers, or with _WipeOut 1 uncovers, like mist that burns away.</summary>
    public static readonly Shader Erosion = new("Erosion", """
        uniform float _Progress;
        uniform float _WipeOut = 1;
        uniform float4 _EdgeColor = #CFE8E6;

        half4 main(float2 at) {
            float grain = 0.7 * noise(at * float2(4, 9)) + 0.3 * noise(at * float2(17, 38));
            float left = grain + 0.1 - 1.1 * (_WipeOut > 0.5 ? _Progress : 1 - _Progress);
            half4 color = picture(at);
            return mix(half4(_EdgeColor) * color.a, color, half(smoothstep(0.02, 0.1, left))) * half(smoothstep(0, 0.03, left));
        }
        """);

    /// <summary>On a square: fog closes from the rim to the middle.</summary>
    public static readonly Shader FoldFog = new("Fold fog", """
        uniform float _Progress;
        uniform float4 _Color = #C9D6DC;

        float2 turned(float2 p, float angle) { return float2(p.x * cos(angle) - p.y * sin(angle), p.x * sin(angle) + p.y * cos(angle)); }

        half4 main(float2 at) {
            float2 p = at * 2 - 1;
            float cloud = 0.6 * noise(turned(p, _Time * 0.7) * 3.5 + 7) + 0.4 * noise(turned(p, -_Time * 0.9) * 7 + 20);
            float radius = length(p) + (cloud - 0.5) * 0.3;
            float closed = smoothstep(0.55 - _Progress * 1.1, 0.85 - _Progress * 1.1, radius);
            float alpha = 0.9 * closed * smoothstep(0, 0.3, _Progress) * (1 - smoothstep(0.45, 0.85, radius));
            return half4(half3(_Color.rgb * (0.75 + 0.35 * cloud)), 1) * half(alpha);
        }
        """);

    /// <summary>Seven pieces: their borders open from the middle and glow, then they move apart as embers.</summary>
    public static readonly Shader FoldCrack = new("Fold crack", """
        uniform float _CrackProgress;
        uniform float _SplitProgress;
        uniform float4 _Color = #FFB050;

        float2 seed(float i) {
            return i < 0.5 ? float2(0.01, 0) : (0.2 + 0.07 * dice(float2(i, 3))) * float2(cos(i * 1.047 + 0.3), sin(i * 1.047 + 0.3));
        }

        // The seed of the piece in which a point lies, and how far its border is.
        float3 piece(float2 p) {
            float nearest = 9, second = 9;
            float2 own = float2(0);
            for (float i = 0; i < 7; i++) {
                float far = distance(p, seed(i));
                if (far < nearest) { second = nearest; nearest = far; own = seed(i); }
                else second = min(second, far);
            }
            return float3(own, second - nearest);
        }

        half4 main(float2 at) {
            float2 p = at - 0.5;
            float2 jag = (float2(noise(at * 22), noise(at * 22 + 9)) - 0.5) * 0.035;
            float2 own = piece(p / (1 + 0.36 * _SplitProgress) + jag).xy;
            float2 from = p - own * 0.36 * _SplitProgress;
            float3 there = piece(from + jag);
            half4 color = picture(from + 0.5) * half(step(distance(there.xy, own), 0.001));
            float opened = 1 - smoothstep(_CrackProgress * 0.6 - 0.1, _CrackProgress * 0.6, length(from));
            float glow = opened * (1 - smoothstep(0.004, 0.028, there.z)) + _SplitProgress * 0.6 * noise(from * 30);
            return half4(mix(color.rgb, half3(_Color.rgb) * color.a, half(min(glow, 1))), color.a);
        }
        """);

    /// <summary>On a square of 3 units: the dome over a mark, whole or, with _Danger 1, cracked and flickering.</summary>
    public static readonly Shader Dome = new("Dome", """
        uniform float4 _Color = #6FE0FF;
        uniform float _Danger;

        float honeycomb(float2 p) {
            float2 size = float2(1, 1.732);
            float2 a = abs(mod(p, size) - size / 2), b = abs(mod(p - size / 2, size) - size / 2);
            float2 cell = dot(a, a) < dot(b, b) ? a : b;
            return smoothstep(0.44, 0.5, max(cell.x, dot(cell, float2(0.5, 0.866))));
        }

        half4 main(float2 at) {
            float2 p = (at - 0.5) / 0.4;
            float radius = length(p), inside = step(radius, 1);
            float line = 1 - smoothstep(0.008, 0.03, abs(radius - 1));
            float alpha = 0.7 * line + 0.4 * exp(-abs(radius - 1) * 14) * (1 - smoothstep(1.1, 1.25, radius));
            alpha += inside * radius * radius * 0.12 * honeycomb(p * 4);
            if (_Danger > 0.5) {
                float turn = abs(fract(atan(p.y, p.x) * 0.4775 + 0.12 * noise(float2(radius * 9, 2))) - 0.3);
                alpha += inside * smoothstep(0.55, 0.8, radius) * (1 - smoothstep(0.004, 0.014, turn));
                alpha *= 0.8 + 0.4 * dice(float2(mod(floor(_Time * 8), 97), 1));
            } else {
                alpha += inside * 0.22 * (1 - smoothstep(0, 0.22, abs(p.x - p.y - (fract(_Time / 2.2) * 8 - 4))));
            }
            return half4(mix(half3(_Color.rgb), half3(1), half(0.4 * line)), 1) * half(min(alpha, 1));
        }
        """);

    /// <summary>On a rectangle whose width divided by its height is _Aspect: four corner brackets.</summary>
    public static readonly Shader Corners = new("Corners", """
        uniform float _Aspect = 1;
        uniform float4 _Color = #FF5A4A;

        half4 main(float2 at) {
            float2 inset = (0.5 - abs(at - 0.5)) * float2(max(_Aspect, 1), max(1 / _Aspect, 1));
            float line = 1 - smoothstep(0.034, 0.046, min(inset.x, inset.y));
            return half4(_Color) * half(line * (1 - smoothstep(0.195, 0.205, max(inset.x, inset.y))));
        }
        """);

    /// <summary>On a square: the dot on what is new, its light wandering round.</summary>
    public static readonly Shader NewBadge = new("New badge", """
        uniform float4 _Color = #E7B252;

        half4 main(float2 at) {
            float2 p = at * 2 - 1;
            float core = 1 - smoothstep(0.1, 0.65, distance(p, 0.18 * float2(cos(_Time * 3.1416), sin(_Time * 3.1416))));
            return mix(half4(_Color), half4(1, 0.953, 0.784, 1), half(core)) * half(1 - smoothstep(0.85, 1, length(p)));
        }
        """);

    /// <summary>The picture's shape in white, for the visual's colour to fill.</summary>
    public static readonly Shader Silhouette = new("Silhouette", "half4 main(float2 at) { return picture(at).aaaa; }");

    /// <summary>A red veil in the picture's shape, as strong as _OverlayAlpha, with a slanted light at _SweepProgress.</summary>
    public static readonly Shader LowHealth = new("Low health", """
        uniform float4 _Color = #E60808;
        uniform float _OverlayAlpha;
        uniform float _SweepProgress = -0.35;

        half4 main(float2 at) {
            float light = 1 - smoothstep(0, 0.09, abs(at.x - (at.y - 0.5) * 0.09 - _SweepProgress));
            half4 veil = half4(half3(_Color.rgb), 1) * 0.3;
            return mix(veil, half4(1, 0.54, 0.47, 1) * 0.7, half(light)) * half(_OverlayAlpha) * picture(at).a;
        }
        """);

    /// <summary>Lights dim, shadows stay.</summary>
    public static readonly Shader HighlightDarken = new("Highlight darken", """
        uniform float _AnimIntensity;
        uniform float _MaxDarkenFactor = 0.55;
        uniform float _MinLum = 0.35;
        uniform float _MaxLum = 0.85;

        half4 main(float2 at) {
            half4 color = picture(at);
            float bright = smoothstep(_MinLum, _MaxLum, dot(color.rgb, half3(0.299, 0.587, 0.114)) / max(color.a, 0.001));
            return half4(color.rgb * half(1 - _MaxDarkenFactor * _AnimIntensity * bright), color.a);
        }
        """);

    /// <summary>On a rectangle: parchment with a tail, below or with _TailFlip 1 above, from which it unrolls.</summary>
    public static readonly Shader SpeechBubble = new("Speech bubble", """
        uniform float _Reveal = 1;
        uniform float _TailFlip;
        uniform float _TailCenterX = 0.5;

        half4 main(float2 at) {
            float up = _TailFlip > 0.5 ? 1 - at.y : at.y;
            float aside = abs(at.x - _TailCenterX);
            float2 corner = abs(float2(at.x - 0.5, (up - 0.58) / 3)) - float2(0.45, 0.09);
            float sheet = 0.045 - length(max(corner, 0)) - min(max(corner.x, corner.y), 0) - 0.008 * noise(at * float2(14, 5));
            float tail = up < 0.3 ? up * 0.2 - aside : -1;
            float depth = max(sheet, tail * 0.8);
            half3 paper = mix(half3(0.953, 0.91, 0.808), half3(0.894, 0.827, 0.675), half(noise(at * float2(5, 2))));
            paper = mix(paper, half3(0.478, 0.353, 0.204), half(0.6 * exp(-max(depth, 0) * 110)));
            return half4(paper, 1) * half(smoothstep(0, 0.003, depth) * (1 - smoothstep(_Reveal * 1.05 - 0.03, _Reveal * 1.05, aside)));
        }
        """);

    /// <summary>Each side of the picture has an opacity, which blends inwards with _Power as its exponent.</summary>
    public static readonly Shader SoftEdges = new("Soft edges", """
        uniform float _TopAlpha = 1;
        uniform float _BottomAlpha = 1;
        uniform float _LeftAlpha = 1;
        uniform float _RightAlpha = 1;
        uniform float _Power;

        half4 main(float2 at) {
            float4 inwards = pow(clamp(2 * float4(1 - at.y, at.y, at.x, 1 - at.x), 0.0001, 1), float4(_Power));
            float4 alpha = mix(float4(_TopAlpha, _BottomAlpha, _LeftAlpha, _RightAlpha), float4(1), inwards);
            return picture(at) * half(alpha.x * alpha.y * alpha.z * alpha.w);
        }
        """);

    public static readonly Shader Tinted = new("Tinted", """
        uniform float4 _Color = #FFFFFF;

        half4 main(float2 at) { return picture(at) * half4(half3(_Color.rgb), 1) * half(_Color.a); }
        """);

    /// <summary>The picture repeats upright, moved by _ScrollOffsetY of its height.</summary>
    public static readonly Shader Scroll = new("Scroll", """
        uniform float _ScrollOffsetY;

        half4 main(float2 at) { return picture(float2(at.x, fract(at.y + _ScrollOffsetY))); }
        """);

    /// <summary>A second disc shadows the picture: all of it at _Phase 0, nothing at 1.</summary>
    public static readonly Shader Moon = new("Moon", """
        uniform float _Phase = 0.5;
        uniform float _Curvature = 1;
        uniform float _ShadowAngle;
        uniform float4 _MaskColor = #0D0D1A;
        uniform float _MaskAlpha = 0.7;
        uniform float _Softness = 0.02;
        uniform float _RotationAngle;

        half4 main(float2 at) {
            float angle = radians(_ShadowAngle - _RotationAngle), radius = 0.5 / _Curvature;
            float2 middle = 0.5 + float2(cos(angle), sin(angle)) * (radius - 0.5 + _Phase);
            float shadow = _MaskAlpha * (1 - smoothstep(radius - _Softness, radius + _Softness, distance(at, middle)));
            half4 color = picture(at);
            return half4(mix(color.rgb, half3(_MaskColor.rgb) * color.a, half(shadow)), color.a);
        }
        """);

    /// <summary>Two layers of fog drift over the picture. Its visual's colour stays white; _Color is the ground.</summary>
    public static readonly Shader EventFog = new("Event fog", """
        uniform float4 _Color = #0D1217;
        uniform float4 _FogColor = #46587F;

        half4 main(float2 at) {
            float far = noise(float2(at.x + _Time * 0.01, at.y * 5) * 3), near = noise(float2(at.x - _Time * 0.02, at.y * 4) * 5 + 31);
            half fog = half(0.12 * (smoothstep(0.3, 1, far) + smoothstep(0.4, 1, near)));
            return mix(half4(_Color), half4(_FogColor), fog) * picture(at).a;
        }
        """);

    /// <summary>On a square as large as a mark: a light runs round its ring, with sparks in the shape of its colour (_Kind).</summary>
    public static readonly Shader MarkRing = new("Mark ring", """
        uniform float4 _Color = #FFFFFF;
        uniform float _Kind;

        half4 main(float2 at) {
            float2 p = at * 2 - 1;
            float turn = fract(atan(p.x, p.y) / 6.2832), behind = fract(_Time / 3 - turn);
            float shape = _Kind < 0.5 ? abs(fract(turn * 14) * 2 - 1) : _Kind < 1.5 ? fract(turn * 11)
                : _Kind < 2.5 ? 0.5 + 0.5 * sin(turn * 56.55) : 0.5;
            float ring = 1 - smoothstep(0, 0.07, abs(length(p) - 0.83 - 0.09 * shape));
            float light = ring * exp(-behind * 7) * smoothstep(0, 0.02, behind);
            return half4(mix(half3(_Color.rgb), half3(1), 0.5), 1) * half(light);
        }
        """);

    /// <summary>On a strip: a soft ribbon that fades along its length.</summary>
    public static readonly Shader Ribbon = new("Ribbon", """
        uniform float4 _Color = #FFFFFF;

        half4 main(float2 at) { return half4(_Color) * half(0.7 * (1 - at.x) * smoothstep(0, 0.5, 0.5 - abs(at.y - 0.5))); }
        """);
}
