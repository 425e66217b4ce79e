/*
 * Chooses a way on the combat map by rating each open node afresh and tapping the best, or
 * scrolling to it. Enemies are rated by drop less danger, nodes without an enemy by a plain 1 or
 * 0, and both kinds compete in the same comparison.
 */
namespace Game;

/// <summary>Picks the enemy whose drop outweighs its danger most, and the prayer once its bar is full.</summary>
public sealed class MapPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.WayOn;

    public override bool TryPlay(AutoPlayer player)
    {
        if (BattleController.InstanceOrNull is not { } battle || !battle.IsCombatMapActive()
            || App.Current.Scenes.FindAll<CombatMapPanelCtrl>().FirstOrDefault(map => map.IsWaitingForPlayer) is not { } open)
            return false;
        var prospects = new Prospects();
        return open.Nodes.Living().Where(view => CombatMapWays.IsOpen(view.Node)).MaxBy(view => WorthOf(view.Node, prospects)) is { } best
            && player.TryTapInList(best);
    }

    private static float WorthOf(CombatMapNode node, Prospects prospects)
    {
        if (CombatNodeDescriptionProvider.RecordOf(node) is not { } enemy)
        {
            // With no free slot a prayer rates 1 and other nodes without an enemy 0; with one free
            // it is the reverse.
            bool wantsPrayer = prospects.Standing.FreeSlots < 1;
            bool isPrayer = node.RewardChoice == CombatMapRewardChoice.Prayer;
            return isPrayer == wantsPrayer ? 1 : 0;
        }
        // Enforcement scales health and attack alike, so it raises the danger but not the drop.
        float factor = EnforcementConfig.GetMultiplier(node.Enforcement);
        float drop = CombatNodeDescriptionProvider.SpecialDropOf(node) is { } item ? prospects.GainOf(ItemLore.Of(item)) : 0;
        return drop - Danger.Of(prospects, prospects.Standing.Room, factor * enemy.healthPointRate, factor * enemy.attackPowerRate);
    }
}
