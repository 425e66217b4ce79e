/*
 * Builds the coloured rich text of descriptions in layers: Plain turns a number into digits,
 * WithSign puts the sign before them, and the InColor methods wrap the result in a tag. Blessings
 * call the helper for the kind of value, so that one kind looks the same in all descriptions.
 */
using System.Globalization;

namespace Game;

// The numbers in a description, each kind in its colour. A minus sign never wraps away from its number.
public abstract partial class BlessingScript
{
    /// <summary>
    /// At most two decimals, without trailing zeros: 1.5 stays 1.5 and 2 has no point.
    /// </summary>
    private const string Short = "0.##";

    protected static string Number(int count) => InCountColor($"{count}");

    protected static string NumberChange(int change) => InCountColor(Signed(change));

    protected static string OutOf(int done, int needed) => $"{Number(done)}/{Number(needed)}";

    protected static string Times(float factor, string format = Short) => InFactorColor($"×{Plain(factor, format)}");

    protected static string Factor(float factor, string format = Short) => InFactorColor(Plain(factor, format));

    protected static string FactorChange(float step, string format = Short) => InFactorColor(Signed(step, format));

    protected static string Power(float change) => InPowerColor(Signed(change));

    protected static string Health(float change) => InHealthColor(Signed(change));

    protected static string HealthShare(float change) => InHealthColor(SignedPercent(change));

    /// <summary>
    /// Takes a share, not a percentage, and rounds to whole percents: 0.15 becomes 15%.
    /// </summary>
    protected static string Percent(float share) => $"{share * 100:F0}%";

    /// <summary>
    /// The digits come from the absolute value, because WithSign adds the minus itself.
    /// </summary>
    protected static string SignedPercent(float share) => WithSign(share, Percent(MathF.Abs(share)));

    protected static string Signed(float change, string format = Short) => WithSign(change, Plain(MathF.Abs(change), format));

    protected static string InPowerColor(object text) => $"<color=#FF8C42>{text}</color>";

    protected static string InHealthColor(object text) => $"<color=#57DA82>{text}</color>";

    /// <summary>
    /// The invariant culture keeps the decimal point the same in every system language; popups use
    /// this too.
    /// </summary>
    private static string Plain(float number, string format) => number.ToString(format, CultureInfo.InvariantCulture);

    private static string InCountColor(string text) => $"<color=#5DADE2>{text}</color>";

    private static string InFactorColor(string text) => $"<color=#FF4242>{text}</color>";

    /// <summary>
    /// Zero counts as a gain and reads +0.
    /// </summary>
    private static string WithSign(float value, string digits) => value < 0 ? $"<nobr>-{digits}</nobr>" : $"+{digits}";
}
