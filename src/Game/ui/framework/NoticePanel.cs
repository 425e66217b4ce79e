namespace Game;

/// <summary>A panel above everything that the player reads and dismisses. The world takes no taps meanwhile.</summary>
public abstract class NoticePanel : BasePanel, TempPanelBase
{
    public event Action? OnStatusChanged;

    public void InvokeStatusChange() => Guard.Run(OnStatusChanged);

    protected override void OnEnabled() => World.Block(this);

    protected override void OnDisabled()
    {
        World.Unblock(this);
        InvokeStatusChange();
    }
}
