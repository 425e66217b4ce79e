/*
 * Exercises the battle's visual feedback: camera impacts, screen fades, hurt flashes, shakes,
 * backgrounds, damage numbers and the room timeline. Each test opens a game that is disposed with
 * it, builds just the scene objects it needs and moves time on by hand, so nothing advances
 * between two steps. Effects that return a task are started first, then stepped or awaited, and
 * the scene is read afterwards. Most tests get their controller from NewPresenter; those with a
 * full fight use the one the fight brings.
 */
using static Game.DamageImpactTier;

namespace Game.Tests.Presentation;

public sealed class PresenterTests
{
    /// <summary>
    /// The rows fix when a second hit may move the camera again. Equal tiers are refused 0.05 s
    /// apart and pass at 0.1 s, and an execution passes even at 0.05 s. After Tier4, a Tier2
    /// execution is still refused at 1 s, while a plain Tier2 passes at 1.8 s. A stronger hit,
    /// Tier2 then Tier4, passes after only 0.01 s.
    /// </summary>
    [Theory]
    [InlineData(Tier1, Tier1, false, 0.05f, false)]
    [InlineData(Tier1, Tier1, false, 0.1f, true)]
    [InlineData(Tier1, Tier1, true, 0.05f, true)]
    [InlineData(Tier4, Tier2, true, 1, false)]
    [InlineData(Tier4, Tier2, false, 1.8f, true)]
    [InlineData(Tier2, Tier4, false, 0.01f, true)]
    public void Hits_that_land_together_move_the_camera_once(
        DamageImpactTier first, DamageImpactTier second, bool executes, float apart, bool plays)
    {
        using var game = new TestGame();
        BattleEffectController presenter = NewPresenter();
        // The first hit takes the ordinary request path, so the controller itself records what the
        // second is measured against.
        presenter.RequestEnemyHitImpact(new EnemyHitImpactProfile(first, isFullHealthExecute: false));
        game.Step(seconds: apart);

        CameraImpactPriority priority =
            BattleEffectController.GetCameraImpactPriorityByImpactProfile(new EnemyHitImpactProfile(second, executes));
        // The impact passed is the same in every row, so only priority, execution and elapsed time
        // can decide the result.
        Assert.Equal(plays, presenter.TryPlayGlobalImpact(HitImpacts.Tier1, priority, HapticType.Medium, executes));
    }

    [Fact]
    public void Killing_an_unhurt_enemy_strengthens_the_blow()
    {
        using var game = new TestGame();
        BattleEffectController presenter = NewPresenter();
        CameraImpactPreset blow = presenter.GetEnemyHitCameraImpactPreset(new EnemyHitImpactProfile(Tier1, isFullHealthExecute: true));

        float[] expected = [0.4754f, 0.42f, 0.35f, 0.14f, 8, 1.2258f];
        float[] actual =
            [blow.shakeMagnitude, blow.shakeDuration, blow.tailDuration, blow.tailMagnitude, blow.tailFrequency, blow.rotationDegrees];
        // The expected figures are written to four decimals at most, hence a tolerance instead of
        // exact equality.
        Assert.Equal(expected, actual, (a, b) => MathF.Abs(a - b) < 1e-4f);
    }

    [Fact]
    public void A_step_that_fails_behind_the_black_leaves_the_screen_clear()
    {
        using var game = new TestGame();
        BattleEffectController presenter = NewPresenter();
        float seen = 0;
        // The step notes the fade before it throws. As seen starts at 0, a final 1 proves both
        // that the step ran and that the screen was fully black by then.
        Task transition = presenter.CombatMapToBattleTransitionAsync(null, () =>
        {
            seen = ScreenFade.Alpha;
            throw new InvalidOperationException();
        });

        // Awaiting must hand the step's own exception on: the fade is cleared, but the failure is
        // not swallowed.
        Assert.Throws<InvalidOperationException>(() => game.Await(transition));
        Assert.Equal((1, 0), (seen, ScreenFade.Alpha));
    }

    [Fact]
    public void The_hurt_flash_ends_when_the_presenter_goes()
    {
        using var game = new TestGame();
        BattleEffectController presenter = NewPresenter();
        SceneObject player = Templates.Create(Player2DEffect.Address)!;
        Task flash = presenter.PlayerGetHurtEffect(player, 12);

        // There is no step after this call, so the flash has to end inside the destruction itself.
        presenter.Object.DestroyNow();

        // IsCompleted also holds for a cancelled or failed task; what matters is that nobody is
        // left waiting for the flash.
        Assert.True(flash.IsCompleted);
        Assert.False(player.Get<Player2DEffect>()!.playerHurtRenderer.Enabled);
    }

    [Fact]
    public void Shakes_that_overlap_leave_the_enemy_in_its_place()
    {
        using var game = new TestGame();
        BattleEffectController presenter = NewPresenter();
        var enemy = new SceneObject("enemy");
        presenter.EnemyGetHurtEffect(enemy);
        // The second shake begins while the first may have the enemy displaced. If it took that
        // place for the resting one, the enemy would end up beside its origin, and the length
        // checked below would not be 0.
        game.Step(7);
        presenter.EnemyGetHurtEffect(enemy);
        game.Step(60);

        Assert.Equal(0, enemy.Position.Length(), precision: 4);
    }

