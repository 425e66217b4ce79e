/*
 * Taps the first of the known buttons that answers, one a call, and stands back while a run is
 * going on.
 */
namespace Game;

/// <summary>Through consent and login into a run.</summary>
public sealed class WayInPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Dialog;

    public override bool TryPlay(AutoPlayer player)
    {
        if (GameManager.InstanceOrNull is { IsRunTerminating: false })
            return false;
        // The consent box goes before the buttons; if it is missing, already on or out of reach,
        // they are tried at once.
        if (App.Current.Scenes.Find("ConsentToggle") is { } box && box.Get<Toggle>() is { IsOn: false } && player.TryTap(box))
            return true;
        return player.TryTap("AgreeButton") || player.TryTap("LoginButton") || player.TryTap("StartButton")
            || player.TryTap(ErrorPanelCtrl.DismissButton);
    }
}
