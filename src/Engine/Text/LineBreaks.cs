namespace Engine;

/// <summary>Where a line of Chinese text with Latin words and numbers in it may end.</summary>
internal static class LineBreaks
{
    private const string NeverFirst = "，。！？；：、·…—～）》〉」』】〕”’％,.!?;:)]}%";
    private const string NeverLast = "（《〈「『【〔“‘([{＜＞≤≥";

    public static bool IsBlank(int sign) => sign is ' ' or '\t' or '\n' or 0x3000;

    /// <summary>Signs as wide as they are high.</summary>
    public static bool IsWide(int sign) => sign is >= 0x2E80 and not 0xFFFC;

    public static bool IsIdeograph(int sign) => sign is >= 0x3400 and <= 0x9FFF;

    public static bool IsAllowedBetween(int before, int after)
    {
        // Blanks hang over the end of a line.
        if (IsBlank(after) || Has(NeverFirst, after) || Has(NeverLast, before))
            return false;
        return IsBlank(before) || !IsLatin(before) || !IsLatin(after);
    }

    /// <summary>What words and numbers are made of, with the signs that belong to them.</summary>
    public static bool IsLatin(int sign) => sign is > ' ' and < 0x530 or 0x2212;

    private static bool Has(string signs, int sign) => sign <= char.MaxValue && signs.Contains((char)sign);
}
