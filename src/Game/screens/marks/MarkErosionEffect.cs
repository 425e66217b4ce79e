namespace Game;

public enum MarkErosionVariant
{
    Selection = 0,
    Overload = 1,
    Destroy = 2,
}

/// <summary>Dissolves marks that leave the game. It plays while the game is paused too, and ends early with its runner.</summary>
public static class MarkErosionEffect
{
    public const float DestroyDuration = 0.7f;
    public const float OverloadDuration = 0.7f;

    public static Task PlayDestroyAsync(Component runner, params IEnumerable<SceneObject?> marks) =>
        PlayAsync(runner, marks, null, DestroyDuration, MarkErosionVariant.Destroy);

    public static Task PlayOverloadAsync(Component runner, SceneObject? mark) =>
        PlayAsync(runner, [mark], null, OverloadDuration, MarkErosionVariant.Overload);

    public static async Task PlayAsync(
        Component runner, IEnumerable<SceneObject?> marks, Material? template, float duration, MarkErosionVariant variant)
    {
        List<(SceneObject Mark, Vector2 Scale)> eroding = [.. marks.Where(mark => mark != null).Select(mark => (mark!, mark!.LocalScale))];
        if (runner == null || eroding.Count == 0)
            return;
        Material material = template is null ? new Material(Shaders.Dissolve) : new Material(template);
        float endScale = Configure(material, variant);
        List<Visual> parts = [.. eroding.SelectMany(one => Bare(one.Mark))];
        parts.ForEach(part => part.Material = material);

        await Tween.Run(MathF.Max(duration, 0.05f), done =>
        {
            material.Set("_FadeProgress", 1 - done);
            foreach ((SceneObject mark, Vector2 scale) in eroding)
                mark.LocalScale = scale * float.Lerp(1, endScale, Ease.OutQuad(done));
        }).WithEase(Ease.Linear).Unscaled().BoundTo(runner);

        foreach (Visual part in parts)
            (part.Material, part.Enabled) = (null, part.Enabled && variant == MarkErosionVariant.Selection);
    }

    /// <summary>Takes icons and texts off a mark, and answers with the pictures that are left.</summary>
    private static List<Visual> Bare(SceneObject mark)
    {
        MarkFoldFogEffect.CloseTrimmings(mark);
        List<Visual> parts = mark.GetAllInChildren<Visual>(includeInactive: true);
        foreach (Label text in parts.OfType<Label>())
            text.Enabled = false;
        return parts.FindAll(part => part is not Label);
    }

    /// <summary>Answers with the scale at which the mark ends.</summary>
    private static float Configure(Material material, MarkErosionVariant variant)
    {
        if (variant == MarkErosionVariant.Selection)
            return 1;
        bool isOverload = variant == MarkErosionVariant.Overload;
        material.Set("_EdgeColor", isOverload ? new Color(1, 0.74f, 0.22f) : new Color(0.35f, 0.95f, 1));
        material.Set("_GlowColor", isOverload ? new Color(1, 0.58f, 0.12f) : new Color(0.76f, 0.46f, 1));
        material.Set("_EdgeWidth", isOverload ? 0.14f : 0.075f);
        material.Set("_DissolveSmooth", isOverload ? 0.08f : 0.18f);
        material.Set("_NoiseScale", isOverload ? 15 : 8);
        return isOverload ? 0.82f : 0.9f;
    }
}
