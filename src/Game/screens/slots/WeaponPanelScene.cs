/*
 * Plays a whole turn on a practice table through pointer input and direct calls, with checks and
 * pictures between the steps. The first step creates the table, and the later lambdas share it
 * through the field. The order matters, since each step builds on where the earlier ones left the
 * marks, the attacks and the finger. Hold leaves the finger down, so a Drop has to follow before
 * the next press.
 */
namespace Game;

/// <summary>One turn by hand: marks roll in, are dragged, swapped, held and given up, block what they can and strike.</summary>
public sealed class WeaponPanelScene : ScreenScene
{
    /// <summary>
    /// Each number is the mark's uid and also its place in the list below, counted from 1.
    /// </summary>
    private const int Blue5 = 1, Yellow6 = 2, Red4 = 3, Yellow3 = 4, Blue2 = 5;

    private PracticeTable table = null!;

    protected override void Build()
    {
        Step("lay the table", () =>
        {
            List<MarkEntity> marks =
                PracticeTable.Marks(
                    (ColorType.Blue, 5), (ColorType.Yellow, 6), (ColorType.Red, 4), (ColorType.Yellow, 3), (ColorType.Blue, 2));
            marks[Red4 - 1].numberType = [NumberType.Burn];
            marks[Blue2 - 1].numberEffect = NumberEffect.Union;
            table = new PracticeTable(marks, isSeen: true);
            // The slots offer their self-destruct button only when this recipe is completed, and a
            // later step taps it.
            PracticeTable.Complete(MarkDeckService.OverloadRecipe);
        });
        Step("the enemy takes aim", () =>
        {
            foreach (int slot in (int[])[0, 1, 2])
                table.Weapons.SetSlotAttack(slot, SlotAttackInfo.CreateDamage(10, Sprites.Get("strong_attack_icon")));
            table.Weapons.AddSlotAttack(
                2, SlotAttackInfo.CreateDebuff("蛛毒", "此槽位的刻印伤害减半", Sprites.Get("trap_icon"), dmgModifier: (_, _) => 0.5f));
        });
        // Not awaited, so that the picture catches the marks while they still roll.
        Step("deal", () => table.DealAsync().Forget());
        Pause(0.3f);
        Picture("rolling in");

        Step("drag the blue five into the first slot", () => Drag(table.Mark(Blue5), table.Slot(0)));
        // The blow is 10 and the mark blocks 5, so 5 is left and the dome must show danger.
        Until("it lets 5 through", () => table.Slot(0).PredictedDamage == 5 && table.Slot(0).attackDisplay!.IsSafe == false, 1);
        Step("hold the yellow six over the second", () =>
            Hold(table.Mark(Yellow6).Object, table.Slot(1).Object.Position2 + new Vector2(0.9f, -1.3f)));
        // Has to be asked before the drop, while the mark is still held over the slot.
        Check("the slot invites it", () => table.Slot(1).look!.IsInviting);
        Picture("dragging");
        Step("let go", Drop);
        Until("it is in", () => table.Weapons.GetSlotIndexByMarkUid(Yellow6) == 1, 1);

        Step("set the first to self-destruct", () => Tap("SelfDestruct0"));
        // Doubled, the five counts as 10 and matches the blow of 10.
        Until("now it holds", () => table.Slot(0).attackDisplay!.IsSafe == true, 1);
        Check("it adds twice its number", () => table.Slot(0).look!.contributionText.Text == "+10");
        Step("select the yellow three", () => Tap(table.Mark(Yellow3)));
        Pause(0.8f);
        Picture("armed");

        Step("hold the red four", () => Hold(table.Mark(Red4).Object, table.Mark(Red4).Object.Position2));
        Picture("mark explained");
        Step("let go", Drop);
        // Hold waits 600 ms, well past the 0.2 seconds after which the attacks explain themselves.
        Step("hold the third slot's attacks", () =>
            Hold(table.Slot(2).attackDisplay!.Object, table.Slot(2).attackDisplay!.Object.Position2));
        Picture("attacks explained");
        Step("let go", Drop);

        // The slot is taken, so this tests the swap: the red four goes in and the yellow six
        // returns to the hand.
        Step("drop the red four on the six", () => Drag(table.Mark(Red4), table.Slot(1)));
        Until("the six is back in the hand", () => table.Deck.Hand.Any(mark => mark.uid == Yellow6), 1);
        Step("add the union mark", () => Drag(table.Mark(Blue2), table.Slot(2)));
        Pause(0.25f);
        Picture("union");

        Step("attack", () => table.Weapons.CalculateWeaponDamageAsync().Forget());
        Pause(0.3f);
        Picture("first beat");
        // The attack was started without waiting, and the enemy may strike only after it has
        // finished.
        Until("it is settled", () => !table.Weapons.calculator.IsCalculating);
        Step("the enemy strikes", () =>
        {
            // The results must be calculated before the next line consumes them for the feedback.
            table.Weapons.CalculateEnemyDamage();
            table.Weapons.PlayEnemyDamageFeedbackSerialAsync(table.Weapons.ConsumeLastEnemyDamageResults()).Forget();
        });
        Pause(1.7f);
        Picture("struck");
        Step("end the round", () => table.Deck.EndRoundAsync());
        Check("the slots are empty", () => table.Weapons.GetAllEquippedMarks().Count == 0);
    }

    /// <summary>
    /// Presses the target, then moves the finger to a point in the world. Given the target's own
    /// position it is a long press, given another it is a drag that stays in the air.
    /// </summary>
    private static async Task Hold(SceneObject target, Vector2 at)
    {
        Press(target);
        await Time.After(50);
        App.Current.Pointer.Report(new PointerChange(PointerAction.Move, Camera.Main!.WorldToScreen(at)));
        await Time.After(600);
    }

    private static Task Drop()
    {
        // The short wait gives the game time to react to the release before the next step.
        Release();
        return Time.After(100);
    }
}
