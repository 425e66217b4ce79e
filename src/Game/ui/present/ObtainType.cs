namespace Game;

/// <summary>How items have come to the player.</summary>
public enum ObtainType
{
    None = 0,
    Purchase = 1,
    Claim = 2,
    Craft = 3,
    Upgrade = 4,
    Cancel = 5,
}
