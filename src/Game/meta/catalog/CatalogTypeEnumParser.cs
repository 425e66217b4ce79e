namespace Game;

public static class CatalogTypeEnumParser
{
    /// <summary>Takes a name in any case, with blanks and underscores anywhere, or the number.</summary>
    public static bool TryParse(string? text, out CatalogTypeEnum type) =>
        Enum.TryParse(text?.Replace("_", "").Replace(" ", ""), ignoreCase: true, out type);

    public static CatalogTypeEnum Parse(string? text, CatalogTypeEnum fallback = CatalogTypeEnum.Item, bool logOnFallback = false)
    {
        if (TryParse(text, out CatalogTypeEnum type))
            return type;
        if (logOnFallback && !string.IsNullOrWhiteSpace(text))
            Log.Warning($"未知图鉴类型 '{text}'，使用默认值 {fallback}");
        return fallback;
    }
}
