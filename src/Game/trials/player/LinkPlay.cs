namespace Game;

/// <summary>Breaks any of the last guardian's links.</summary>
public sealed class LinkPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player) =>
        LinkSelectionPanel.Instance is { IsRunning: true } panel && player.TryTapAny(panel.buttonContainer.GetAllInChildren<Button>());
}
