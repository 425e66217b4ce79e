namespace Game;

/// <summary>A thing on the counter that shows one choice for the next run, and opens the panel that changes it.</summary>
public abstract class PreparationObject : BaseSceneObjectButton
{
    private bool wasCovered;

    protected abstract string PanelName { get; }

    public abstract void RefreshDisplay();

    public override void OnObjectClicked()
    {
        if (GlobalUIManager.Instance.IsAnyPanelOpening || RefusesTap())
            return;
        AnswerTap();
        GlobalUIManager.Instance.OpenOrFocusPanelWithCameraCanvas(PanelName).Forget();
    }

    public override void RefreshUnlockStatus(bool isCompleted)
    {
        base.RefreshUnlockStatus(isCompleted);
        RefreshDisplay();
    }

    protected override void OnStart()
    {
        RefreshDisplay();
        base.OnStart();
    }

    // The hatch changes the same choices as its own panel does, so it looks again whenever the town comes back into reach.
    protected override void OnStep()
    {
        if (wasCovered && !World.IsBlocked)
            RefreshDisplay();
        wasCovered = World.IsBlocked;
    }

    /// <summary>Moves what it shows to a place in its parent, for as long as the camera glides.</summary>
    protected void MoveWithCamera(SceneObject group, Vector3 place, bool immediate)
    {
        Tween.KillAll(group);
        if (immediate)
            group.LocalPosition = place;
        else
            group.MoveLocalTo(place, CameraBlendSeconds).WithEase(Ease.InOutSine);
    }
}
