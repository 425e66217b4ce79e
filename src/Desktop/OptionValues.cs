/*
 * Turns the words behind an option into checked values, where each public call takes the next word
 * from the shared enumerator and so moves the parser on.
 */
using System.Globalization;

namespace Desktop;

/// <summary>Reads the words that follow an option; throws a <see cref="FormatException"/> that names it and what it takes.</summary>
internal sealed class OptionValues(string option, IEnumerator<string> rest)
{
    public string Text() => rest.MoveNext() ? rest.Current : throw new FormatException($"{option} needs a value.");

    public ulong Number() => Number(Text(), ulong.MaxValue);

    /// <summary>
    /// The cast can't overflow, because Number has refused what is above the limit.
    /// </summary>
    public int Count(int most = int.MaxValue) => (int)Number(Text(), (ulong)most);

    public float Speed()
    {
        string value = Text();
        // The style allows no sign, exponent or blanks, and the culture fixes the point as the
        // decimal sign.
        return float.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float speed) && speed > 0
            ? speed
            : throw new FormatException($"{option} takes a speed such as 1.5, not \"{value}\".");
    }

    public (int Width, int Height) Size()
    {
        const int Largest = 16384;
        string value = Text();
        string[] sides = value.Split('x');
        if (sides.Length != 2)
            throw new FormatException($"{option} takes a size such as 600x1335, not \"{value}\".");
        // In "600x" the second side is empty and fails in Number. "0x5" passes there and is
        // refused below.
        int width = (int)Number(sides[0], Largest);
        int height = (int)Number(sides[1], Largest);
        return width > 0 && height > 0 ? (width, height) : throw new FormatException($"{option} takes no side of 0 pixels.");
    }

    private ulong Number(string value, ulong largest) =>
        ulong.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out ulong number) && number <= largest
            ? number
            : throw new FormatException($"{option} takes whole numbers up to {largest}, not \"{value}\".");
}
