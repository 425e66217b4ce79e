/*
 * Plays the blessing bar through a scripted fight and a sale, checking and picturing it on the
 * way. Build lays down the steps in order, and later ones rely on the state left by those before:
 * slot numbers, owned order, counters and tags. Steps change the run or report pointer input, and
 * Until waits for the bar or the run to follow.
 */
namespace Game;

/// <summary>The bar in a fight: blessings come, count, speak, are explained, moved and lost; then one is sold.</summary>
public sealed class BlessingBarScene : BlessingsScene
{
    private const int A = 530000;
    private const int B = 530007;
    private const int C = 530018;
    private const int D = 530052;
    private const int LongName = 530152;

    /// <summary>
    /// Six, which with the four left after the loss make ten.
    /// </summary>
    private static readonly IReadOnlyList<int> Crowd = [530001, 530002, 530032, 530069, 530078, 530165];

    /// <summary>
    /// Kept in a field so that the step which starts the speeches need not wait for them; Speak
    /// looks at their completion last.
    /// </summary>
    private Task speeches = Task.CompletedTask;
    private int crystals;

    private static GameManager Flow => GameManager.Instance;

    protected override void Build()
    {
        StartFight(new BattlePlan { Room = 3, Blessings = [A, B, C], BeforeFight = SetUp });
        Check("empty slots follow the owned", () => Owns(A, B, C) && Bar.Slots.Count == Run.MaxGraceBuffNum);
        Step("gain one from the enemy", () => RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(D), startPos: WorldPlaces.Enemy));
        Step("gain one with a long name", () => RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(LongName)));
        Step("count, tire and tag", CountAndTag);
        ShowOutsideTheBar();
        // The two gains stand behind A, B and C, so LongName is at index 4. A tap alone brings up
        // the hint to hold.
        Step("tap the last", () => Tap(Bar.Slots[4]));
        Until("it asks to be held", () => App.Current.Scenes.FindAll<Label>().Exists(label => label.Text == "按住看说明"));
        Pause(0.3f);
        Picture("tapped");
        Step("hold the last", () => Hold(Bar.Slots[4]));
        // The one row is the GreatPower tag that CountAndTag gave to LongName.
        Check("it explains itself and its tag", () =>
            Bar.descriptionPopup.IsRunning && Bar.descriptionPopup.tagSection.Children.Count == 1);
        Picture("held");
        Step("let go", LetGo);
        Speak();
        // Press, move and release are separate steps so that the picture catches the drag. A goes
        // from place 0 to 2, which turns A, B, C into B, C, A.
        Step("press the first", () => ScreenScene.Press(Bar.Slots[0].Object));
        Step("drag it two places down", () => App.Current.Pointer.Report(new PointerChange(PointerAction.Move, PointBelow(place: 2))));
        Pause(0.2f);
        Picture("dragged");
        Step("drop it", ScreenScene.Release);
        Until("the run has the new order", () => Owns(B, C, A, D, LongName));
        Step("lose one", () => RogueManager.Instance.removeRogueBuff(Owned(C)));
        Until("its slot is empty and last", () => Owns(B, A, D, LongName) && Bar.Slots[^1].IsEmpty);
        Burst();
        Sell();
    }

    private static void SetUp()
    {
        Describe(ShortText, [A, B, C, D, .. Crowd]);
        Describe(LongText, LongName);
    }

    /// <summary>
    /// Throws if the run does not own the blessing, so call it before a loss or sale takes it away.
    /// </summary>
    private static RogueBuffBase Owned(int oid) => Run.OwnedBuffs.First(buff => buff.oId == oid);

    private static Vector2 PointBelow(int place) => Bar.Slots[place].Object.ToScreen(new Vector2(30, -40));

    private static async Task CountAndTag()
    {
        Count(A, 2, 3);
        Count(B, 4, 6);
        Count(D, 128, 300);
        Owned(A).EnableStatus = false;
        await Owned(A).AddTagEffect(new GreatPower());
        await Owned(LongName).AddTagEffect(new GreatPower());

        static void Count(int oid, int done, int needed)
        {
            Owned(oid).rogueLogic.CounterNumerator = done;
            Owned(oid).rogueLogic.CounterDenominator = needed;
        }
    }

    private void ShowOutsideTheBar()
    {
        RogueBuffDisplaySlot loose = null!;
        Step("show a counting one outside the bar", () =>
        {
            loose = RogueBuffDisplaySlot.AddTo(Bar.Object);
            loose.Initialize(Owned(B));
        });
        // B was given the counter 4 of 6 in CountAndTag and sits at index 1 until the drag, so the
        // same blessing is compared inside and outside the bar.
        Until("only the bar shows its counter", () =>
            loose.IsContentVisible && !loose.fractionText.IsRunning && Bar.Slots[1].fractionText.IsRunning);
        Step("take it away", () => loose.Object.Destroy());
    }

    private void Speak()
    {
        Step("three blessings act at once", () =>
        {
            speeches = Task.WhenAll(
                Flow.PlayBuffMultiplierGrowAsync(Owned(B).InstanceId, -0.25f, 1.333f),
                Flow.PlayBuffAddEffectAsync(BuffEffectType.AttackPowerAddition, "0%", Owned(D).InstanceId),
                Owned(A).rogueLogic.GainNormalCrystalAsync(10));
        });
        Pause(0.2f);
        Picture("speaking");
        foreach (string words in (string[])["弱化-0.25", "×1.33", "奇物水晶+10"])
        {
            // Requires a single running label in the whole bar, so two slots speaking over each
            // other do not pass. B's two texts come first, with 1.333 shown as ×1.33, then A's;
            // D's 0% has no words in the list.
            Until($"only {words} is said", () => Bar.Slots.Select(slot => slot.effectPopupText)
                .Where(label => label.IsRunning).Select(label => label.Text).SequenceEqual([words]), seconds: 1.5f);
        }
        Until("all have spoken", () => speeches.IsCompleted, seconds: 2);
    }

    private void Burst()
    {
        Step("six more burst in", async () =>
        {
            await Run.ChangeGraceBuffCapacityAsync(10 - Run.MaxGraceBuffNum);
            Bar.PrayerBurstOrigin = WorldPlaces.Enemy;
            foreach (int oid in Crowd)
                await RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(oid));
            // Not awaited, so that the next steps can picture the burst under way.
            Bar.FlushPrayerBurstAsync().Forget();
        });
        Pause(1.2f);
        Picture("burst");
        Until("ten are in", () => Owns([B, A, D, LongName, .. Crowd]));
        Pause(0.5f);
        Picture("ten");
    }

    private void Sell()
    {
        Step("win", BattleArena.WinAsync);
        Step("enter a black market", () => BattleArena.EnterRoomAsync(RoomType.TRADE));
        Step("go to the stall", () => Tap(RunningPanelNewCtrl.ShopButtonName));
        // A ticket offers a price while the shop is visible and in sell mode, so both must come
        // before the tap.
        Step("switch to selling", () => Tap(RunningShopPanelCtrl.ModeName));
        Pause(0.6f);
        Picture("selling");
        Step("sell the first", () =>
        {
            // B has been first since the drag. Its price is read while it is still owned, as the
            // sale takes it away.
            crystals = Run.CrystalCount + DungeonShopManager.GetSellPriceForBuff(Owned(B));
            Tap(Bar.Slots[0].sellTicket.button);
        });
        Until("it is gone and paid", () => Owns([A, D, LongName, .. Crowd]) && Run.CrystalCount == crystals);
    }
}
