namespace Game;

/// <summary>The lit window, which has only stories.</summary>
public sealed class GoToSpriteObjectScript : BaseSceneObjectButton
{
    public override void OnObjectClicked()
    {
        AnswerTap();
        CameraDirector.Instance.SwitchToViewWithCallback(SceneViewLayer.SpriteView, () => TellAsync(TriggerPoint.OnEnterHub).Forget());
    }
}
