using Engine.Testing;

namespace Game;

/// <summary>Goes from the town into a fight, gives the run up and comes back, again and again, to see what stays behind.</summary>
public sealed class TownLaps
{
    private const float LongestWay = 300;

    private readonly Headless game;
    private readonly List<WeakReference> met = [];

    public TownLaps(Headless game)
    {
        this.game = game;
        game.Await(SampleTown.EnterAsync(TownProgress.Midway));
    }

    /// <summary>The types of destroyed components that something still holds: a subscription, a cache, a static.</summary>
    public List<string> Leftovers
    {
        get
        {
            GC.Collect();
            met.RemoveAll(one => !one.IsAlive);
            return [.. met.Select(one => one.Target).OfType<Component>().Where(one => one.IsDestroyed).Select(one => one.GetType().Name)];
        }
    }

    public void Walk()
    {
        var player = new AutoPlayer(game.Finger);
        game.PlayUntil(player, () => Finger.CanTap(HuntedPanelCtrl.StartButton), LongestWay);
        Remember();
        game.PlayUntil(player, () => BattleController.InstanceOrNull is { IsWaitingForPlayer: true } && !game.Finger.IsBusy, LongestWay);
        Remember();
        GameManager.Instance.SettleCurrentGame(SettlementTriggerType.Death);
        game.PlayUntil(player, () => RingRotationManager.IsAlive && !GameInfoManager.IsLoadingMyRoomScene
            && CameraDirector.Instance.CurrentView == SceneViewLayer.MainSceneView, LongestWay);
    }

    private void Remember() => met.AddRange(
        App.Current.Scenes.FindAll<Component>(includeInactive: true).Select(component => new WeakReference(component)));
}
