/*
 * Dissolves the pictures of one or more marks with a single shared material while the marks shrink
 * a little. The two short methods pick a duration and a variant and pass them to PlayAsync, which
 * does the work. It strips the marks through Bare, runs one tween over them, and then takes the
 * material off again. The variant decides the edge colours, the final size and whether the
 * pictures stay enabled afterwards.
 */
namespace Game;

/// <summary>Dissolves marks that leave the game. It plays while the game is paused too, and ends early with its runner.</summary>
public static class MarkErosionEffect
{
    public const float DestroyDuration = 0.7f;
    public const float OverloadDuration = 0.7f;

    private const string DefaultRendererDissolveMaterialPath = "Shaders/SimpleObject/ObjectDissolve/M_EnemyDieFadeOut_Dissolve";

    private static readonly ErosionVisualConfig Destroyed = new(
        EdgeColor: new(0.35f, 0.95f, 1), GlowColor: new(0.76f, 0.46f, 1),
        EdgeWidth: 0.075f, DissolveSmooth: 0.18f, NoiseScale: 8, EndScale: 0.9f);

    private static readonly ErosionVisualConfig Overloaded = new(
        EdgeColor: new(1, 0.74f, 0.22f), GlowColor: new(1, 0.58f, 0.12f),
        EdgeWidth: 0.14f, DissolveSmooth: 0.08f, NoiseScale: 15, EndScale: 0.82f);

    public static Task PlayDestroyAsync(Component runner, params IEnumerable<SceneObject?> marks) =>
        PlayAsync(runner, marks, null, DestroyDuration, MarkErosionVariant.Destroy);

    public static Task PlayOverloadAsync(Component runner, SceneObject? mark) =>
        PlayAsync(runner, [mark], null, OverloadDuration, MarkErosionVariant.Overload);

    public static async Task PlayAsync(
        Component runner, IEnumerable<SceneObject?> marks, Material? template, float duration, MarkErosionVariant variant)
    {
        // Start scales are kept because each step multiplies them afresh; scaling the current
        // value would shrink the marks faster and faster.
        List<(SceneObject Mark, Vector2 Scale)> eroding = [.. marks.Where(mark => mark != null).Select(mark => (mark!, mark!.LocalScale))];
        // With no runner or no marks left the task ends at once and nothing has been touched.
        if (runner == null || eroding.Count == 0)
            return;
        // Made anew for each call, so that dissolves running at the same time keep their own
        // progress. Sharing it among the parts lets one value drive them all.
        var material = new Material(template ?? Assets.Get<Material>(DefaultRendererDissolveMaterialPath)!);
        ErosionVisualConfig? config = ConfigOf(variant);
        config?.ApplyTo(material);
        // Without a config the marks keep their size.
        float endScale = config?.EndScale ?? 1;
        List<Visual> parts = [.. eroding.SelectMany(one => Bare(one.Mark))];
        parts.ForEach(part => part.Material = material);

        // At least 0.05 seconds, so a zero or negative duration still runs as a very short
        // dissolve.
        await Tween.Run(MathF.Max(duration, 0.05f), done =>
        {
            // Runs from 1 down to 0. Halfway through a Destroy it is 0.5, while the eased
            // shrinking is already at 0.75, which gives a scale of 0.925.
            material.Set("_FadeProgress", 1 - done);
            foreach ((SceneObject mark, Vector2 scale) in eroding)
                mark.LocalScale = scale * float.Lerp(1, endScale, Ease.OutQuad(done));
        }).WithEase(Ease.Linear).Unscaled().BoundTo(runner);

        foreach (Visual part in parts)
        {
            // Without the material a picture would be seen whole again, so it is disabled in the
            // same step. Selection leaves the state as it was, and the &= does not switch on a
            // part that was off before.
            part.Material = null;
            part.Enabled &= variant == MarkErosionVariant.Selection;
        }
    }

    /// <summary>Takes icons and texts off a mark, and answers with the pictures that are left.</summary>
    private static List<Visual> Bare(SceneObject mark)
    {
        // Must run while the look is intact. Texts are disabled and left out of the answer, so
        // they vanish at once instead of dissolving.
        MarkFoldFogEffect.CloseTrimmings(mark);
        List<Visual> parts = mark.GetAllInChildren<Visual>(includeInactive: true);
        foreach (Label text in parts.OfType<Label>())
            text.Enabled = false;
        return parts.FindAll(part => part is not Label);
    }

    /// <summary>A mark that is only selected away dissolves as its material says.</summary>
    private static ErosionVisualConfig? ConfigOf(MarkErosionVariant variant) => variant switch
    {
        MarkErosionVariant.Destroy => Destroyed,
        MarkErosionVariant.Overload => Overloaded,
        _ => null,
    };

    /// <summary>
    /// EndScale is not a shader value: PlayAsync reads it for the shrinking, while ApplyTo passes
    /// on the others.
    /// </summary>
    private sealed record ErosionVisualConfig(
        Color EdgeColor, Color GlowColor, float EdgeWidth, float DissolveSmooth, float NoiseScale, float EndScale)
    {
        public void ApplyTo(Material material)
        {
            material.Set("_EdgeColor", EdgeColor);
            material.Set("_GlowColor", GlowColor);
            material.Set("_EdgeWidth", EdgeWidth);
            material.Set("_DissolveSmooth", DissolveSmooth);
            material.Set("_NoiseScale", NoiseScale);
        }
    }
}
