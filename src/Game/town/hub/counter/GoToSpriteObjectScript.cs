/*
 * Answers a tap by moving the camera to SpriteView, and tells the OnEnterHub stories from the
 * switch's callback, without opening a panel.
 */
namespace Game;

/// <summary>The lit window, which has only stories.</summary>
public sealed class GoToSpriteObjectScript : BaseSceneObjectButton
{
    protected override TriggerPoint? OnlyStories => TriggerPoint.OnEnterHub;

    public override void OnObjectClicked()
    {
        AnswerTap();
        CameraDirector.Instance.SwitchToViewWithCallback(SceneViewLayer.SpriteView, () => TellAsync(TriggerPoint.OnEnterHub).Forget());
    }
}
