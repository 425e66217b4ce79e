/*
 * Each guard ends in Fail, which throws the common error's code with the text; the attributes let
 * the compiler's null analysis rely on a guard having passed.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Game;

/// <summary>Guards that raise a <see cref="VvgException"/> with the given text.</summary>
public static class Ensure
{
    public static void That([DoesNotReturnIf(false)] bool condition, string text)
    {
        if (!condition)
            Fail(text);
    }

    public static void False([DoesNotReturnIf(true)] bool condition, string text) => That(!condition, text);

    public static void NotNull([NotNull] object? value, string text) => That(value is not null, text);

    /// <summary>
    /// The text is an argument, not the format, so braces in it do no harm.
    /// </summary>
    [DoesNotReturn]
    public static void Fail(string text) =>
        throw new VvgException(
            ErrorCode.VASK_SYSTEM_COMMON_ERROR.Code,
            string.Format(CultureInfo.InvariantCulture, ErrorCode.VASK_SYSTEM_COMMON_ERROR.Message, text));
}
