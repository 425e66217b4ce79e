namespace Game;

/// <summary>The table with the knapsack, which has only stories.</summary>
public sealed class GoReadyObjectScript : BaseSceneObjectButton
{
    protected override TriggerPoint? OnlyStories => TriggerPoint.OnEnterRoom;

    public override void OnObjectClicked()
    {
        AnswerTap();
        CameraDirector.Instance.SwitchToViewWithCallback(
            SceneViewLayer.EntranceReadyView, () => TellAsync(TriggerPoint.OnEnterRoom).Forget());
    }
}