    [Theory]
    [InlineData(BackgroundType.Special_Heal, "BG_Shadow_Heal")]
    [InlineData(BackgroundType.None, "BG_Shadow_Start")]
    public void A_ground_that_is_overtaken_while_it_loads_is_dropped(BackgroundType next, string shown)
    {
        using var game = new TestGame();
        BattleEffectController presenter = NewPresenter();
        InfiniteBackground background = new SceneObject("background").Add<InfiniteBackground>();
        game.Step();
        // This task keeps the first ground's load open until the test releases it, which makes the
        // overtaking certain instead of a matter of timing.
        var slow = new TaskCompletionSource();
        Assets.Delay("BG_Shadow_Final", slow.Task);

        Task overtaken = presenter.GoToGroundAsync(BackgroundType.Event_Final);
        // The later request runs to its end while the earlier still loads. Only then is the
        // earlier released, and its late result must not replace or join the ground on show.
        game.Await(presenter.GoToGroundAsync(next));
        slow.SetResult();
        game.Await(overtaken);
        game.Step();

        Assert.StartsWith(shown, Assert.Single(background.Object.Children).Name);
    }

    [Fact]
    public void The_damage_number_counts_up_in_its_tiers_pops()
    {
        using var game = new TestGame();
        SampleRun.Start();
        DamageTextDisplayController display = DamageTextDisplayController.AddTo(new SceneObject("screen").Add<Canvas>().Object);
        // Two partial pops and the closing value split 90 into three equal parts: 30, 60, 90.
        display.damageTextTiers = [new DamageTextTier(0) { partialPopCount = 2, fullPopCount = 0 }];

        float seconds = display.ShowBaseDamage(90);
        List<string> shown = [];
        // The text is read before each step, so the value set by ShowBaseDamage itself is caught
        // too; Distinct then folds the frames in which it stood still.
        for (int frame = 0; frame < 60; frame++, game.Step())
            shown.Add(display.finalDamageText.Text);

        Assert.Equal(["30", "60", "90"], shown.Distinct());
        Assert.Equal(0.45f, seconds, precision: 4);
    }

    [Fact]
    public void A_number_that_leaps_up_in_many_pops_does_not_drum()
    {
        using var game = new TestGame();
        SampleRun.Start();
        AudioManager audio = new SceneObject("audio").Add<AudioManager>();
        game.Await(audio.LoadSfxAsync(["SFX_Damage_4"]));
        DamageTextDisplayController display = DamageTextDisplayController.AddTo(new SceneObject("screen").Add<Canvas>().Object);

        display.ShowBaseDamage(1e6f);
        int booms = 0;
        // A source that plays at time 0 has only just begun, so each sound is counted in its first
        // frame and not again while it runs on.
        for (int frame = 0; frame < 60; frame++, game.Step())
            booms += audio.Object.GetAllInChildren<AudioSource>().Count(source => source is { IsPlaying: true, Time: 0, Clip.Name: "SFX_Damage_4" });

        Assert.Equal(3, booms);
    }

    [Fact]
    public void A_beaten_boss_shakes_the_camera_flashes_three_times_and_keeps_its_colour()
    {
        using var game = new TestGame();
        Camera camera = new SceneObject("camera") { Tag = Camera.MainTag }.Add<Camera>();
        SpriteRenderer boss = new SceneObject("boss").Show(Sprites.Get("ui/glow"), 0);
        Task impact = NewPresenter().PlayBossDefeatImpactAsync(boss, Palette.Gold);
        // The list opens with the colour set by the call itself, before any step; the camera must
        // have moved by then as well.
        List<Color> colors = [boss.Color];
        Assert.NotEqual(default, camera.Offset);
        // The condition doubles as a recorder: it runs as time passes and adds a colour only when
        // it differs from the last. Six entries, red first and gold last, fit three turns of red
        // and back. The impact must also finish within 0.6 s.
        game.Until(() =>
        {
            if (boss.Color != colors[^1])
                colors.Add(boss.Color);
            return impact.IsCompleted;
        }, seconds: 0.6f);

        Assert.Equal((6, new Color(1, 0, 0), Palette.Gold), (colors.Count, colors[0], colors[^1]));
    }

    [Fact]
    public void A_figure_that_is_shielded_while_its_armour_breaks_stays_dark()
    {
        using var fight = new Sparring(change: plan => plan with { HasViews = true });
        RunningEnemySlotUICtrl view = BattleArena.Enemy.EnemyEffect!;
        // The break is left running on purpose, so that the dimming falls into the middle of it
        // and the break's end could overwrite the colour.
        BattleEffectController.Instance.PlayArmorBreakVFXAsync(default).Forget();
        view.SetUnattackableDim(true);
        fight.Game.Step(60);

        Assert.Equal(view.FigureColor, view.spriteRenderer!.Color);
    }

    [Fact]
    public void A_hit_played_directly_moves_the_camera_and_brings_it_back()
    {
        using var game = new TestGame();
        Camera camera = new SceneObject("camera") { Tag = Camera.MainTag }.Add<Camera>();

        Task impact = NewPresenter().PlayEnemyHitCameraImpact(new EnemyHitImpactProfile(Tier4, isFullHealthExecute: false));
        game.Step(3);
        Assert.NotEqual(default, camera.Offset);
        game.Await(impact);
        // One more step after the task has ended lets the camera take up its resting offset.
        game.Step();

        Assert.Equal(default, camera.Offset);
    }

    [Fact]
    public void A_timeline_lists_its_tracks()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true });
        EnterRoomTimelineCtrl timeline = game.App.Scenes.FindAll<EnterRoomTimelineCtrl>(includeInactive: true)[0];

        timeline.AnalyzeTimelineStructure();

        // The report must be the last thing logged. Its first and last lines are cut off, and what
        // remains has to name the tracks in sorted order.
        Assert.Equal(timeline.director.Tracks.Order(), game.Lines[^1].Text.Split('\n')[1..^1]);
    }

    private static BattleEffectController NewPresenter() => new SceneObject("presenter").Add<BattleEffectController>();
}
