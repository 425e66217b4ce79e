namespace Game;

/// <summary>
/// The open gate behind a room's rewards. It leads on by itself once nothing is left before it; until then a tap says so,
/// and what is left hops.
/// </summary>
public sealed class GateClickCtrl : Component, IClickableObject
{
    public const string NotYet = "先拿完门前的奖励，再往前走";

    /// <summary>The gate in the picture of the ground.</summary>
    private static readonly Zone Opening = (390, 760, 420, 420);

    public static void AddTo(SceneObject ground)
    {
        var gate = new SceneObject("Gate", ground)
        {
            LocalPosition = Sprites.WorldPoint(Opening.X + Opening.Width / 2, Opening.Y + Opening.Height / 2),
        };
        gate.Add<BoxCollider>(box => box.Size = new Vector2(Opening.Width, Opening.Height) / Sprites.PixelsPerUnit);
        gate.Add<GateClickCtrl>();
    }

    public void OnObjectClicked()
    {
        if (RewardManager.InstanceOrNull is not { IsRewardClaimInProgress: false, rewardRoot: { } rewards }
            || RewardManager.AreAllRewardsClaimed(GameInfoManager.Instance.getCurrentRoomInfo()))
            return;
        AudioManager.PlaySfx("UI_Click_Small");
        UiPresentTool.showSystemToast(NotYet).Forget();
        rewards.GetAllInChildren<RewardView>().ForEach(reward => reward.Beckon());
    }
}
