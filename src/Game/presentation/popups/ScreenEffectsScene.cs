/*
 * Plays the effects of RunningPanelEffect together on one page and checks what they leave behind.
 * SetUp builds the page and registers the value display and the bar, which Play relies on; Play
 * then starts everything at once. Build sets the order of steps, pauses, pictures and checks, and
 * later steps build on the state left by earlier ones, such as the value 15 and the half-empty
 * bar.
 */
namespace Game;

/// <summary>The effects that the in-run screen has at hand, all at once.</summary>
public sealed class ScreenEffectsScene : ScreenScene
{
    private RunningPanelEffect effects = null!;
    private UIObjectPool pool = null!;
    private Label value = null!;
    private RectMask beam = null!;
    private SliderBarEffectCtrl bar = null!;
    private SceneObject page = null!, target = null!, seal = null!, mark = null!, coin = null!;
    /// <summary>
    /// Counts the onComplete calls of four effects: the value change, the beam, the coin and the
    /// seal.
    /// </summary>
    private int ended;

    protected override void Build()
    {
        Step("set the screen", SetUp);
        Step("play them", Play);
        // Both pictures fall within the flights: the coin needs 0.5 seconds to its target, the
        // seal 0.8.
        Pause(0.12f);
        Picture("screen effects 1");
        Pause(0.25f);
        Picture("screen effects 2");
        Until("all have told their end", () => ended == 4, 2);
        Pause(1);
        // The beam ends at a padding of 0, which switches its mask off.
        Check("the beam is open, the coin in its pool, the seal at the target",
            () => !beam.Enabled && !coin.ActiveInHierarchy && Vector2.Distance(seal.Position2, target.Position2) < 0.01f);
        Check("two arrows leave the target as it was", () => target.Get<Image>()!.Color == Color.White && target.LocalScale == Vector2.One);
        // The bar starts at 1 and loses 0.2 and then 0.3, which leaves 0.5.
        Check("both losses have played", () => MathF.Abs(bar.changeSlider.Value - 0.5f) < 0.001f);
        Step("take the multiplier away", () => effects.DestroyAllTempValue());
        // The one label counted is the value. The pattern for changes is inactive, and the copies
        // made from it must be gone.
        Check("nothing is left over", () => page.GetAllInChildren<Label>().Count == 1 && page.Find("DynamicTrail") == null);
        Step("push the seal out", () => effects.ExpandBuff(seal));
        Pause(0.1f);
        // The push takes 0.25 seconds and is cut off after 0.1; the call back stops it, because
        // both use the seal's slot.
        Step("call it back half way, and let a new blessing flash up", () =>
        {
            effects.CollapseBuff(seal);
            effects.StartRoutine(effects.PlayAddNewBuff());
        });
        Pause(0.5f);
        // The one child named New is the hidden pattern.
        Check("it is home, and the flash gone", () =>
            Vector3.Distance(seal.Position, effects.originGraceRootPos) < 0.01f && page.Children.Count(one => one.Name == "New") == 1);
        // AnimateText waits a frame before it writes, so a stop within the same step must keep 99
        // from appearing.
        Step("stop a count before it has begun", () =>
        {
            effects.StartManagedCoroutine("count", effects.AnimateText(value, 99, Palette.Gain));
            effects.StopManagedCoroutines("count");
        });
        Pause(0.2f);
        Check("the value stays", () => value.Text == "15");
        // From 0.5 the first loss leads to 0.4 and the second would lead to 0.1, so a bar above
        // 0.39 shows that the second was dropped.
        Step("forget the bar while two losses wait", () =>
        {
            effects.PlaySliderQueue(bar.Object, -0.1f);
            effects.PlaySliderQueue(bar.Object, -0.3f);
            effects.RemoveSliderGroupInfo(bar.Object);
        });
        Pause(1);
        Check("the second is never played", () => bar.actualSlider.Value > 0.39f && bar.changeSlider.Value > 0.39f);
    }

