namespace Game;

/// <summary>Once in each run it rests in a fight: opens the menu, looks at the settings and resumes.</summary>
public sealed class MenuPlay : ScreenPlay
{
    private GameManager? restedIn;

    public override PlayPriority Priority => PlayPriority.Detour;

    public override bool TryPlay(AutoPlayer player)
    {
        if (BattleController.InstanceOrNull is not { IsWaitingForPlayer: true } || restedIn == GameManager.Instance)
            return false;
        if (!player.TryTap(RunningMenuBtnCtrl.ButtonName))
            return false;
        restedIn = GameManager.Instance;
        player.Finger.Tap(RunningMenuPanelCtrl.SwitchViewButton);
        player.Finger.Tap(RunningMenuPanelCtrl.ResumeButton);
        return true;
    }
}
