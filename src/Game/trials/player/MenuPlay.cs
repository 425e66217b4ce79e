/*
 * Takes one tap a call: open the menu, switch its view, resume. Whether the menu panel is in
 * panelDic decides between opening it and tapping inside it, and wantsSettings tells whether the
 * switch is still due.
 */
namespace Game;

/// <summary>Once in each run it rests in a fight: opens the menu, looks at the settings and resumes.</summary>
public sealed class MenuPlay : ScreenPlay
{
    /// <summary>
    /// The GameManager under which the menu was last opened here; a different instance allows
    /// another rest.
    /// </summary>
    private GameManager? restedIn;
    private bool wantsSettings;

    public override PlayPriority Priority => PlayPriority.Detour;

    public override bool TryPlay(AutoPlayer player)
    {
        if (!GlobalUIManager.Instance.panelDic.ContainsKey(ForestMainUIPanels.runningMenuPanel))
            return TryOpen(player);
        // The flag falls only after the switch has been tapped. If that tap cannot start, the menu
        // is resumed instead, so a missing button does not hold the player here.
        if (!wantsSettings || !player.TryTap(RunningMenuPanelCtrl.SwitchViewButton))
            return player.TryTap(RunningMenuPanelCtrl.ResumeButton);
        wantsSettings = false;
        return true;
    }

    private bool TryOpen(AutoPlayer player)
    {
        // The tap is tried last, so that the rest is noted only if the menu button really was
        // tapped.
        if (BattleController.InstanceOrNull is not { IsWaitingForPlayer: true } || restedIn == GameManager.Instance
            || !player.TryTap(RunningMenuBtnCtrl.ButtonName))
            return false;
        restedIn = GameManager.Instance;
        wantsSettings = true;
        return true;
    }
}
