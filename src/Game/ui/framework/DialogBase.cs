namespace Game;

/// <summary>A passing dialog. It tells the canvas around it when it is hidden or gone.</summary>
public class DialogBase : Component, TempPanelBase
{
    public event Action? OnStatusChanged;

    public void InvokeStatusChange() => Guard.Run(OnStatusChanged);

    protected override void OnDisabled() => InvokeStatusChange();

    protected override void OnDestroyed() => InvokeStatusChange();
}
