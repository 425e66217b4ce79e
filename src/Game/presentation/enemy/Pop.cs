namespace Game;

/// <summary>A short swell and hop of one object. A new one first puts the last one to rest and releases its waiter.</summary>
public sealed class Pop(float seconds, float swell, float hop)
{
    private Tween? running;

    public Task Play(SceneObject target)
    {
        Reset();
        (Vector3 place, Vector2 scale) = (target.LocalPosition, target.LocalScale);
        running = Tween.Run(seconds, t => Show(MathF.Sin(MathF.PI * t))).WithEase(Ease.Linear).BoundTo(target)
            .OnComplete(() => Show(0)).OnKill(() => Show(0));
        return running.Completion;

        void Show(float height)
        {
            target.LocalScale = scale * (1 + height * swell);
            target.LocalPosition = place + Vector3.UnitY * (height * hop);
        }
    }

    public void Reset() => running?.Kill();
}
