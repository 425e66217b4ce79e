/*
 * Plays the death of a unit as a routine on a host component. PlayAsync checks the host and the
 * material, filters the pictures and texts, and starts Dissolve, which lowers one shared progress
 * value each frame and finally disables the pictures. Callers await the returned task, which is
 * already complete when a check fails.
 */
using System.Collections;

namespace UIEffects;

/// <summary>Burns a dying unit's pictures away and fades its texts.</summary>
public static class DeathDissolveEffect
{
    public const string FadeMaterialResourcePath = "Shaders/SimpleObject/ObjectDissolve/M_EnemyDieFadeOut_Dissolve";
    public const float DefaultDuration = 0.7f;

    private const string Progress = "_FadeProgress";

    public static Material? GetDefaultFadeMaterial() =>
        Assets.Exists<Material>(FadeMaterialResourcePath) ? Assets.Get<Material>(FadeMaterialResourcePath) : null;

    /// <summary>Ends when the pictures are hidden or the host stops running, and at once when it cannot play.</summary>
    /// <param name="alongside">Is told each frame how much is left, from 1 to 0.</param>
    public static Task PlayAsync(Component? host, IEnumerable<SpriteRenderer?>? renderers, IEnumerable<Label?>? texts,
        Material? fadeMaterial = null, float duration = DefaultDuration, Action<float>? alongside = null)
    {
        if (host == null || !host.IsRunning)
            return Task.CompletedTask;
        if ((fadeMaterial ?? GetDefaultFadeMaterial()) is not { } material)
        {
            Log.Warning($"[DeathDissolveEffect] 溶解材质缺失：{FadeMaterialResourcePath}");
            return Task.CompletedTask;
        }
        if (!material.Has(Progress))
        {
            Log.Warning("材质没有_FadeProgress属性！");
            return Task.CompletedTask;
        }
        // Null entries and renderers without a sprite are dropped; a null collection counts as
        // empty.
        List<SpriteRenderer> pictures = [.. (renderers ?? []).OfType<SpriteRenderer>().Where(picture => picture.Sprite is not null)];
        List<Label> labels = [.. (texts ?? []).OfType<Label>()];
        // The copy keeps the progress value out of the loaded asset, and sharing one copy keeps
        // the pictures in step.
        return host.StartRoutine(Dissolve(pictures, labels, new Material(material), duration, alongside)).Completion;
    }

    private static IEnumerator Dissolve(
        List<SpriteRenderer> pictures, List<Label> texts, Material material, float duration, Action<float>? alongside)
    {
        // BodyEffects leaves a picture alone once it carries a material other than its own, so the
        // two do not compete.
        pictures.ForEach(picture => picture.Material = material);
        for (float elapsed = 0; elapsed < duration;)
        {
            // Time is added before drawing, so the last pass reaches exactly 0. With a duration of
            // 0 the loop is skipped: the pictures vanish at once and alongside is never called.
            elapsed += Time.Delta;
            float left = 1 - MathF.Min(elapsed / duration, 1);
            material.Set(Progress, left);
            foreach (Label text in texts)
                text.Color = text.Color.WithAlpha(left);
            alongside?.Invoke(left);
            yield return null;
        }
        pictures.ForEach(picture => picture.Enabled = false);
    }
}
