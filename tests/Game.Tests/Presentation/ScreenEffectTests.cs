/*
 * Covers effects drawn over the screen or on its marks: queued popups, icon streams with a
 * background tint, breaking chain links and a mark that leaps to a ring. The tests start an
 * effect, step a set number of frames and compare what is visible with the effect's own counters.
 * Popups, streams and the chain routine's host sit on a page from NewPage, which needs a running
 * TestGame.
 */
namespace Game.Tests.Presentation;

public sealed class ScreenEffectTests
{
    [Fact]
    public void Queued_popups_take_their_turn_and_a_stop_drops_those_that_wait()
    {
        using var game = new TestGame();
        RunningPanelEffect effects = NewPage().Add<RunningPanelEffect>();
        TakeEffectPopupInfo power = Popup(BuffEffectType.AttackPowerAddition, "+1");
        TakeEffectPopupInfo health = Popup(BuffEffectType.HealthAddition, "+2");
        // Joins every label under the page, so a match with one text also shows that no second
        // popup is up at the same time.
        string Shown() => string.Join(' ', effects.Object.GetAllInChildren<Label>().Select(label => label.Text));

        // Adding to the queue alone plays nothing and calls for no wait; playing starts with the
        // next call.
        effects.AddPopupInfosQueue([power]);
        Assert.Equal((0, ""), (effects.GetAttackWaitTime(), Shown()));

        effects.PlayPopupsInTurn([power, health]);
        // The same popups are handed over again together with a new one. The first stays on show
        // and the wait comes to 2, although power has now been passed three times.
        effects.PlayPopupsInTurn([power, health, Popup(BuffEffectType.AttackMultiplierTempAddition, "×2")]);
        Assert.Equal((2, "+1"), (effects.GetAttackWaitTime(), Shown()));
        game.Until(() => Shown() == "生命值+2");

        effects.StopAllAnimationsInQueue();
        Assert.Equal((0, false), (effects.GetAttackWaitTime(), effects.isPlayingPopup));
        // Long enough for a waiting popup to appear if the stop had only ended the one on show.
        game.Step(frames: 70);
        Assert.Equal("", Shown());
    }

