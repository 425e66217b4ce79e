/*
 * Turns decibels into amplitude factors, 20 dB to a factor of ten: 0 gives 1, and -20 gives 0.1.
 */
using System.Globalization;

namespace Engine;

internal static class Decibels
{
    public static float ToGain(float decibels) => MathF.Pow(10, decibels / 20);

    public static float Parse(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float decibels)
            ? ToGain(decibels)
            : throw new FormatException($"'{text}' is no loudness in decibels");
}
