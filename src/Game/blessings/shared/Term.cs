/*
 * Builds the rich-text keywords that descriptions insert: each property wraps its word in one
 * purple colour and a link, whose key leads to the glossary.
 */
namespace Game;

/// <summary>The keywords of descriptions, linked to the glossary.</summary>
public static class Term
{
    public static string OverloadAttack => Link("boostsoul", "过载攻击");
    public static string Overload => Link("overload", "过载");
    public static string TriCast => Link("tricast", "三元术");
    public static string FireCast => Link("firecast", "御火术");
    public static string ThunderCast => Link("thundercast", "御雷术");
    public static string Electro => Link("electro", "电磁");
    public static string Burn => Link("burn", "燃烧");
    public static string Heal => Link("heal", "恢复");
    public static string Lucky => Link("lucky", "幸运");

    /// <summary>
    /// The key lands unescaped inside a quoted attribute, so it must hold no quotation mark.
    /// </summary>
    private static string Link(string key, string word) => $"<color=#B57BFF><link=\"{key}\">{word}</link></color>";
}
