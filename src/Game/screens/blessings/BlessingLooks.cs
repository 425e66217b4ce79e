namespace Game;

/// <summary>The colours and pictures that stand for a blessing's rarity.</summary>
public static class BlessingLooks
{
    /// <summary>The address of a picture that exists for each rarity.</summary>
    public static string OfRarity(this RogueBuffBase buff, string family) =>
        $"{family}/{(buff.buffRarity == RogueBuffRarity.Default ? RogueBuffRarity.Common : buff.buffRarity)}";

    public static Color RimColor(this RogueBuffBase buff) => buff.buffRarity switch
    {
        RogueBuffRarity.Rare => "#5AB0FF",
        RogueBuffRarity.Epic => "#B879FF",
        RogueBuffRarity.Legendary => "#FFB84A",
        _ => "#AEB7C6",
    };
}
