namespace Game;

/// <summary>A reward that the game service has granted.</summary>
public sealed class RewardResult
{
    public const int BlessingChoices = 1;
    public const int Healing = 3;

    public int crystalCount;
    public int recoverHp;
    public int rewardId;
    public string rewardName = "";
    public int selectTimes;

    /// <summary>What it grants besides crystals.</summary>
    public int selectType;
}
