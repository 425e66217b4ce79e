namespace BuffSystem;

public enum RogueBuffRarity
{
    Common = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,

    /// <summary>Only asked for: rolled by weight.</summary>
    Default = 5,
}
