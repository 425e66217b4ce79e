namespace Game;

/// <summary>Claims the reward that it stands on when tapped.</summary>
public sealed class RewardItemClickCtrl : Component, IClickableObject
{
    public DropType itemType;
    public BuffType buffType;
    public bool isMarkReward;

    /// <summary>The chest at the start of a run, which is none of a room's drops.</summary>
    public bool isFirstReward;

    private ResolvedDropItem? drop;
    private bool isTaken;

    /// <summary>Where its own drop stands among the room's now, whatever has been claimed before it; -1 without one.</summary>
    public int RewardIndex => drop is null ? -1 : Drops.IndexOf(drop);

    private static List<ResolvedDropItem> Drops => GameInfoManager.Instance.getCurrentRoomInfo().DropItems;

    private RewardView View => Object.GetInChildren<RewardView>()!;

    public void Init(DropType type, BuffType buff, bool first, int index)
    {
        itemType = type;
        isFirstReward = first;
        drop = first ? null : Drops.ElementAtOrDefault(index);
        if (!type.IsBlessing())
            return;
        buffType = buff;
        View.ShowGod(buff);
    }

    public void InitMarkReward() => isMarkReward = true;

    public void OnObjectClicked()
    {
        if (isTaken || GameManager.Instance.IsRunTerminating || !isFirstReward && RewardManager.Instance.IsRewardClaimInProgress)
            return;
        AudioManager.PlaySfx("SFX_Reward_Get");
        if (itemType is DropType.GOLD or DropType.CRYSTAL)
            VibrationController.Instance.Vibrate(HapticType.Light);
        if (itemType <= DropType.MATERIAL)
            ClaimAsync().Forget();
    }

    private async Task ClaimAsync()
    {
        isTaken = true;
        Task lifting = View.LiftAsync();
        isTaken = await RewardManager.Instance.OnRewardClicked(
            itemType, buffType, isFirstReward, isMarkReward, View.ThingPosition, RewardIndex);
        if (IsDestroyed)
            return;
        if (!isTaken)
        {
            AudioManager.PlaySfx("UI_Error");
            View.Arrive();
            return;
        }
        await lifting;
        Object.Destroy();
    }
}
