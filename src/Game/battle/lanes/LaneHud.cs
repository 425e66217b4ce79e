/*
 * Builds the display in AddTo and then feeds it in two ways. The numbers are read from the player
 * at every late step, while the element row and the cast button change only when MagicManager
 * raises an event. A press on the button goes to MagicManager, whose use event comes back to
 * ShowSpell for the target, the sound and the blast.
 */
namespace Game;

/// <summary>The runner's numbers, the surface that takes swipes, and the button that casts the stored elements.</summary>
public sealed class LaneHud : Component
{
    public const string SwipeArea = "SwipeArea";
    public const string CastButton = "Cast";

    private SceneObject controls = null!;
    private Button cast = null!;
    private RunningPlayerAtkUICtrl health = null!, attack = null!;
    private RunningPlayerAtmUICtrl multiplier = null!;

    public static LaneHud AddTo(SceneObject page)
    {
        SceneObject root = page.Layer(nameof(LaneHud)).AsPage();
        SceneObject controls = root.Box("Controls", Zone.Whole);
        controls.Box(SwipeArea, Zone.Whole).Add<Image>(area => area.Color = Color.Clear).Object.Add<RunningOperationCtrl>();
        SceneObject plate = root.Glass("Numbers", (40, 50, 1120, 190));
        return root.Add<LaneHud>(hud =>
        {
            hud.controls = controls;
            hud.cast = controls.BrassButton(CastButton, (290, 2420, 620, 150), "", Cast);
            hud.health = RunningPlayerAtkUICtrl.AddTo(Column(0, "生命"));
            hud.attack = RunningPlayerAtkUICtrl.AddTo(Column(1, "攻击"));
            hud.multiplier = RunningPlayerAtmUICtrl.AddTo(Column(2, "倍率"));
            // A sliding digit swells far beyond its row, over the titles.
            foreach (StatsDigitalCounterUICtrl counter in plate.GetAllInChildren<StatsDigitalCounterUICtrl>(includeInactive: true))
                counter.animationType = StatsDigitalCounterUICtrl.AnimationType.Flip;
        });

        // Lays out three columns of 360 behind a margin of 20: index 2 starts at 740 and ends at
        // 1100, inside the plate's width of 1120.
        SceneObject Column(int index, string title)
        {
            plate.Label(title, (20 + 360 * index, 18, 360, 50), Lettering.Label.Centered, title);
            return plate.Box("Counter", (20 + 360 * index, 80, 360, 84));
        }
    }

    /// <summary>For a fight that goes on by itself.</summary>
    public void HideControls() => controls.Active = false;

    protected override void OnStart()
    {
        MagicManager.Instance.OnStorageChanged += ShowElements;
        MagicManager.Instance.OnMagicUse += ShowSpell;
        // The event tells only of changes, so the empty store is drawn once by hand, which also
        // sets the button's first state.
        ShowElements([]);
        // Set without animation, so the counter does not run up to the starting health.
        health.SetValueImmediate(PlayerStatusController.Instance.healthPoints);
    }

    protected override void OnLateStep()
    {
        // The player can be gone while this display still steps; the last numbers then stay.
        if (PlayerStatusController.InstanceOrNull is not { } player)
            return;
        health.SetValueAnimate(player.healthPoints);
        attack.SetValueAnimate(player.attackPower);
        // Shows the product of the lasting and the temporary multiplier: 1.5 and 2 read as 3.
        multiplier.SetValueAnimate(player.attackMultiplier * player.tempAttackMultiplier);
    }

    private void ShowElements(IReadOnlyList<ColorType> elements)
    {
        PlayerController.Instance.playerTransform.Get<Player2DShow>()!.UpdateMagicElementsUI(elements);
        // The list passed in only draws the elements; whether the button can be pressed follows
        // from the spell the manager builds out of its own store.
        MagicSpell spell = MagicManager.Instance.BuildSpell();
        cast.Interactable = spell.IsValid;
        cast.Caption().Text = spell.IsValid ? spell.Name : "还没有元素";
    }

    private static void Cast() => MagicManager.Instance.CastAndAttackAsync().Forget();

    // Outside a battle nobody else says whom a spell strikes: it is the nearest enemy.
    private static void ShowSpell(MagicSpell spell)
    {
        Vector3 caster = PlayerController.Instance.playerPos;
        // The choice is also stored as the battle's current enemy, replacing the one before. With
        // no enemy in the scenes MinBy gives null, which clears it; the sound and the motion still
        // play, and only the blast is left out.
        NormalEnemyController? target = BattleController.Instance.currentEnemy =
            App.Current.Scenes.FindAll<NormalEnemyController>().MinBy(enemy => Vector3.Distance(enemy.Object.Position, caster));
        AudioManager.PlaySfx("Atk_Cast_Skill");
        PlayerMotionController.Instance.PerformSpecialAttackFar();
        if (target != null)
            ParticleEffect.PlayOnce(EffectPresets.Get("blast"), target.Object.Position).Order = LaneOrder.Effects;
    }
}
