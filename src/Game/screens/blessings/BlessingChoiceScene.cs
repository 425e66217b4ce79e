/*
 * Drives the blessing choice panel as a player would and checks what each choice leaves behind.
 * Build lines up the steps in order: a won fight leads to a reward that is looked around in,
 * rerolled and taken, then Offer asks for three more choices that end in a swap, in crystals and
 * in a prayer. Each stage needs the state the one before it left, so the bar must hold three
 * blessings before Swap can find no slot free. The lambdas read crystals, taken and choice when
 * their step runs, after an earlier step has set them.
 */
using Engine.Testing;
using static Game.RunningChooseBuffPanelUICtrl;

namespace Game;

/// <summary>A room's blessing is rerolled and taken; then one is swapped in, one left for crystals, and a prayer is answered.</summary>
public sealed class BlessingChoiceScene : BlessingsScene
{
    private const int First = 530000;
    private const int Second = 530001;
    private const int Third = 530002;
    private const int Fourth = 530003;
    private const int Rare = 530007;
    private const int Epic = 530018;
    private const int Legendary = 530024;
    private const int Prayer = 530139;

    /// <summary>
    /// The balance noted by Offer. Swap adds the sale price of the blessing it gives up, which
    /// makes this the balance to expect.
    /// </summary>
    private int crystals;
    /// <summary>
    /// Read from the first card when it is taken, so the checks need not know which blessing was
    /// dealt there. Each Take overwrites it.
    /// </summary>
    private int taken;
    private Task<BuffSelectionOutcome> choice = null!;

    private static RunningChooseBuffPanelUICtrl Panel => Instance!;

    protected override void Build()
    {
        StartFight(new BattlePlan { Room = 2, Blessings = [First, Second], Items = [ItemSO.ShopOrbOid], BeforeFight = SetUp });
        Step("win it", BattleArena.WinAsync);
        // Marks are passed over, so the first reward left is the blessing that SetUp put before
        // the gold.
        Step("open the reward", () => Tap(App.Current.Scenes.FindAll<RewardItemClickCtrl>().First(reward => !reward.isMarkReward)));
        UntilOffered();
        Step("arm the second card", () => Tap(Panel.Cards[1]));
        Pause(3);
        Picture("armed");
        LookAroundInIt();
        Reroll();
        Take();
        // The order counts: the new blessing must come last, after the two the fight began with.
        // The claim must have ended too before Swap asks for another choice.
        Until("it is the third on the bar", () => Owns(First, Second, taken) && !RewardManager.Instance.IsRewardClaimInProgress);
        Swap();
        Abandon();
        Pray();
    }

    private static void SetUp()
    {
        Describe(ShortText, First, Second, Fourth, Rare, Epic, Legendary);
        Describe(LongText, Third, Prayer);
        BattleArena.OfferOnly(Rare, Epic, Legendary);
        GameInfoManager.Instance.getCurrentRoomInfo().DropItems = [new() { BuffType = BuffType.THUNDER }, new() { Type = DropType.GOLD }];
    }

    private void UntilOffered() => Until("the cards are in", () => Instance is { IsWaitingForPlayer: true });

    private void Offer(BuffType god, BuffLogicType kind, params int[] oids)
    {
        Step("ask for a choice", () =>
        {
            BattleArena.OfferOnly(oids);
            // Noted before the choice is asked for, so that anything it pays shows up as a
            // difference.
            crystals = Run.CrystalCount;
            // Kept and not awaited here, because the later steps are what complete it.
            choice = GameManager.Instance.EnqueueBuffSelection(god, kind);
        });
        UntilOffered();
    }

    private void Take()
    {
        Step("arm the first card", () => Tap(Panel.Cards[0]));
        Step("take it", () =>
        {
            // Read before the tap, while the card still shows what is about to be taken.
            taken = Panel.Cards[0].buffChoose.oId;
            Tap(BuffChooseSlotUICtrl.ConfirmName);
        });
    }

    private void LookAroundInIt()
    {
        Step("look around", () => Tap(LookAround.ToggleName));
        Step("hold an owned blessing", () => Hold(Bar.Slots[1]));
        Picture("looking around");
        Step("let go", LetGo);
        Step("look into the bottle", () => Tap(Screen.openDrawPileBtn));
        Pause(0.5f);
        Picture("the bottle above the choice");
        Step("close it", () => Tap("Close"));
        Step("look back", () => Tap(LookAround.ToggleName));
        // The toggle was tapped twice, so inspecting must be over, and closing the bottle must
        // have left time running.
        Check("the choice goes on", () => !Panel.IsInspecting && Time.Scale > 0);
    }

