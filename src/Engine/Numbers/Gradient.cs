namespace Engine;

/// <summary>Colours at even steps from 0 to 1, blended in between.</summary>
public sealed class Gradient(params Color[] colors)
{
    public static readonly Gradient White = new(Color.White);

    public Color At(float place)
    {
        float at = Math.Clamp(place, 0, 1) * (colors.Length - 1);
        return Color.Lerp(colors[(int)at], colors[Math.Min((int)at + 1, colors.Length - 1)], at % 1);
    }
}
