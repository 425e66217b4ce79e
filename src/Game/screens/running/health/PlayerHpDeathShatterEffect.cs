/*
 * Plays the burst of a bar as one tween sequence over the target and a temporary overlay that
 * holds glow, cracks and shards. PlayAsync starts it or joins the run already begun, BuildAndPlay
 * creates the pieces and puts their tweens on a common timeline, and ResetVisualState ends it and
 * makes the bar visible again. The field shatter is the shared state: while it is set, no second
 * burst starts, even after the first has finished. The sequence runs on unscaled time.
 */
namespace Game;

/// <summary>The health bar of a dead player swells, cracks and bursts. It plays once, also in a paused game.</summary>
public sealed class PlayerHpDeathShatterEffect : Component
{
    public const float TotalDuration = 0.85f;
    public const string OverlayName = "PlayerHpDeathShatterOverlay";

    /// <summary>
    /// Directions in degrees, one per shard; the length of the array sets the number of shards, and
    /// the index also drives their size, colour, timing and spin.
    /// </summary>
    private static readonly float[] shardAngles = [-166, -143, -119, -92, -67, -42, -18, 8, 31, 57, 83, 111, 137, 161];
    private static readonly float[] crackAngles = [-164, -128, -91, -51, -13, 24, 61, 104, 146];
    private static readonly Color bloodRed = new(0.96f, 0.08f, 0.08f);
    private static readonly Color hotRed = new(1, 0.28f, 0.18f);
    private static readonly Color deepRed = new(0.42f, 0.015f, 0.025f);
    private static readonly Color warmGlow = new(1, 0.24f, 0.14f);

    public RectNode target = null!;

    private Tween? shatter;

    /// <summary>
    /// Callers during or after a burst get the completion of that same burst. If none has been
    /// started and the bar is inactive or the component not running, nothing is played and the task
    /// is already complete, so awaiting it cannot hang.
    /// </summary>
    public Task PlayAsync()
    {
        if (shatter is null && IsRunning && target.Object.ActiveInHierarchy)
            shatter = BuildAndPlay();
        return shatter?.Completion ?? Task.CompletedTask;
    }

    /// <summary>The bar is whole again, and may shatter once more.</summary>
    public void ResetVisualState()
    {
        // Killing comes first: it runs the OnKill clean-up for place and scale, and stops the fade
        // that would otherwise overwrite the alpha set below.
        shatter?.Kill();
        shatter = null;
        if (target.Object.Get<CanvasGroup>() is { } bar)
            bar.Alpha = 1;
    }

    /// <summary>
    /// A bar that is switched off in mid-burst would otherwise keep its shifted place, shrunken
    /// scale and faded alpha.
    /// </summary>
    protected override void OnDisabled() => ResetVisualState();

    private Tween BuildAndPlay()
    {
        AudioManager.PlaySfx("Atk_Hit_Break", volumeScale: 0.9f);
        VibrationController.Instance.Vibrate(HapticType.Heavy);

        // Gives the overlay some margin and a least size: a bar of 400 by 60 gets 508 by 92, while
        // one of 100 by 40 would get 148 by 68 and is raised to 220 by 78. Cracks and shard
        // flights scale with it.
        Vector2 size = Vector2.Max(new Vector2(220, 78), target.Size * 1.2f + new Vector2(28, 20));
        SceneObject overlay = Place(target.Object.Parent!, OverlayName, Vector2.Zero, size, 0).Object;
        overlay.Position2 = target.Object.ToWorld(target.Local.Center);
        (Vector2 restPlace, Vector2 restScale) = (target.AnchoredPosition, target.Object.LocalScale);
        CanvasGroup glow = CreateCenterGlow(overlay, size.X);
        CanvasGroup cracks = CreateCracks(overlay, size.X);

        // The numbers are start times in seconds on one timeline: the bar swells until 0.08,
        // shakes from 0.04, and shrinks and fades until 0.63. Place and scale are worked out from
        // the resting values read above, so the shake does not drift.
        Sequence sequence = new Sequence()
            .Insert(0, target.Object.ScaleTo(restScale * 1.14f, 0.08f).WithEase(Ease.OutCubic))
            .Insert(0.04f, Tween.Shake(1, 0.2f, offset => target.AnchoredPosition = restPlace + offset * new Vector2(9, 5), perSecond: 24))
            .Insert(0.13f, target.Object.ScaleTo(restScale * 0.88f, 0.5f).WithEase(Ease.InCubic))
            .Insert(0.17f, target.Object.GetOrAdd<CanvasGroup>().FadeTo(0, 0.46f).WithEase(Ease.InCubic))
            .Insert(0, glow.FadeTo(0.38f, 0.02f))
            .Insert(0.02f, glow.FadeTo(0, 0.06f).WithEase(Ease.InQuad))
            .Insert(0.035f, cracks.FadeTo(1, 0.055f))
            .Insert(0.36f, cracks.FadeTo(0, 0.22f).WithEase(Ease.InQuad));
        for (int index = 0; index < shardAngles.Length; index++)
            AnimateShard(sequence, CreateShard(overlay, index, size.X), index, size);

        // The last shard to vanish is number 11: it starts at 0.141, flies for 0.57 and has faded
        // at 0.761, so about 0.09 seconds are appended to reach TotalDuration. The clean-up puts
        // back place and scale but leaves the alpha at 0, so a dead player's bar stays hidden
        // until ResetVisualState.
        return sequence.AppendInterval(MathF.Max(0, TotalDuration - sequence.Duration)).Unscaled().OnKill(() =>
        {
            overlay.Destroy();
            target.AnchoredPosition = restPlace;
            target.Object.LocalScale = restScale;
        });
    }

