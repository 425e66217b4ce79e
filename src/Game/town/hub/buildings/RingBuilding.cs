namespace Game;

/// <summary>A building on a ring: a tap turns it to the front, opens its panel just before it is there, and tells its story.</summary>
public abstract class RingBuilding : BaseSceneObjectButton
{
    private const int OrderAtOrigin = -100;
    private const float OrdersPerUnit = 8;

    protected virtual string? PanelName => null;

    protected virtual TriggerPoint? Story => null;

    protected sealed override TriggerPoint? OnlyStories => PanelName is null ? Story : null;

    protected virtual string TapSound => "UI_Click_Small";

    public override void OnObjectClicked()
    {
        if (RingRotationManager.InstanceOrNull is not { IsAnimating: false } rings || RefusesTap())
            return;
        AnswerTap(TapSound);
        if (rings.FindRegistration(this) is not { } slot)
            return;

        Task<BasePanel?> opening = Task.FromResult<BasePanel?>(null);
        // A thing on the counter that was tapped during the turn would open its panel beneath this one, or beneath the story.
        World.Block(this);
        if (PanelName is { } name)
        {
            GlobalUIManager.Instance.PreloadPanel(name).Forget();
            Preload();
            slot.onPreRotationComplete = () => opening = OpenAsync(name);
        }
        slot.onRotationComplete = () => (PanelName is null ? TellAndReturnAsync() : ArriveAsync(opening)).Forget();
        rings.OnRingItemClicked(slot);
    }

    /// <summary>Fetches what the panel will show while the ring turns.</summary>
    protected virtual void Preload()
    {
    }

    protected virtual Task<BasePanel?> OpenAsync(string panelName) => GlobalUIManager.Instance.OpenPanelWithOverlayCanvas(panelName);

    // It rides upright, and before all that stands farther back.
    protected override void OnLateStep()
    {
        Object.Rotation = 0;
        BuildingSprite.Order = OrderAtOrigin - (int)(Object.Position.Y * OrdersPerUnit);
    }

    private async Task ArriveAsync(Task<BasePanel?> opening)
    {
        World.Unblock(this);
        BasePanel? panel = await opening;
        if (panel != null && panel.Object.GetInChildren<PanelOpenInRevealAnimator>() is { } reveal)
            await reveal.WaitForOpenCompleteAsync();
        if (Story is { } point && !IsDestroyed)
            await DataMgr.FireAsync(point);
    }

    // No panel that closes would bring the town home, so nothing else can be entered before.
    private async Task TellAndReturnAsync()
    {
        if (Story is { } point)
            await Guard.RunAsync(() => TellAsync(point));
        World.Unblock(this);
        if (RingRotationManager.InstanceOrNull is { } rings)
            rings.ReturnToHome();
    }
}