    /// <summary>
    /// Three seconds leave room for icons, one second does not. The short stream logs a warning
    /// that no particles will be emitted, yet its tint appears and goes like the other's.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(1, false)]
    public void A_stream_too_short_for_its_icons_warns_and_still_tints(float seconds, bool hasIcons)
    {
        using var game = new TestGame();
        var layer = RunningFloatingEffectUICtrl.AddTo(NewPage());
        layer.particleConfigs = [new(PoolTag.TreatmentIcon) { animationDuration = seconds, BGColor = Color.White }];

        layer.PlayUseitemEffect(PoolTag.TreatmentIcon);
        game.Step(frames: 18);
        Assert.Equal((hasIcons, Color.White), (layer.currentActiveParticles > 0, layer.background.Color));
        Assert.Equal(!hasIcons, game.Lines.Any(line => line.Text.Contains("将无粒子发射")));

        // Steps through the whole duration on top of the 18 frames already gone, so both the icons
        // and the tint must be over.
        game.Step(frames: (int)(seconds / TestGame.FrameTime));
        Assert.Equal((0, false), (layer.currentActiveParticles, layer.background.Enabled));
        // The same stream started this way emits icons as before but leaves the background
        // untinted.
        layer.PlayFloatingParticleEffect(PoolTag.TreatmentIcon);
        game.Step(frames: 18);
        Assert.Equal((hasIcons, false), (layer.currentActiveParticles > 0, layer.background.Enabled));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Links_break_from_the_last_to_the_first_and_one_without_an_animator_holds_nothing_up(bool needDestroy)
    {
        using var game = new TestGame();
        List<string> broken = [];
        // Of four links only the first three are to break: the bare one has no animator to wait
        // for, and the last lies beyond the count.
        SceneObject[] links = [Link("first"), new("bare"), Link("third"), Link("spared")];
        RunningPanelEffect host = NewPage().Add<RunningPanelEffect>();

        game.Await(host.StartRoutine(RunningEnemySlotUICtrl.PlayChainBreakAnimationCoroutine(links, 3, needDestroy)).Completion);
        game.Step();

        // A clip may report its name in several frames, so repeats are folded and only the order
        // of breaking is compared.
        Assert.Equal(["third", "first"], broken.Distinct());
        // With needDestroy the two animated links are switched off and stay broken; without it
        // they remain active and return to Whole. The bare and the spared link stay active both
        // ways.
        Assert.Equal([!needDestroy, true, !needDestroy, true], links.Select(link => link.Active));
        Assert.Equal(needDestroy ? "ChainBroken" : "Whole", links[0].Get<Animator>()!.CurrentState);

        SceneObject Link(string name) => new SceneObject(name).Add<Animator>()
            .Add("Whole", 1, _ => { }, loops: true)
            .Add("ChainBroken", 0.2f, _ => broken.Add(name))
            .Link("Whole", "ChainBroken", when: "IsBroken")
            .Link("ChainBroken", "Whole", when: "NeedRecycle").Object;
    }

    [Fact]
    public void A_mark_jumps_straight_out_to_the_ring_at_its_speed_and_keeps_its_depth()
    {
        using var game = new TestGame();
        // The mark stands (0.6, 0.8) from the centre, a distance of 1. The target (4, 5) is (3, 4)
        // from it, a distance of 5 in the same direction, with the depth still -1.
        MistNumberJumpRing jump = new SceneObject("mark") { Position = new Vector3(1.6f, 1.8f, -1) }.Add<MistNumberJumpRing>();
        jump.ringCenter = new SceneObject("centre") { Position = new Vector3(1, 1, -1) };

        Routine flight = jump.StartRoutine(jump.MoveToTarget(jump.CalculateOuterPosition()));
        game.Step(frames: 18);
        Assert.True(jump.isMoving);
        game.Until(() => !flight.IsRunning, seconds: 0.2f);

        Assert.False(jump.isMoving);
        Assert.True(Vector3.Distance(new Vector3(4, 5, -1), jump.Object.Position) < 0.001f);
    }

    [Fact]
    public void A_stream_that_is_stopped_clears_its_tint_at_once_and_lets_its_icons_fly_out()
    {
        using var game = new TestGame();
        var layer = RunningFloatingEffectUICtrl.AddTo(NewPage());
        // Equal lifetime bounds make the icons' end predictable, and the long duration keeps the
        // stream from ending by itself.
        layer.particleConfigs =
            [new(PoolTag.TreatmentIcon) { animationDuration = 9, BGColor = Color.White, minParticleLifetime = 1, maxParticleLifetime = 1 }];
        layer.PlayUseitemEffect(PoolTag.TreatmentIcon);
        game.Step(frames: 18);
        Assert.True(layer.background.Enabled);

        layer.StopParticleEffect(PoolTag.TreatmentIcon);
        // A repeated stop must change nothing: icons in flight stay and are not cleared with the
        // tint.
        layer.StopParticleEffect(PoolTag.TreatmentIcon);
        Assert.Equal((true, false), (layer.currentActiveParticles > 0, layer.background.Enabled));

        game.Step(frames: 70);
        Assert.Equal((0, false), (layer.currentActiveParticles, layer.background.Enabled));
    }

    private static TakeEffectPopupInfo Popup(BuffEffectType kind, string text) =>
        new(EffectThingType.BuffEffect, Vector3.Zero, new BuffEffect(kind, text));

    private static SceneObject NewPage()
    {
        var screen = new SceneObject("screen");
        GameScreen.AddCanvas(screen, CanvasMode.Overlay, 0);
        return screen.Layer("page").AsPage();
    }
}
