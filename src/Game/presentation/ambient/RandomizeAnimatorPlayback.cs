namespace Game;

/// <summary>Starts an animation at a point and a speed of its own, so that a flock does not move as one.</summary>
public sealed class RandomizeAnimatorPlayback : Component
{
    public Animator? animator;
    public string stateName = "Loop";
    public Vector2 speedRange = new(0.85f, 1.15f);

    /// <summary>Shares of the animation's length.</summary>
    public float minStartTime, maxStartTime = 1;

    protected override void OnEnabled()
    {
        if (animator == null)
            animator = Object.Get<Animator>();
        if (animator == null || !animator.Has(stateName))
            return;
        animator.Speed = float.Lerp(speedRange.X, speedRange.Y, Chance.Looks.Value());
        animator.Play(stateName, float.Lerp(minStartTime, maxStartTime, Chance.Looks.Value()));
        animator.Advance(0);
    }
}
