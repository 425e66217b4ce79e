namespace Game;

/// <summary>Whether gains that fly across the screen pass in front of a canvas.</summary>
public enum RewardFxOcclusionMode
{
    AllowRewardFxAbove = 0,
    BlockRewardFx = 1,
}
