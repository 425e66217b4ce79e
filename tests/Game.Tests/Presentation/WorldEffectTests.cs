/*
 * Follows effects placed in the world: a particle effect played at a point, directly or as a copy,
 * and a shot fired at a target. Tasks from VFXHelper are started first, then the scene is changed
 * around them to see that they still end.
 */
namespace Game.Tests.Presentation;

public sealed class WorldEffectTests
{
    private static readonly Vector3 place = new(2, -3, 0);

    [Fact]
    public void A_copy_of_an_effect_plays_elsewhere_and_is_gone_when_its_wait_ends()
    {
        using var game = new TestGame();
        ParticleEffect effect = NewEffect();
        // Effects present beforehand are listed, so the copy can be told apart now and its removal
        // proved later.
        List<ParticleEffect> before = [.. App.Current.Scenes.FindAll<ParticleEffect>()];

        Task round = VFXHelper.PlayInstanceAtPositionAndWaitAsync(effect, place);
        Assert.Contains(App.Current.Scenes.FindAll<ParticleEffect>().Except(before), copy => copy.Object.Position == place);
        game.Await(round);
        game.Step();

        Assert.Equal(before, App.Current.Scenes.FindAll<ParticleEffect>());
        Assert.NotEqual(place, effect.Object.Position);
    }

    [Fact]
    public void The_waits_for_an_effect_end_though_it_is_destroyed_and_the_game_paused()
    {
        using var game = new TestGame();
        ParticleEffect effect = NewEffect();
        Task waits = Task.WhenAll(VFXHelper.PlayAtPositionAndWaitAsync(effect, place), VFXHelper.StopAndWaitAsync(effect));
        Assert.Equal((place, false), (effect.Object.Position, waits.IsCompleted));

        effect.Object.DestroyNow();
        // With game time standing still, the waits can end only if they do not depend on it.
        Time.Scale = 0;

        game.Await(waits, seconds: 5);
        Assert.True(VFXHelper.StopAndWaitAsync(effect).IsCompleted);
    }

    [Fact]
    public void An_aimed_shot_flies_at_its_target_and_outlives_its_gun()
    {
        using var game = new TestGame();
        NormalAttackCtrl gun = new SceneObject("gun").Add<NormalAttackCtrl>();
        gun.ShootAtTarget(place);
        // The gun goes before the first step, so the projectile must fly without its owner.
        gun.Object.DestroyNow();
        game.Step(3);

        Vector2 flown = App.Current.Scenes.Find<NormalAttackProjectileCtrl>()!.Object.Position2;
        // Only directions are compared, as the distance flown depends on speed.
        Assert.True(Vector2.Distance(Vector2.Normalize(new Vector2(place.X, place.Y)), Vector2.Normalize(flown)) < 0.01f);
    }

    private static ParticleEffect NewEffect() => Templates.Create("SlashInWeaponSlot")!.Get<ParticleEffect>()!;
}
