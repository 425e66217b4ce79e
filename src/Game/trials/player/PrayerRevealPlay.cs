namespace Game;

/// <summary>Looks at a prayer no longer than it must.</summary>
public sealed class PrayerRevealPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Dialog;

    public override bool TryPlay(AutoPlayer player) =>
        World.IsBlocked && App.Current.Scenes.Find<PrayerRevealPanel>() != null && player.TryTap(PrayerRevealPanel.ContinueName);
}
