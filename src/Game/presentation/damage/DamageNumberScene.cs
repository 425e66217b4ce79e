/*
 * Shows the damage number at four strengths and then with a custom tier, and after that lets the
 * player's medallion take hits and fade. The first step builds the display and the player that
 * later steps use. Pauses after steps that do not wait for their effect let the pictures catch it
 * midway.
 */
namespace Game;

/// <summary>The damage number through its four tiers, and the player's medallion when a blow gets through.</summary>
public sealed class DamageNumberScene : ScreenScene
{
    private DamageTextDisplayController display = null!;
    private Player2DEffect player = null!;

    protected override void Build()
    {
        Step("set the desk", () =>
        {
            SampleRun.Start();
            Assets.Instantiate("BG_Spider_Start");
            SceneObject screen = Page.Layer("Screen");
            screen.Add<Canvas>(canvas => canvas.OverrideSorting = true);
            screen.Piece("fight/desk/Spider");
            screen.Piece("fight/board");
            display = DamageTextDisplayController.AddTo(screen);
            player = Templates.Create(Player2DEffect.Address)!.Get<Player2DEffect>()!;
        });
        // The position in the array is the expected tier. Multiplying by the current baseline
        // health keeps the blows in their tiers in whatever room the sample run starts.
        foreach ((int tier, int baselines) in new[] { 2, 5, 12, 30 }.Index())
        {
            Step($"a blow of {baselines} baselines", () => Show(baselines * EnemyBasicData.GetCurrentBaselineHealth()));
            Check($"it is of tier {tier + 1}", () => display.LastFinalImpactTier == (DamageImpactTier)tier);
            Picture($"damage tier {tier + 1}");
        }
        Step("a tier of its own, with an outline and sparks", () =>
        {
            // A single tier is picked for every damage, so 88 gets these effects whatever the
            // baseline health is.
            display.damageTextTiers =
            [
                new(0, new FontSizeEffect(1.6f),
                    new OutlineGlowEffect(Palette.Energy) { OutlineWidth = 0.3f, OutlineColor = Palette.Wax600 },
                    new SpawnLocalEffect(new Template("Sparks", BuildSparks)), new ColorEffect(Palette.Gain) { Enabled = false }),
            ];
            display.ShowBaseDamage(88);
        });
        Pause(0.15f);
        Picture("damage with sparks");
        // White comes from the baseline lettering; the disabled ColorEffect would have replaced
        // it.
        Check("what is disabled is not shown", () => display.finalDamageText.Color == Color.White);
        // Compares the proportion, 0.36 / 0.24 = 1.5, and not the sizes themselves.
        Check("outline and glow share their room", () => MathF.Abs(display.finalDamageText.Style.GlowReach
            / display.finalDamageText.Style.Outline - 0.36f / 0.24f) < 0.001f);
        Step("clear it", () => display.ClearDamage());
        Step("hurt the player", () =>
        {
            // The routine is not returned, so the step ends while the flash still runs.
            player.CreatePopupDialog(12);
            player.StartRoutine(player.HurtFlashCoroutine());
        });
        Pause(0.22f);
        Picture("player hurt");
        Pause(1);
        Step("a broken chain hurts the player", () => player.PlayChainBreakDamageEffect(3));
        Pause(0.22f);
        Picture("player hurt by a chain");
        Step("let the medallion fade out and in", () =>
        {
            player.SetGradientValue(GradientDirection.Up);
            // Returning the completion makes the step last as long as the fade, so the check after
            // it sees the final state.
            return player.StartRoutine(player.SelfFadeInAndOut()).Completion;
        });
        Check("the hurt picture is hidden again", () => !player.playerHurtRenderer.Enabled);
    }

    private static void BuildSparks(SceneObject root)
    {
        root.Add<RectNode>().Size = new Vector2(500);
        // The sparks remove themselves after their half second, well after the picture at 0.15.
        root.Add<Image>(glint => glint.Sprite = Sprites.Get("ui/glint")).FadeTo(0, 0.5f).OnKill(root.Destroy);
    }

    private async Task Show(float damage)
    {
        // Half the damage comes first, so the final number rises by the other half. At 2 baselines
        // that rise is exactly one baseline and takes a single pop; the larger blows take the pops
        // of their rise.
        await Time.After(1000 * display.ShowBaseDamage(damage / 2));
        await Time.After(1000 * display.ShowFinalDamage(damage) + 200);
    }
}
