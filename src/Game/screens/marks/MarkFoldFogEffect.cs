/*
 * Plays one of two endings on a mark, each as a tween whose task completes with it. Both first
 * remove the trimmings, then record the starting colours and find the largest picture as the
 * mark's silhouette. The fog ending drains the colours and lays a fog sprite over that picture;
 * the break ending flashes, cracks and splits it by shader values while the mark changes size.
 * Both hand their tween to Play, which binds it to the runner and deals with a paused game.
 */
namespace Game;

/// <summary>The end of a turn for one mark: fog closes over it, or it cracks into embers when it was overloaded.</summary>
public static class MarkFoldFogEffect
{
    public const float FogOutDuration = 0.55f;

    private const string FoldFogShaderPath = "Shaders/SimpleObject/ObjectEmission/MistNumberFoldFog";
    private const string FoldCrackShaderPath = "Shaders/SimpleObject/ObjectEmission/MistNumberFoldCrack";
    private const float FogQuadScale = 1.75f;
    private const float FoggedSaturation = 0.2f;
    private const float FoggedBrightness = 0.78f;
    private const float BreakDelay = 0.08f;
    private const float BreakFlashDuration = 0.06f;
    private const float BreakCrackDuration = 0.24f;
    private const float BreakSplitDuration = 0.16f;
    private const float BreakPunchScale = 1.18f;
    private const float BreakCrackSettleScale = 1.02f;
    private const float BreakEndScale = 0.55f;

    private static readonly Color EmberBodyColor = new(0.16f, 0.11f, 0.07f);
    private static readonly Color EmberDigitColor = new(1, 0.62f, 0.2f);

    public static Task PlayFogOutAsync(Component runner, SceneObject? mark, float duration)
    {
        // A finished task lets callers await the result without checking the mark themselves.
        if (runner == null || mark == null)
            return Task.CompletedTask;
        CloseTrimmings(mark);
        // Recorded before the tween, as each step works from the starting colours. Halfway,
        // saturation is 0.6 and brightness 0.89.
        var colors = new MarkStateTint.Original(mark);
        // With no silhouette or no fog material the mark still fades, only without fog.
        SpriteRenderer? fog = ResolveSilhouette(mark) is { } body ? CreateFogQuad(body) : null;
        return Play(runner, Tween.Run(MathF.Max(duration, 0.01f), done =>
        {
            colors.Apply(float.Lerp(1, FoggedSaturation, done), float.Lerp(1, FoggedBrightness, done), 1);
            if (fog != null)
                fog.Overrides.Set("_Progress", done);
        }).WithEase(Ease.Linear));
    }

    public static Task PlayBreakAsync(Component runner, SceneObject? mark)
    {
        if (runner == null || mark == null)
            return Task.CompletedTask;
        // Comes first, so that icons and ring are neither taken for the silhouette nor recoloured
        // below.
        CloseTrimmings(mark);
        SpriteRenderer? body = ResolveSilhouette(mark);
        if (body != null)
            body.Material = Assets.Get<Material>(FoldCrackShaderPath);
        // SetNumber mixes foot and glow from the mark's colour. Left on, they would keep that
        // colour while the digits turn to ember.
        foreach (Label digits in mark.GetAllInChildren<Label>())
            digits.Style = digits.Style with { Foot = null, Glow = null };
        // Colours and scale are taken once, before the first step, because ApplyBreak computes
        // from them each time.
        List<(Visual Part, Color Color)> parts = mark.GetAllInChildren<Visual>().ConvertAll(part => (part, part.Color));
        Vector2 scale = mark.LocalScale;

        // Takes 0.54 seconds with the delay. Each phase starts at the size where the last one
        // ended, 1 to 1.18 to 1.02 to 0.55, so a changed constant must be used on both sides to
        // avoid a jump.
        return Play(runner, new Sequence()
            .AppendInterval(BreakDelay)
            .Append(Phase(BreakFlashDuration, done => ApplyBreak(0, 0, float.Lerp(1, BreakPunchScale, done))))
            .Append(Phase(BreakCrackDuration, done => ApplyBreak(done, 0, float.Lerp(BreakPunchScale, BreakCrackSettleScale, done))))
            .Append(Phase(BreakSplitDuration, done => ApplyBreak(1, done, float.Lerp(BreakCrackSettleScale, BreakEndScale, done)))));

        static Tween Phase(float seconds, Action<float> show) => Tween.Run(seconds, show).WithEase(Ease.Linear);

        // Crack and split each run from 0 to 1, one after the other; size is a factor on the
        // starting scale.
        void ApplyBreak(float crack, float split, float size)
        {
            mark.LocalScale = scale * size;
            foreach ((Visual part, Color color) in parts)
            {
                // The silhouette darkens only during the split, and its own alpha is not faded
                // here. Digits glow up during the crack and fade to 15%, other parts darken and
                // fade out: at split 0.5 they have 57.5% and 50% of their alpha.
                part.Color = part == body ? Color.Lerp(color, EmberBodyColor, split)
                    : part is Label ? Color.Lerp(color, EmberDigitColor, crack).WithAlpha(color.A * (1 - 0.85f * split))
                    : Color.Lerp(color, EmberBodyColor, crack).WithAlpha(color.A * (1 - split));
            }
            if (body == null)
                return;
            body.Overrides.Set("_CrackProgress", crack);
            body.Overrides.Set("_SplitProgress", split);
        }
    }

    /// <summary>Takes the icons and the bright ring off a mark.</summary>
    public static void CloseTrimmings(SceneObject mark)
    {
        // Looks on inactive objects are found too; a mark without a look is left as it is.
        if (mark.GetInChildren<DungeonDropNumberShow>(includeInactive: true) is not { } look)
            return;
        look.CloseAllNumberType();
        look.CloseAllNumberEffect();
        look.CloseHighlight();
    }

    /// <summary>While the game is paused it jumps to its end.</summary>
    private static Task Play(Component runner, Tween motion)
    {
        // On a stopped clock the motion would not advance and whoever awaits it would hang.
        // Completing it applies the final look at once.
        if (Time.Scale <= 0)
            motion.Complete();
        return motion.BoundTo(runner).Completion;
    }

    /// <summary>The largest picture that is shown.</summary>
    private static SpriteRenderer? ResolveSilhouette(SceneObject mark) => mark.GetAllInChildren<SpriteRenderer>()
        .Where(part => part.Enabled && part.Sprite is not null)
        .MaxBy(part => part.Sprite!.Size.X * part.Sprite.Size.Y);

    private static SpriteRenderer? CreateFogQuad(SpriteRenderer body)
    {
        if (Assets.Get<Material>(FoldFogShaderPath) is not { } material)
            return null;
        SpriteRenderer fog = body.Object.At("FoldFog").Show(Sprite.White, order: 10);
        // The fog lies under the body's object and measures 1.75 times its sprite, so it also
        // follows the body's scale. Its order of 10 is above the 0 to 6 that the look uses.
        fog.Object.LocalScale = body.Sprite!.Size * FogQuadScale;
        fog.Material = material;
        // Starts at zero, so the fog does not show at another stage before the tween's first step.
        fog.Overrides.Set("_Progress", 0);
        return fog;
    }
}
