namespace Game;

/// <summary>Turns each scent to the level that it has decided on, and closes the censer.</summary>
public sealed class CenserPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Panel;

    /// <summary>Whether the scents of the bottle in hand burn as they should.</summary>
    public static bool IsLitFor(Outfit outfit) =>
        ScentLore.LevelsFor(outfit.Heat).All(scent => UserContainerMagicScentDataApi.GetScentLevel(outfit.Bottle, scent.Key) == scent.Value);

    public override bool TryPlay(AutoPlayer player)
    {
        if (!RingRotationManager.IsAlive || player.Outfit is not { } outfit
            || GlobalUIManager.Instance.panelDic.GetValueOrDefault(HallUIPanels.MagicScentPanel) is not MagicScentPanelCtrl censer)
            return false;
        Dictionary<long, int> wanted = ScentLore.LevelsFor(outfit.Heat);
        return censer.Items.FirstOrDefault(card => card.Data.selectedLevel != wanted[card.DataOid]) is { } card
            ? player.TryTapInList(card)
            : player.TryTap(MagicScentPanelCtrl.ConfirmButton);
    }
}
