/*
 * Leads from the resting town into the next run, one tap per call. At rest it stores an outfit in
 * player.Outfit and taps the way to the hatch. Later calls compare that outfit with the current
 * selection and tap towards the first difference, in the order bottle, spirit, gods, scents. The
 * start button is tapped once no such tap can be made.
 */
using Engine.Testing;

namespace Game;

/// <summary>When the town has nothing more for it: goes to the hatch, takes what it has decided on, and jumps.</summary>
public sealed class HatchPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.WayOn;

    public override bool TryPlay(AutoPlayer player)
    {
        if (RingRotationManager.InstanceOrNull is not { IsAnimating: false })
            return false;
        if (HallRootUIPanelCtrl.IsTownAtRest)
        {
            player.Outfit = player.Habits.Outfit ?? OutfitLore.Choose(player.Whims, player.Habits.Heat);
            return player.TryTap(nameof(StartGameObjectScript));
        }
        if (!Finger.CanTap(HuntedPanelCtrl.StartButton))
            return player.TryTap(HuntedPanelCtrl.RestoreButton);
        return player.Outfit is { } outfit && TryPack(player, outfit) || player.TryTap(HuntedPanelCtrl.StartButton);
    }

    private static bool TryPack(AutoPlayer player, Outfit outfit)
    {
        List<int> bottles = MarkContainerSelectionService.GetAvailableContainerSOs().ConvertAll(one => one.oId);
        List<SpiritCollecData> spirits = SpiritSelectionService.GetAvailableSpirits();
        long? companion = SpiritSelectionService.GetCurrentSpirit(spirits)?.oid;
        return TryTurn(player, "Bottle", bottles.IndexOf(MarkContainerSelectionService.GetSelectedContainerOid()), bottles.IndexOf(outfit.Bottle))
            || TryTurn(player, "Spirit", spirits.FindIndex(one => one.oid == companion), spirits.FindIndex(one => one.oid == outfit.Spirit))
            || TryAskGods(player, outfit.Gods)
            || !CenserPlay.IsLitFor(outfit) && player.TryTap($"Choose{ReadyBattleSelectionPanelType.MagicScent}");
    }

    /// <summary>
    /// Moves one entry per call: from 0 to 2 takes two taps on Next. A wanted entry missing from
    /// the list has index -1 and is skipped, so that it cannot hold up the start.
    /// </summary>
    private static bool TryTurn(AutoPlayer player, string row, int shown, int wanted) =>
        wanted >= 0 && shown != wanted && player.TryTap($"{(wanted > shown ? "Next" : "Previous")}{row}");

    private static bool TryAskGods(AutoPlayer player, IReadOnlyList<BuffType> gods)
    {
        List<BuffType> asked = App.Current.Scenes.Find<HuntedPanelCtrl>()!.selectedBuffTypes;
        // Missing gods come first, then surplus ones, by the same buttons: with A and B asked and
        // B and C wanted, it taps C, then A.
        return gods.Except(asked).Concat(asked.Except(gods)).Any(god => player.TryTap($"God_{god}"));
    }
}
