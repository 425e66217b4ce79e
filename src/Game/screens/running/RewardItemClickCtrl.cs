namespace Game;

/// <summary>Claims the reward that it stands on when tapped.</summary>
public sealed class RewardItemClickCtrl : Component
{
    // TODO: comes with the rewards of a room.
    public void Init(DropType type, BuffType buff, bool first, int index) { }

    public void InitMarkReward() { }
}
