using Engine.Testing;

namespace Game;

/// <summary>When the town has nothing more for it: goes to the hatch, turns to any bottle and one of its best spirits, and jumps.</summary>
public sealed class HatchPlay : ScreenPlay
{
    private const long DoughChild = 610012;
    private const long ClayGuardian = 610003;

    private int bottle;
    private long spirit;

    public override PlayPriority Priority => PlayPriority.WayOn;

    /// <summary>The legends, and before it has one, those that make it sturdy.</summary>
    public static int LikingFor(SpiritCollecData spirit) =>
        spirit.rarity == SpiritRarity.Legendary ? 3 : spirit.oid switch { ClayGuardian => 2, DoughChild => 1, _ => 0 };

    public override bool TryPlay(AutoPlayer player)
    {
        if (RingRotationManager.InstanceOrNull is not { IsAnimating: false })
            return false;
        List<int> bottles = MarkContainerSelectionService.GetAvailableContainerSOs().ConvertAll(one => one.oId);
        List<SpiritCollecData> spirits = SpiritSelectionService.GetAvailableSpirits();
        if (HallRootUIPanelCtrl.IsTownAtRest)
        {
            bottle = player.Whims.Pick(bottles);
            spirit = spirits.Count == 0 ? 0 : player.Whims.Pick(spirits.FindAll(one => LikingFor(one) == spirits.Max(LikingFor))).oid;
            return player.TryTap(nameof(StartGameObjectScript));
        }
        if (!Finger.CanTap(HuntedPanelCtrl.StartButton))
            return player.TryTap(HuntedPanelCtrl.RestoreButton);

        long? companion = SpiritSelectionService.GetCurrentSpirit(spirits)?.oid;
        return TryTurn(player, "Bottle", bottles.IndexOf(MarkContainerSelectionService.GetSelectedContainerOid()), bottles.IndexOf(bottle))
            || TryTurn(player, "Spirit", spirits.FindIndex(one => one.oid == companion), spirits.FindIndex(one => one.oid == spirit))
            || player.TryTap(HuntedPanelCtrl.StartButton);
    }

    private static bool TryTurn(AutoPlayer player, string row, int shown, int wanted) =>
        wanted >= 0 && shown != wanted && player.TryTap($"{(wanted > shown ? "Next" : "Previous")}{row}");
}