    private void SetUp()
    {
        ShowDesk();
        page = Page.Layer("Screen").AsPage();
        effects = page.Add<RunningPanelEffect>();
        pool = page.Layer("Pool").Add<UIObjectPool>(one => one.pools = UIObjectPool.IconPools(initialSize: 1));
        effects.targetUI = target = page.Picture("Target", (900, 400, 160, 160), "piece/archery-target #E9E2D0").Object;
        effects.countFlash = page.Picture("Flash", (150, 350, 400, 260), "ui/glow");
        value = page.Label("Value", (200, 430, 300, 100), Lettering.Number, "12");
        Label change = page.Label("Change", (350, 350, 300, 100), Lettering.Number);
        // Stays hidden as a pattern; CopyChangeText switches its copies on.
        change.Object.Active = false;
        effects.SetChangeUIInfo(value.Object, change, value, Palette.Gain, null);
        beam = page.Box("Beam", 80, 900, 120, 700).Add<RectMask>();
        beam.Object.Plate("Light", (0, 0, 120, 700), "ui/round/26").Color = Palette.Energy;
        seal = page.Picture("Seal", (500, 1700, 130, 130), "seal/fire #FF5A3A").Object;
        // Read before Play sends the seal to the target, since CollapseBuff brings it back to this
        // place.
        effects.originGraceRootPos = seal.Position;
        effects.collapseDistance = new Vector3(-3, 0, 0);
        effects.getDropItemRoot = seal;
        effects.buffMoveEffect = page.Picture("New", (0, 0, 300, 300), "ui/glint").Object;
        effects.buffMoveEffect.Active = false;
        bar = page.HealthBar("Bar", (200, 2200, 800, 50), "#FF5A4A");
        bar.actualSlider.Value = bar.changeSlider.Value = 1;
        // Without this registration PlaySliderQueue would only log an error.
        effects.SetSliderGroupInfo(bar.Object, new(bar.actualSlider, bar.changeSlider, new(Color.Clear, Palette.Gain, Color.White), 0.3f));
        mark = new SceneObject("Mark") { Position2 = new Vector2(-3, -6) }.Show(Sprites.Get("mark/Blue/6"), 0).Object;
    }

    private void Play()
    {
        ChangeValueDisplayInfo display = effects.DisplayOf(value.Object)!;
        effects.PlayValueChange(display, "+3", () => ended++);
        // Gold replaces the registered colour for this text alone, as the with expression makes a
        // new record.
        effects.StartRoutine(effects.PlayTempAnimation(display with { targetColor = Palette.Gold }, "×2", 0.4f));
        effects.StartRoutine(effects.AnimateText(value, 15, Palette.Gain));
        effects.StartRoutine(effects.PlayCounterFlash());
        // A padding of 700 covers the full height of the light, and 0 shows all of it.
        effects.StartRoutine(effects.PlayAttackBeam(beam, 700, 0, new Vector2(0, 40), 0.6f, () => ended++));
        effects.StartRoutine(effects.ShootArrowFromPosition(seal.Position2, target, Palette.Energy));
        effects.StartRoutine(effects.ShootArrowFromPosition(beam.Object.Position2, target, Palette.Loss));
        // The coin comes from the pool that MoveToTargetPosition finds again by the same tag.
        coin = pool.SpawnFromPool(PoolTag.DropItemGold, bar.Object.Position, parent: page)!;
        effects.StartRoutine(effects.MoveToTargetPosition(coin, value.Object.Position2, PoolTag.DropItemGold, () => ended++));
        effects.StartRoutine(effects.MoveToTargetPosition(seal, target.Position2, () => ended++));
        effects.StartRoutine(effects.MoveAndFade(mark, new Vector3(3, -6, 0), fadeIn: true));
        // Two losses in a row test that the second waits its turn and neither is lost.
        effects.PlaySliderQueue(bar.Object, -0.2f);
        effects.PlaySliderQueue(bar.Object, -0.3f);
        RunningPanelEffect.Shake(bar.Object.Rect, 0.4f, 12, 25);
    }
}
