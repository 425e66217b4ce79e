/*
 * Plays one turn of a fight by taps and drags and checks what the screen shows at each stage.
 * StartFight has to come first, because the later steps reach the screen, the hand and the player
 * through it. The checks on the power rely on the exact way AttackPlate writes its numbers.
 */
namespace Game;

/// <summary>One turn by hand: the spell is named, the blow is counted, and the screen is ready again.</summary>
public sealed class RunningPanelScene : RunningScene
{
    private const int LampEater = 830001;

    private static string Power => Screen.attackPlate.attackPowerText.Text;

    protected override void Build()
    {
        var plan = new BattlePlan
        {
            Room = 7, EnemyOid = LampEater, Marks = BattleArena.Marks(10, 6, 3, 4, 2), AttackPower = 46, HealthPoints = 112, Energy = 14,
        };
        StartFight(plan, MarkDeckService.OverloadRecipe, SpellVisualResolver.SpellNamingRecipeId, MarkDeckService.RefreshRecipe);
        Step("gain a little of everything", () =>
        {
            GamePlayInfo.Current.CrystalCount = 185;
            GamePlayInfo.Current.GoldCount = 35;
            Player.ModifyAttackMultiplierDirectly(0.35f);
            return Player.ModifyHealthPoints(-29);
        });
        SlotFirstMark(0);
        Step("set it to destroy itself", () => Tap("SelfDestruct0"));
        Check("the button names the spell", () => Screen.spellButton.spellNameText.Text == "御火术");
        Pause(1.5f);
        Picture("the turn");

        Step("double this blow", () => Player.ModifyTempAttackMultiplier(1));
        EndTurn();
        // CloseTurn locks all three before the attack starts, so this holds as soon as the tap is
        // handled.
        Check("nothing can be pressed", () =>
            !Screen.IsEndTurnButtonVisible() && !Screen.refreshButton.Object.Active && !DraggableMarkCtrl.IsDragEnabled);
        // The colour tag of the added part follows "46" directly, so this waits for the slots'
        // first addition; the merged total starts with the tag and would not match.
        Until("the slots add to the power", () => Power.StartsWith("46<") && Power.Contains('+'));
        Pause(0.35f);
        Picture("counting");
        Until("the damage is shown", () => Screen.damageTextDisplay.finalDamageText.Text != "");
        Pause(0.35f);
        Picture("the damage");
        Until("the next turn opens", () => Screen.IsEndTurnButtonVisible());
        Pause(1);
        Check("the name is cut into the brass", () => Screen.spellButton.spellNameText.Color == Palette.Prose);
        // A bare "46" shows that the added part is gone; "1.35" without "×" shows that only the
        // lasting multiplier is left.
        Check("the plate is plain again", () => (Power, Screen.attackPlate.attackMultiplierText.Text) == ("46", "1.35"));
    }
}
