/*
 * Plays a scripted tour of enemy views, with pictures and checks along the way. Build lists the
 * steps in order, and their functions act on whichever enemy Summon or Show put on the stage last.
 * Later steps build on earlier ones: armour is chipped before it breaks, and the spiders must
 * stand before they can be touched or struck. State that passes between steps lives in the
 * captured arrival task and in the second spider's field.
 */
namespace Game;

/// <summary>An enemy arrives, shows its badges, loses chains and armour, mends, changes colour and hides behind what it summons.</summary>
public sealed class EnemyViewScene : EnemyScene
{
    /// <summary>
    /// Set when the spiders are summoned; the steps that touch it and compare the target need that
    /// very unit.
    /// </summary>
    private SubChildEnemy second = null!;

    protected override void Build()
    {
        // A finished task to start from; the step below replaces it, and the wait reads the
        // variable, not this first value.
        Task arrival = Task.CompletedTask;
        Step("a boss comes through its portal", () =>
        {
            Summon(830001);
            arrival = View.AnimShowUpAsync();
        });
        // The step only stores the entrance's task without awaiting it, so this picture can catch
        // the enemy halfway.
        Pause(0.62f);
        Picture("rising");
        Until("it stands", () => arrival.IsCompleted);
        Step("give it conditions", () =>
        {
            Unit.AddEnemyStatusShowInfo(EnemyStatusType.Hide, "", 2);
            Unit.AddEnemyStatusShowInfo(EnemyStatusType.ChargeUp, "", 3);
            Unit.AddEnemyStatusShowInfo(EnemyStatusType.Berserk, "");
            Unit.SyncCurrentEnemyShowInfo();
        });
        Step("wound it", () => Unit.onDamage(146));
        Pause(2);
        Picture("boss");

        Step("an enforced elite", () =>
        {
            // Show takes no enforcement level, so its two halves are called here one by one.
            Summon(820017, EnforcementLevel.Enforced);
            View.ShowAtOnce();
        });
        Step("it hops", () => View.PlayActionPopAsync());
        Step("it breaks a chain", () => Unit.TryProcessChainStep(1));
        Check("seven are left", () => View.enemyChainText!.Text == "7");
        Step("chip its armour", () => Chip());
        Pause(0.33f);
        Picture("armour chipped");
        Step("break it", () =>
        {
            Chip();
            View.ShowArmorCrack();
            Unit.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
        });
        Pause(0.3f);
        Picture("armour broken");
        Step("it mends", () => new EnemyUniqueScriptBase.RecoverSkill().OnPrepare(Unit.UniqueScript));
        // Comes straight after the mending has begun, so the old cracks' fade overlaps the new
        // ones. The pause gives that fade time to end before the check that it did not remove
        // them.
        Step("crack it again while the cracks fade", () => View.ShowArmorCrack());
        Pause(1);
        Check("the new cracks stay", () => Unit.Object.GetInChildren<ArmorCrackEffect>()!.IsCracked);
        Step("take them away at once", () => View.HideArmorCrack());
        Check("it is whole", () => !Unit.Object.GetInChildren<ArmorCrackEffect>()!.IsCracked);

        Step("a lantern turns blue", () =>
        {
            Show(810008);
            Unit.BasicData.SetEnemyColor(ColorType.Blue);
        });
        // Sprite names end in their colour, which makes the name enough to tell that both pictures
        // were exchanged.
        Check("figure and shield follow", () =>
            View.spriteRenderer!.Sprite!.Name.EndsWith("Blue") && View.enemyArmorImage!.Sprite!.Name.EndsWith("Blue"));
        Picture("another colour");

        Step("spiders shield their herd boy", () =>
        {
            Show(810049);
            AddChild("spider", -1.4f, 10);
            second = AddChild("spider", 1.6f, 10);
        });
        // The press is held until the Release step, so the target is checked while the finger is
        // still down.
        Step("touch the second", () => Press(second.Object));
        Until("it is the target", () => Unit.GetTargetChild() == second, 1);
        Step("let go", Release);
        Step("touch the boy", () => Press(Unit.Object));
        Until("a hint says why not", () =>
            App.Current.Scenes.FindAll<Label>().Exists(hint => hint.Text == ParentEnemyTapTarget.BlockedTip), 1);
        Step("let go again", Release);
        Step("strike the spider", () => Unit.onDamage(4));
        Pause(0.7f);
        Picture("summoned units");
        // Two spiders of 10 health make 20, so this amount covers both even without the earlier
        // blow of 4.
        Step("strike through both", () => Unit.RunPlayerChainedDamage(20, null));
        Until("they are gone", () => Unit.Object.GetInChildren<SubChildEnemy>() == null);
        // With no summoned unit left in front, the figure's tint must be back to plain white.
        Check("it is bright again", () => View.spriteRenderer!.Color == Color.White);
    }

    /// <summary>
    /// Takes one point of armour from the data, then plays the matching loss in the view; cracks
    /// are left to the caller.
    /// </summary>
    private void Chip()
    {
        Unit.BasicData.ModifyCurrentArmor(-1);
        View.PlayArmorReduceEffect(1, playSfx: true);
    }
}
