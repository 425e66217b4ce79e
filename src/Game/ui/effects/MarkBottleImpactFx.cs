namespace UIEffects;

/// <summary>The bottle's answer to a mark that falls into it.</summary>
public sealed class MarkBottleImpactFx : Component
{
    public static MarkBottleImpactFx? Ensure(SceneObject? target) => target == null ? null : target.GetOrAdd<MarkBottleImpactFx>();

    public void Punch(bool isFinal) => Object.GetOrAdd<UIFlashScaleFadeEffect>().Play(emphasized: isFinal);
}
