/*
 * Goes through a fixed list of tap targets, each paired with the panel it must open. Each round
 * taps, waits until GlobalUIManager lists the panel, checks that World is blocked, taps Close and
 * waits for the rings to turn home. The rounds share one town, so each relies on the last having
 * come to rest: RingBuilding ignores a tap while the rings turn.
 */
namespace Game;

/// <summary>A walk through the town by taps: every house and thing opens its panel, and leaving it brings the town to rest again.</summary>
public sealed class TownWalkScene : TownScene
{
    private static readonly (string House, string Panel)[] stops =
    [
        (nameof(GoToAlchemyObjectScript), TownUIPanels.alchemyWorkshopPanel),
        (nameof(GoToShopObjectScript), TownUIPanels.shopPanel),
        (nameof(GoToWarriorsObjectScript), TownUIPanels.warriorsChoicePanel),
        (nameof(GoToInventoryObjectScript), PlayerRoomUIPanels.stockUIPanel),
        (nameof(GoToAchievementObjectScript), PlayerRoomUIPanels.collectionUIPanel),
        (nameof(ReadySpriteObjectScript), HallUIPanels.SpiritPanel),
        (nameof(ReadyBottleObjectScript), HallUIPanels.SelectMarkPanel),
        (nameof(ReadyMagicScentObjectScript), HallUIPanels.MagicScentPanel),
        (HallRootUIPanelCtrl.SettingsButton, PlayerRoomUIPanels.settingsUIPanel),
    ];

    protected override void Build()
    {
        EnterTown(TownProgress.Midway);
        foreach ((string house, string panel) in stops)
        {
            Step($"tap {house}", () => Tap(house));
            Until($"{panel} is open", () => GlobalUIManager.Instance.panelDic.ContainsKey(panel));
            // A ring house holds its own block until its turn is done, so a check made the moment
            // the panel is listed could pass on that block alone.
            Pause(1.5f);
            Check("no tap reaches the town", () => World.IsBlocked);
            Step("leave", () => Tap("Close"));
            Until("the rings are at home", () => HallRootUIPanelCtrl.IsTownAtRest
                && RingRotationManager.Instance.ringLayers.TrueForAll(ring => MathF.Abs(ring.Object.LocalRotation) < 0.01f));
        }
        Picture("after the walk");
    }
}
