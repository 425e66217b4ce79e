using Engine.Testing;

namespace Game;

/// <summary>Goes from the town into a fight, gives the run up and comes back, again and again, to see what stays behind.</summary>
public sealed class TownLaps
{
    private const float LongestWay = 300;

    private readonly Headless game;
    private readonly List<List<WeakReference>> met = [];

    public TownLaps(Headless game)
    {
        this.game = game;
        game.Await(SampleTown.EnterAsync(TownProgress.Midway));
    }

    /// <summary>Of how many towns and runs that are over something is still held: by a subscription, a cache, a static.</summary>
    public int CountHeldScenes()
    {
        GC.Collect();
        met.ForEach(scene => scene.RemoveAll(one => !one.IsAlive));
        met.ForEach(scene => scene.TrimExcess());
        return met.Count(scene => scene.Select(one => one.Target).OfType<Component>().Any(component => component.IsDestroyed));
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

    private void Remember() => met.Add(
        [.. App.Current.Scenes.FindAll<Component>(includeInactive: true).Select(component => new WeakReference(component))]);
}
