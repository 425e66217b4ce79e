namespace Game;

/// <summary>Starts its object's animation somewhere in the middle; objects with the same seed start at the same point.</summary>
public sealed class randomStartEffect : Component
{
    private const float LatestStart = 0.9f;

    public int seed;

    // A source of its own: seeding a shared one would make all later draws foreseeable.
    protected override void OnStart()
    {
        if (Object.Get<Animator>() is { CurrentState: not "" } animator)
            animator.Play(animator.CurrentState, new RandomSource((ulong)seed).Range(0, LatestStart));
    }
}
