namespace AchievementSystem;

/// <summary>How the achievements of one rarity look in the list.</summary>
public sealed record AchievementRarityConfig(
    string name, Sprite frameSprite, Sprite iconFrameSprite, Sprite iconBattle, Sprite iconCollect, Sprite iconNarrative)
{
    public Sprite GetIcon(AchievementIconType iconType) => iconType switch
    {
        AchievementIconType.Narrative => iconNarrative,
        AchievementIconType.Collect => iconCollect,
        _ => iconBattle,
    };
}

/// <summary>How a reward of one rarity looks in the list.</summary>
public sealed record ItemRarityConfig(string name, Sprite itemBgSprite);
