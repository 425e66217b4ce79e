namespace Game;

/// <summary>A house from inside. No tap reaches the town while it is open, and leaving it turns the town home.</summary>
public abstract class HousePanel : BasePanel
{
    public override void ClosePanel()
    {
        AudioManager.PlaySfx("UI_Cancel");
        base.ClosePanel();
        HallRootUIPanelCtrl.ReturnToMainScene();
    }

    protected override void OnEnabled() => World.Block(this);

    protected override void OnDisabled() => World.Unblock(this);
}
