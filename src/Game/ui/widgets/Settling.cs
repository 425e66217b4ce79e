namespace Game;

/// <summary>
/// A row that has moved up into the place of one that left. Its buttons wait until the player can have seen it: a tap that was
/// meant for the other must not count for this one.
/// </summary>
public sealed class Settling : Component
{
    private const float NoticeSeconds = 0.6f;

    private CanvasGroup group = null!;
    private float settledAt;
    private bool letsThrough;

    /// <param name="glideSeconds">How long it is still on its way.</param>
    /// <param name="letsThrough">Until then a tap counts for what the row covers.</param>
    public static void Begin(SceneObject row, float glideSeconds = 0, bool letsThrough = false)
    {
        Settling settling = row.GetOrAdd<Settling>();
        settling.settledAt = Time.UnscaledNow + glideSeconds + NoticeSeconds;
        settling.group = row.GetOrAdd<CanvasGroup>();
        settling.group.Interactable = false;
        settling.letsThrough = letsThrough;
        settling.group.BlocksPointer &= !letsThrough;
    }

    protected override void OnStep()
    {
        if (Time.UnscaledNow < settledAt)
            return;
        group.Interactable = true;
        group.BlocksPointer |= letsThrough;
        Destroy();
    }
}
