using Engine.Testing;

namespace Game;

/// <summary>When the town has nothing more for it: goes to the hatch, turns to some bottle and spirit, and jumps.</summary>
public sealed class HatchPlay : ScreenPlay
{
    private const int MostChoices = 5;

    private static readonly string[] arrows = ["PreviousBottle", "NextBottle", "PreviousSpirit", "NextSpirit", "NextSpirit"];

    private int choicesLeft;

    public override PlayPriority Priority => PlayPriority.WayOn;

    public override bool TryPlay(AutoPlayer player)
    {
        if (RingRotationManager.InstanceOrNull is not { IsAnimating: false })
            return false;
        if (HousePlay.IsTownAtRest)
        {
            choicesLeft = player.Whims.Range(1, MostChoices + 1);
            return player.TryTap(nameof(StartGameObjectScript));
        }
        if (!Finger.CanTap(HuntedPanelCtrl.StartButton))
            return player.TryTap(HuntedPanelCtrl.RestoreButton);
        if (choicesLeft-- > 0 && arrows.Where(Finger.CanTap).ToList() is { Count: > 0 } open)
            return player.TryTap(player.Whims.Pick(open));
        return player.TryTap(HuntedPanelCtrl.StartButton);
    }
}
