namespace Game;

/// <summary>Burns a veil with the material M_Erosion away, once each time that it is enabled.</summary>
public sealed class ErosionFadeEffect : Component
{
    public Material? material;

    /// <summary>The object is switched off at the end.</summary>
    public bool EffectFadeOutMode = true;
    public bool AnimateOnStart = true;
    public float animationDuration = 0.7f;

    private float startTime;

    /// <summary>Also true while it waits for <see cref="StartAnimate"/>.</summary>
    public bool HasAnimated { get; private set; }

    /// <summary>The time still counts from the moment of enabling.</summary>
    public void StartAnimate() => HasAnimated = false;

    protected override void OnEnabled()
    {
        if (material is null)
        {
            Log.Error("Material is not assigned.");
            return;
        }
        material.Set("_WipeOut", 1);
        material.Set("_Progress", 0);
        startTime = Time.Now;
        HasAnimated = !AnimateOnStart;
    }

    protected override void OnStep()
    {
        if (HasAnimated || material is null)
            return;
        float elapsed = Time.Now - startTime;
        HasAnimated = elapsed >= animationDuration;
        material.Set("_Progress", HasAnimated ? 1 : elapsed / animationDuration);
        if (HasAnimated && EffectFadeOutMode)
            Object.Active = false;
    }
}
