namespace Game;

/// <summary>The layer of the camera's canvas on which bubbles follow their speakers. It keeps the idle bubbles too.</summary>
public sealed class EnemySpeechBubbleDriver : Component
{
    private const int SortingOrder = RunningPanelNewCtrl.SortingOrder + 1;

    private static readonly GameLocal<EnemySpeechBubbleDriver?> instance = new(() => null);

    public UIObjectPool pool = null!;

    private readonly List<BubbleHandle> activeBubbles = [];

    public static EnemySpeechBubbleDriver? InstanceOrNull => instance.Value.IfAlive();

    /// <summary>Made at the first line of a scene.</summary>
    public static EnemySpeechBubbleDriver Instance => InstanceOrNull is { } known ? known : instance.Value = Create();

    /// <summary>Oldest first; one that is fading out is no longer among them.</summary>
    public IReadOnlyList<BubbleHandle> GetActiveBubbles() => activeBubbles;

    public void RegisterBubble(BubbleHandle bubble) => activeBubbles.Add(bubble);

    /// <summary>False when it had been retired already.</summary>
    public bool UnregisterBubble(BubbleHandle bubble) => activeBubbles.Remove(bubble);

    public EnemySpeechBubbleCtrl TakeBubble() =>
        pool.SpawnFromPool(PoolTag.EnemySpeechBubble, Vector3.Zero, parent: Object)!.Get<EnemySpeechBubbleCtrl>()!;

    public void PutAway(EnemySpeechBubbleCtrl bubble) => pool.ReturnToPool(PoolTag.EnemySpeechBubble, bubble.Object);

    protected override void OnLateStep()
    {
        for (int index = activeBubbles.Count - 1; index >= 0; index--)
        {
            BubbleHandle bubble = activeBubbles[index];
            if (bubble.Speaker == null || bubble.Ctrl == null)
                EnemySpeechBubbleService.RetireBubble(bubble, immediate: true);
            else
                bubble.Placement = EnemySpeechBubbleService.Follow(bubble);
        }
    }

    private static EnemySpeechBubbleDriver Create()
    {
        SceneObject layer = GlobalUIManager.Instance.CanvasCamera!.Layer(nameof(EnemySpeechBubbleDriver));
        layer.Add<Canvas>(canvas =>
        {
            canvas.OverrideSorting = true;
            canvas.Order = SortingOrder;
        });
        UIObjectPool idle = layer.Layer("Idle").Add<UIObjectPool>(one =>
            one.pools = [new UIObjectPool.Pool(PoolTag.EnemySpeechBubble, EnemySpeechBubbleCtrl.Template, InitialSize: 2)]);
        return layer.Add<EnemySpeechBubbleDriver>(driver => driver.pool = idle);
    }
}
