namespace Game;

/// <summary>Lets a picture with the material M_Scroll run upright.</summary>
public sealed class SpriteUvScrollEffect : Component
{
    public SpriteRenderer? targetRenderer;

    /// <summary>Heights of the picture in a second of unscaled time.</summary>
    public float verticalSpeed = -0.08f;

    protected override void OnEnabled()
    {
        if (targetRenderer == null)
            targetRenderer = Object.Get<SpriteRenderer>();
        OnLateStep();
    }

    protected override void OnDisabled() => Scroll(0);

    protected override void OnLateStep() => Scroll(Time.UnscaledNow * verticalSpeed);

    private void Scroll(float heights)
    {
        if (targetRenderer != null)
            targetRenderer.Overrides.Set("_ScrollOffsetY", heights - MathF.Floor(heights));
    }
}
