namespace Game;

/// <summary>Greys and dims marks that are out of play.</summary>
public static class MarkStateTint
{
    private static readonly Shader Greying = new("Greying", """
        uniform float _Saturation = 1;

        half4 main(float2 at) {
            half4 color = picture(at);
            return half4(mix(half3(dot(color.rgb, half3(0.299, 0.587, 0.114))), color.rgb, half(_Saturation)), color.a);
        }
        """);

    private static readonly GameLocal<Material> greying = new(() => new Material(Greying));

    public static Color Convert(Color color, float saturation, float brightness, float alphaMultiplier)
    {
        float luma = 0.299f * color.R + 0.587f * color.G + 0.114f * color.B;
        return new Color(Channel(color.R), Channel(color.G), Channel(color.B), color.A * alphaMultiplier);

        float Channel(float value) => float.Lerp(luma, value, Math.Clamp(saturation, 0, 1)) * brightness;
    }

    /// <summary>For a picture, whose colours no tint can grey. One with a material of its own stays as it is.</summary>
    public static void Saturate(Visual picture, float saturation)
    {
        if (picture.Material is not null && picture.Material != greying.Value)
            return;
        picture.Material = saturation < 1 ? greying.Value : null;
        picture.Overrides.Set("_Saturation", saturation);
    }

    /// <summary>Converts the colours as they are now, so a second call dims them further.</summary>
    public static void ApplyToAll(SceneObject? root, float saturation, float brightness, float alphaMultiplier)
    {
        if (root != null)
            new Original(root).Apply(saturation, brightness, alphaMultiplier);
    }

    /// <summary>The colours of everything below a root as they are now, from which it can be shown at any tint.</summary>
    public sealed class Original(SceneObject root)
    {
        private readonly List<(Visual Part, Color Color, TextStyle? Style)> parts =
            root.GetAllInChildren<Visual>(includeInactive: true)
                .ConvertAll(part => (part, part.Color, part is Label text ? text.Style : null));

        public void Apply(float saturation, float brightness, float alphaMultiplier)
        {
            foreach ((Visual part, Color color, TextStyle? style) in parts)
            {
                part.Color = Convert(color, saturation, brightness, alphaMultiplier);
                if (part is not Label text)
                    Saturate(part, saturation);
                else if (style is { Foot: { } foot })
                    text.Style = style with { Foot = Convert(foot, saturation, brightness, 1), Glow = null };
            }
        }
    }
}
