namespace Game;

/// <summary>From left to right.</summary>
public enum TownShopTab
{
    Repeatable = 0,
    OneTime = 1,
    Sell = 2,
}
