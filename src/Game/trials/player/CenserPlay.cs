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
        List<MagicScentPieceUI> wrong = [.. censer.Items.Where(card => card.Data.selectedLevel != wanted[card.DataOid])];
        return wrong.Count > 0 ? player.TryTapInList(wrong[0]) : player.TryTap(MagicScentPanelCtrl.ConfirmButton);
    }
}