    private static CanvasGroup CreateCenterGlow(SceneObject overlay, float width)
    {
        SceneObject glow = overlay.Layer("CenterImpactGlow");
        // Rays grow with the overlay up to 72, a cap reached at a width of 300; the smallest
        // overlay, 220 wide, gets 52.8.
        float length = MathF.Min(width * 0.24f, 72);
        // Each ray is centred on the middle, so four of them, 45 degrees apart, make a star with
        // eight points.
        for (int i = 0; i < 4; i++)
            Paint(Place(glow, $"GlowRay_{i:00}", Vector2.Zero, new Vector2(length, i % 2 == 0 ? 7 : 4), 45 * i), warmGlow);
        return glow.Add<CanvasGroup>(group => group.Alpha = 0);
    }

    private static CanvasGroup CreateCracks(SceneObject overlay, float width)
    {
        SceneObject cracks = overlay.Layer("CrackLines");
        foreach ((int i, float angle) in crackAngles.Index())
        {
            bool isThin = i % 2 == 1;
            // Between 20% and 30.5% of the overlay's width, repeating every four cracks: at a
            // width of 508, crack 0 is about 102 long and crack 3 about 155.
            float length = width * (i % 4 * 0.035f + 0.2f);
            Color color = i % 3 == 0 ? hotRed : isThin ? deepRed : bloodRed;
            Line($"Crack_{i:00}", Towards(angle) * (isThin ? 7 : 2), length, isThin ? 3 : 5, angle, color);
            // Thick cracks fork: the branch leaves at 52% of the crack's length, is 38% as long,
            // and turns by +31 degrees for cracks 0, 4 and 8 or by -27 for 2 and 6.
            if (!isThin)
                Line($"CrackBranch_{i:00}", Towards(angle) * (0.52f * length), 0.38f * length, 2.5f, angle + (i % 4 == 0 ? 31 : -27),
                    hotRed);
        }
        return cracks.Add<CanvasGroup>(group => group.Alpha = 0);

        // Place wants the middle of a piece, so the start is moved forward by half the length.
        void Line(string name, Vector2 from, float length, float thickness, float angle, Color color) =>
            Paint(Place(cracks, name, from + Towards(angle) * (length / 2), new Vector2(length, thickness), angle), color);
    }

    private static HpDeathShardGraphic CreateShard(SceneObject overlay, int k, float width)
    {
        float angle = shardAngles[k];
        Vector2 place = Towards(angle) * (width * (k % 3 * 0.018f + 0.035f)) + Towards(angle + 90) * (5 * SideOf(k));
        Color color = (k % 3) switch { 0 => hotRed, 1 => bloodRed, _ => deepRed };
        // The remainders scatter the sizes without chance, so every burst looks alike: widths stay
        // within 17 to 35 and heights within 11 to 27. Shard 3, for example, is 19 by 27.
        return Place(overlay, $"Shard_{k:00}", place, new Vector2(k * 7 % 19 + 17, k * 11 % 17 + 11), angle + 90).Object
            .Add<HpDeathShardGraphic>(shard =>
            {
                shard.Color = color;
                shard.pointRight = k % 2 == 0;
                shard.RaycastTarget = false;
            });
    }

    private static void AnimateShard(Sequence sequence, HpDeathShardGraphic shard, int k, Vector2 size)
    {
        (float start, float seconds) = (k % 4 * 0.012f + 0.105f, k % 3 * 0.045f + 0.48f);
        // Flights cover 48% to 78% of the overlay's width sideways, flattened to 0.62 of that
        // vertically to suit a wide bar.
        Vector2 outwards = Towards(shardAngles[k]) * new Vector2(1, 0.62f) * (size.X * (k % 5 * 0.075f + 0.48f));
        Vector2 aside = Towards(shardAngles[k] + 90) * (size.Y * (k % 4 * 0.13f + 0.15f) * SideOf(k));
        (float facing, float spin) = (shard.Object.LocalRotation, (k * 17 + 125) * SideOf(k));
        // Fade and shrinking begin 0.25 and 0.2 seconds after the shard sets off, and both end
        // 0.05 seconds after its flight. Shard 0 leaves at 0.105, stops at 0.585 and is gone at
        // 0.635.
        sequence
            .Insert(start, shard.Rect.MoveAnchoredTo(shard.Rect.AnchoredPosition + outwards + aside, seconds).WithEase(Ease.OutCubic))
            .Join(Tween.Value(facing, facing + spin, seconds, turn => shard.Object.LocalRotation = turn).WithEase(Ease.OutCubic))
            .Insert(start + 0.25f, shard.FadeTo(0, seconds - 0.2f).WithEase(Ease.InQuad))
            .Insert(start + 0.2f, shard.Object.ScaleTo(0.55f, seconds - 0.15f).WithEase(Ease.InCubic));
    }

    private static int SideOf(int shard) => shard % 2 == 0 ? 1 : -1;

    private static Vector2 Towards(float degrees) =>
        new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)));

    private static RectNode Place(SceneObject parent, string name, Vector2 middle, Vector2 size, float degrees) =>
        new SceneObject(name, parent) { LocalRotation = degrees }
            .Add<RectNode>(rect =>
            {
                rect.Size = size;
                rect.AnchoredPosition = middle;
            });

    private static void Paint(RectNode rect, Color color) =>
        rect.Object.Add<Image>(image =>
        {
            image.Color = color;
            image.RaycastTarget = false;
        });
}
