namespace Game;

/// <summary>Makes the picture on its object answer taps.</summary>
public abstract class EnemyTapTarget : Component, IClickableObject
{
    private const float TipCooldown = 1;
    private const float TipSeconds = 1.5f;

    private float lastTipTime = float.NegativeInfinity;

    public abstract void OnObjectClicked();

    /// <summary>Says why it cannot be the target; quick taps say it once.</summary>
    protected void ShowBlockedTip(string tip)
    {
        if (Time.UnscaledNow - lastTipTime < TipCooldown)
            return;
        lastTipTime = Time.UnscaledNow;
        AudioManager.PlaySfx("UI_Error");
        UiPresentTool.showSystemToast(tip, TipSeconds, 0).Forget();
    }

    protected void EnsureCollider()
    {
        BoxCollider box = Object.GetOrAdd<BoxCollider>();
        if (Object.Get<SpriteRenderer>() is not { Sprite: { } picture })
            return;
        box.Size = picture.Bounds.Size;
        box.Offset = picture.Bounds.Center;
    }
}
