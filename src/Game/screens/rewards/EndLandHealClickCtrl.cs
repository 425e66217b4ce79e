namespace Game;

/// <summary>Pays the heal of a workshop when tapped; untapped, it is paid on the way out.</summary>
public sealed class EndLandHealClickCtrl : Component, IClickableObject
{
    // It stands below the room cards and their buttons.
    private const float Scale = 0.74f;
    private const float Down = 4.3f;
    private const float NoteRight = 2.8f;
    private const float NoteUp = 0.9f;
    private const int NoteOrder = 8;

    private bool _claimed;

    private RewardView View => Object.GetInChildren<RewardView>()!;

    public void OnObjectClicked()
    {
        if (_claimed)
            return;
        _claimed = true;
        ClaimAsync().Forget();
    }

    protected override void OnCreated()
    {
        View.StepAside(Scale, Down);
        // The cards are there already, and nobody should wonder whether it is lost.
        SceneObject note = Object.At("Note", NoteRight / WorldPlaces.RewardScale, (NoteUp - Down) / WorldPlaces.RewardScale);
        note.LocalScale = new Vector2(1 / WorldPlaces.RewardScale);
        note.At("Text").Print("点一下恢复生命\n离开时也会恢复", Lettering.Name.At(34).Shadowed().Centered, NoteOrder);
    }

    private async Task ClaimAsync()
    {
        GameInfoManager.Instance.getCurrentRoomInfo().EndLandHealPending = false;
        AudioManager.PlaySfx("SFX_Reward_Get");
        Task lifting = View.LiftAsync();
        if (PlayerStatusController.InstanceOrNull is { } player)
            await RewardManager.HealAsync(player);
        if (!IsDestroyed)
            GamePlayInfo.Current.GameSaveData.SaveRunCheckpointIfSafe(RunCheckpointReason.RewardClaimed);
        await lifting;
        Object.Destroy();
    }
}