    private void Reroll()
    {
        Step("have two orbs", () => DungeonShopManager.RestoreShopOrbInventoryCount(2));
        Step("reroll for the same three", () => Tap(RerollName));
        // SetUp left just three blessings to offer and all three are on the cards, so a reroll has
        // nothing new to bring and must cost nothing.
        Check("nothing is paid for them", () => Panel.Offer.RerollCount == 0 && DungeonShopManager.GetShopOrbCount() == 2);
        Pause(0.3f);
        Picture("nothing else");
        // Four candidates for three cards let the next reroll go through.
        Step("let there be a fourth", () => BattleArena.OfferOnly(Fourth, Rare, Epic, Legendary));
        Step("reroll", () => Tap(RerollName));
        Until("the next reroll is dearer", () => Instance is { IsWaitingForPlayer: true, costText.Text: "x2" });
        Step("reroll with too few orbs", () => Tap(RerollName));
        Pause(0.3f);
        // The reroll that worked took one of the two orbs. The next costs two and only one is
        // left, so the count stays at 1 and so do the orbs.
        Check("nothing has changed", () => Panel.Offer.RerollCount == 1 && DungeonShopManager.GetShopOrbCount() == 1);
        Picture("too few orbs");
    }

    private void Swap()
    {
        // The method takes a change, not a total: with room for 5 it is given -2. Three slots are
        // then all filled by the three owned blessings.
        Step("have no slot free", () => Run.ChangeGraceBuffCapacityAsync(3 - Run.MaxGraceBuffNum));
        Offer(BuffType.THUNDER, BuffLogicType.GraceBuff, Third, Rare, Epic, Legendary);
        Pause(0.3f);
        Picture("a long text");
        Take();
        Pause(0.7f);
        Picture("swapping");
        Step("think again", () => Tap(ReturnName));
        Pause(0.6f);
        // Going back from the swap must bring every card within reach again, as the next Take taps
        // the first one.
        Check("all cards are back", () => Panel.Cards.All(card => Finger.CanTap(card.Object)));
        Take();
        Step("give up the first blessing", () =>
        {
            // Added before the tap, while the slot still holds the old blessing whose price is
            // wanted.
            crystals += DungeonShopManager.GetSellPriceForBuff(Bar.Slots[0].LinkedBuff);
            Tap(Bar.Slots[0].swapButton);
        });
        Until("the choice is over", () => choice.IsCompleted);
        // The new blessing stands in the first place, where the old one was. The third id comes
        // from the bar because the second Take has overwritten the one taken first.
        Check("the new one has its place, the old one is paid", () =>
            Owns(taken, Second, Bar.Slots[2].LinkedBuff!.oId) && Run.CrystalCount == crystals);
    }

    private void Abandon()
    {
        Offer(BuffType.THUNDER, BuffLogicType.GraceBuff, First);
        Step("take the crystals", () => Tap(AbandonName));
        // Calls the panel directly, while the choice is being given up, to show that a late pick
        // adds no blessing to the crystals.
        Step("reach for the card meanwhile", () => Panel.DoChooseOperation(Panel.Cards[0]));
        Until("the choice is over", () => choice.IsCompleted);
        Check("only the crystals were given", () => Run.CrystalCount == crystals + AbandonCrystals && !Run.HasOwnedBuffOid(First));
    }

    private void Pray()
    {
        Offer(BuffType.SPACE, BuffLogicType.PrayerBuff, Prayer);
        Take();
        Until("the prayer is shown", () => App.Current.Scenes.Find<PrayerRevealPanel>() != null);
        Step("skip its entrance", () => Tap(PrayerRevealPanel.ContinueName));
        Pause(0.2f);
        // Time stands still and no prayer is counted yet, so its effect waits for the second tap
        // on the same button.
        Check("it waits, and has not acted", () =>
            App.Current.Scenes.Find<PrayerRevealPanel>()!.IsIntroComplete && Time.Scale == 0 && Run.SelectedPreyerBuffs.Count == 0);
        Picture("a prayer");
        Step("go on", () => Tap(PrayerRevealPanel.ContinueName));
        Until("it has acted", () => choice.IsCompleted && Run.SelectedPreyerBuffs.Count == 1 && Time.Scale > 0);
    }
}
