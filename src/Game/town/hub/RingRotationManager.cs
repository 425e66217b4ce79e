/*
 * Coordinates the rings so that one building comes to the front while the others react. A click
 * finds the ring that owns the slot, joins the tweens of all rings into one sequence and plays it;
 * Play holds IsAnimating from the start until the sequence completes, and that flag is what turns
 * further requests away.
 */
namespace Game;

/// <summary>Turns the rings of the town's buildings. Whatever is asked of it during a turn is dropped.</summary>
public sealed class RingRotationManager : GameManagerBase<RingRotationManager>
{
    public List<RingLayerController> ringLayers = [];
    public float animDuration = 0.8f;
    public EaseFunction animEase = Ease.InOutCubic;
    /// <summary>
    /// Seconds between the end of the turn and onRotationComplete; IsAnimating stays true through
    /// them.
    /// </summary>
    public float postAnimDelay = 0.3f;
    public float preRotationCompleteLeadTime = 0.1f;

    public static bool IsAlive => InstanceOrNull != null;

    /// <summary>A turn, the pause after it or a return home is running.</summary>
    public bool IsAnimating { get; private set; }

    public RingItemSlot? FindRegistration(BaseSceneObjectButton building) =>
        LayerOf(building) is { } layer ? layer.FindSlot(building) : null;

    /// <summary>Brings a building to the front and runs the two callbacks that its slot holds, once.</summary>
    public void OnRingItemClicked(RingItemSlot slot)
    {
        // A dropped click leaves the slot's callbacks in place.
        if (IsAnimating)
            return;
        if (LayerOf(slot.sceneButton) is not { } owner)
        {
            Log.Error("[RingRotationManager] 未找到物体所属的环层");
            return;
        }
        Action? nearlyThere = slot.onPreRotationComplete;
        Action? arrived = slot.onRotationComplete;
        // Cleared before either runs, so that a callback can set new ones for the next turn.
        slot.onPreRotationComplete = slot.onRotationComplete = null;
        // On a fixed ring nothing turns, not even the other rings; the callbacks still run in
        // their order.
        if (owner.isFixed)
        {
            Guard.Run(nearlyThere);
            if (postAnimDelay > 0)
                Play(new Sequence().AppendInterval(postAnimDelay).Unscaled(), arrived);
            else
                Guard.Run(arrived);
            return;
        }

        Sequence turn = Together(layer =>
            layer == owner ? layer.RotateItemToCenter(slot, animDuration, animEase) : layer.ExecuteReaction(animDuration, animEase));
        // With the defaults this runs at 0.8 - 0.1 = 0.7 seconds; a lead longer than the turn runs
        // it at the start.
        turn.InsertCallback(MathF.Max(0, animDuration - preRotationCompleteLeadTime), () => Guard.Run(nearlyThere));
        Play(turn.AppendInterval(postAnimDelay), arrived);
    }

    public void ReturnToHome(Action? onComplete = null)
    {
        // During a turn onComplete is dropped with the request and does not run later.
        if (!IsAnimating)
            Play(Together(layer => layer.RotateToHome(animDuration, animEase)), onComplete);
    }

    private RingLayerController? LayerOf(BaseSceneObjectButton building) =>
        ringLayers.Find(layer => layer.FindSlot(building) is not null).IfAlive();

    private Sequence Together(Func<RingLayerController, Tween?> turnOf)
    {
        var all = new Sequence();
        // Rings that stay put give null and are left out; the rest start together at 0.
        foreach (Tween turn in ringLayers.Select(turnOf).OfType<Tween>())
            all.Insert(0, turn);
        return all;
    }

    private void Play(Tween motion, Action? then)
    {
        IsAnimating = true;
        motion.BoundTo(this).OnComplete(() =>
        {
            // Cleared first, so that the callback can start another turn or find the town at rest.
            IsAnimating = false;
            then?.Invoke();
        });
    }
}
