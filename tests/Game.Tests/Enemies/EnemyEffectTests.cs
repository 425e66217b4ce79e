/*
 * Checks what is seen of an enemy while it changes form, dies, sends an effect to a weapon slot or
 * is tapped for its info. The tests start an action without waiting for it and then advance the
 * game with Step or Until, so that they can look at the state in the middle of an animation.
 */
namespace Game.Tests.Enemies;

public sealed class EnemyEffectTests
{
    private const int Brazier = 810020;
    private const int Guardian = 810019;

    [Fact]
    public void A_form_changes_while_the_smoke_hides_it()
    {
        using var fight = new EnemyFight(Guardian);
        EnemyFigure figure = fight.Unit.Object.GetInChildren<EnemyFigure>()!;
        fight.Unit.onDamage(60).Forget();
        fight.Game.Until(() => figure.icon.Sprite!.Name.Contains("gooey-daemon"), 2);
        // Checked at the moment the new picture appears: the body must be fully hidden, or the
        // swap would be visible.
        Assert.Equal(1, figure.bodyEffects.Hidden);
        fight.Game.Until(() => figure.icon.Material is null, 1);
    }

    [Fact]
    public void A_lasting_effect_on_the_body_gives_way_to_its_death()
    {
        using var fight = new EnemyFight(Brazier);
        SpriteRenderer body = fight.Unit.EnemyEffect!.spriteRenderer!;
        Assert.True(body.Material!.Has("_Heat"));
        fight.Unit.EnemyEffect.AnimDie().Forget();
        fight.Game.Step(10);
        // The material is read again after the steps, and a fade between its ends shows that the
        // death effect has replaced the heat and is still running.
        Assert.InRange(body.Material.GetFloat("_FadeProgress"), 0.1f, 0.9f);
    }

    [Fact]
    public void An_effect_that_is_sent_to_a_slot_lies_above_the_weapon_and_leaves_the_body_alone()
    {
        using var fight = new EnemyFight(Guardian);
        ParticleEffect smoke = ((Enemy810019)fight.Unit.UniqueScript).awakenVFX!;
        // Slot 0 lies away from the body, so the effect takes the order for slots and the body
        // gets no material.
        VFXHelper.PlayAtPosition(smoke, WeaponManager.Instance.GetSlotUIController(0)!.Object.Position);
        fight.Game.Step(15);
        Assert.Equal((true, EnemyOrder.SlotEffects), (smoke.IsPlaying, smoke.Order));
        Assert.Null(fight.Unit.EnemyEffect!.spriteRenderer!.Material);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Two_taps_during_a_slow_load_open_one_info_panel_and_none_for_an_enemy_that_went(bool goes, int panels)
    {
        using var fight = new EnemyFight(Brazier);
        GameScreen.AddTo(fight.Unit.Object.Scene);
        // The delay keeps the first load open during the second tap; the 90 steps below outlast
        // it.
        Assets.Delay(ForestMainUIPanels.enemyInfoPanel, Time.After(500));
        fight.Unit.EnemyEffect!.OpenEnemyInfo();
        fight.Unit.EnemyEffect.OpenEnemyInfo();
        Assert.Null(App.Current.Scenes.Find<EnemyInfoPanelCtrl>());
        fight.Unit.Object.Active = !goes;
        fight.Game.Step(90);
        Assert.Equal(panels, App.Current.Scenes.FindAll<EnemyInfoPanelCtrl>().Count);
    }
}
