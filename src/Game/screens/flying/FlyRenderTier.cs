namespace Game;

public enum FlyRenderTier
{
    /// <summary>Above the fight and the in-run screen, below open panels.</summary>
    Gameplay = 0,

    /// <summary>Above the panels too.</summary>
    RewardFx = 1,
}
