namespace Game;

/// <summary>A thing on the counter that shows one choice for the next run, and opens the panel that changes it.</summary>
public abstract class PreparationObject : BaseSceneObjectButton
{
    private bool wasCovered;

    protected abstract string PanelName { get; }

    public abstract void RefreshDisplay();

    public override void OnObjectClicked()
    {
        if (!IsUnlocked || GlobalUIManager.Instance.IsAnyPanelOpening)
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
}
