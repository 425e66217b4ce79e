/*
 * Tests how an enemy's view shows lost health: which reaction a blow earns, when the health text
 * changes, and whether the figure returns to rest. The settings are checked directly as values,
 * while the other tests take the view from a running fight and feed it health changes by hand.
 * Presentations run over time, so those tests wait for completion before they read the final
 * state.
 */
namespace Game.Tests.Enemies;

public sealed class HitReactionTests
{
    /// <summary>
    /// With a maximum of 120, a health of 119.6 still counts as full and 119.4 does not. The third
    /// case starts full but survives with 1, so it gets the lighter values.
    /// </summary>
    [Theory]
    [InlineData(119.6f, 0, true)]
    [InlineData(119.4f, 0, false)]
    [InlineData(120, 1, false)]
    public void Only_a_killing_blow_from_full_health_is_made_heavier(float before, float after, bool isHeavier)
    {
        var settings = EnemyHitReactionSettings.GetHitReactionSettings(EnemyHitImpactProfile.FromDamage(DamageImpactTier.Tier4,
            120, before, after, after - before));
        Assert.Equal(isHeavier ? (0.42f, 0.14f, 5, 3) : (0.5f, 0.12f, 4, 2),
            (MathF.Round(settings.impactScale, 2), settings.hitStopDuration, settings.shockwaveCount, settings.blinkCount));

        // Health before the blow is not passed here, but it follows from the other arguments: 0 -
        // (-119.6) = 119.6.
        EnemyHitReactionType type = RunningEnemySlotUICtrl.ResolveDamageHitReactionType(120, after, after - before);
        Assert.Equal(isHeavier, EnemyHitReactionSettings.GetHitReactionSettings(type) != EnemyHitReactionSettings.CreateDefault());
    }

    [Fact]
    public void A_loss_without_a_reaction_is_counted_at_once_and_the_others_wait_their_turn()
    {
        using var fight = new EnemyFight(810006);
        RunningEnemySlotUICtrl view = fight.Unit.EnemyEffect!;
        view.SyncHP(100, 90, -10, EnemyHitReactionType.None);
        // A change without a reaction skips the queue, so the text is already new and nothing is
        // playing.
        Assert.Equal(("90/100", false), (view.enemyHpText!.Text, view.IsHitPresentationPlaying));

        // The callbacks record the text just before their hit is shown. The second one reads
        // 70/100, which proves that it waited until the first loss had been counted.
        List<string> beforeEachHit = [];
        view.SyncDamageHP(100, 70, -20, () => beforeEachHit.Add(view.enemyHpText.Text), EnemyHitReactionType.DefaultAttack);
        view.SyncDamageHP(100, 40, -30, () => beforeEachHit.Add(view.enemyHpText.Text), DamageImpactTier.Tier3);
        fight.Game.Await(view.WaitForHitPresentationCompleteAsync());
        Assert.Equal(["90/100", "70/100"], beforeEachHit);
    }

    [Fact]
    public void A_plain_list_of_conditions_replaces_the_coins_and_shows_no_counts()
    {
        using var fight = new EnemyFight(810006);
        RunningEnemySlotUICtrl view = fight.Unit.EnemyEffect!;
        view.SyncEnemyStatusSlot([EnemyStatusType.Berserk]);
        view.SyncEnemyStatusSlot([EnemyStatusType.Hide, EnemyStatusType.ChargeUp]);
        // Exactly two coins with hidden counters are expected, so the Berserk coin of the first
        // call must not remain beside the new ones.
        Assert.Equal([false, false],
            view.Object.GetAllInChildren<EnemySlotUICtrl>().Select(coin => coin.countdownText.Object.Parent!.Active));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_figure_reels_about_its_middle_and_is_left_as_it_was(bool isStopped)
    {
        using var fight = new EnemyFight(810006);
        RunningEnemySlotUICtrl view = fight.Unit.EnemyEffect!;
        SpriteRenderer figure = view.spriteRenderer!;
        // The resting bounds and plate position are read before the hit, since they are the
        // reference for both the reeling pose and the restored one.
        SceneObject body = figure.Object.Parent!;
        (Rect bounds, Vector2 plates) = (figure.Bounds, view.uiShakeRoot!.AnchoredPosition);

        view.SyncHP(100, 90, -10, DamageImpactTier.Tier4);
        fight.Game.Step(5);
        // In mid-reaction the figure is half as wide while its centre keeps its height, so the
        // squeeze happens about the middle and not about the feet.
        Assert.Equal(bounds.Width / 2, figure.Bounds.Width, 0.01f);
        Assert.Equal(bounds.Center.Y, figure.Bounds.Center.Y, 0.02f);
        Assert.NotEqual(plates, view.uiShakeRoot.AnchoredPosition);

        // Stopping early has to leave the same pose, colour and health text as playing to the end,
        // so both cases share the assertions below.
        if (isStopped)
            view.Object.Get<EnemyHitReactionController>()!.StopAndRestore();
        fight.Game.Await(view.WaitForHitPresentationCompleteAsync(), seconds: 0.6f);
        Assert.Equal((Vector2.One, Vector3.Zero, Color.White, "90/100"),
            (body.LocalScale, body.LocalPosition, figure.Color, view.enemyHpText!.Text));
        Assert.Equal(0, Vector2.Distance(plates, view.uiShakeRoot.AnchoredPosition), 0.001f);
    }
}
