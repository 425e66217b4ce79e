namespace Game;

/// <summary>Looks into each black market once before it goes on.</summary>
public sealed class MarketSignPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Detour;

    public override bool TryPlay(AutoPlayer player) =>
        BattleViews.Screen is { shopBtn.ShouldBeVisible: true } screen && screen.shopPanel == null
        && player.TryTap(RunningPanelNewCtrl.ShopButtonName);
}
