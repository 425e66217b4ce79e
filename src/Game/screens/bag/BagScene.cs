/*
 * Plays a fight as a script of steps, waits, checks and pictures that drives the bag's strip by
 * taps and holds. Build calls the parts in a fixed order, and later parts lean on the bag that
 * earlier ones leave. The gap left by the draughts is filled by the arms, then by the lamp, and
 * the spin then fills the strip's five slots before the limit drops to two. Contents are compared
 * slot by slot, so moving a part changes what the later ones must expect.
 */
namespace Game;

/// <summary>The bag in a fight: items fly in, explain themselves, are used by taps and leave their slots.</summary>
public sealed class BagScene : RunningScene
{
    private const int Orb = ItemSO.ShopOrbOid;
    private const int TwoDraughts = 210003;
    private const int PortableArms = 210022;
    private const int Wheel = 230001;
    private const int BoomBall = 230007;
    private const int Lamp = 220001;

    private float attackBefore;

    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;
    private static DungeonInventoryPanel Strip => DungeonInventoryPanel.Instance!;
    private static GamePlayInfo Run => GamePlayInfo.Current;

    protected override void Build()
    {
        StartFight(new BattlePlan { Room = 15, HealthPoints = 100 });
        Step("make room for five", () => Run.MaxConsumableNum = 5);
        Step("drop a potion", () => EnemyExtraDropService.ObtainConsumable(TwoDraughts, 1, WorldPlaces.Enemy).Forget());
        Pause(0.25f);
        Picture("flying in");
        Step("get a ball and three orbs", () => Task.WhenAll(Bag.ObtainItemByOid(BoomBall, 1), Bag.ObtainItemByOid(Orb, 3)));
        // The orb is asked for last but stands on top, since the panel moves its slot to index 0.
        // Three orbs share one slot, and the two free slots count as 0.
        Check("the orb is first", () => Shows(Orb, TwoDraughts, BoomBall, 0, 0));
        Explain();
        Drink();
        HoldAndUseArms();
        Refuse();
        SpinTheWheel();
        Step("shrink the bag", () => Run.MaxConsumableNum = 2);
        Step("find three things more", () =>
        {
            foreach (int oid in new[] { BoomBall, TwoDraughts, 210007 })
                EnemyExtraDropService.ObtainConsumable(oid, 1, WorldPlaces.Enemy).Forget();
        });
        Pause(0.3f);
        Check("the player hears what is lost", () =>
            App.Current.Scenes.FindAll<BossDialogPanelCtrl>().Exists(line => line.dialog.Text == "没能带走：爆炸球"));
        Picture("lost");
        // The strip held five items when the limit fell to 2. Filled slots are not taken away, so
        // the slots must match the items held and not the limit.
        Check("no item loses its slot", () => Strip.Slots.Count == Run.DungeonInventoryConsumables.Count);
    }

    /// <summary>
    /// The item must lie in a slot. The lookup runs inside the steps' lambdas, so it finds the slot
    /// as it is at that moment.
    /// </summary>
    private static DungeonInventorySlot SlotOf(int oid) => Strip.FindSlotByOid(oid)!;

    /// <summary>
    /// Compares the whole strip from the top down, with 0 for an empty slot, so a wrong number of
    /// slots fails as well as a wrong order.
    /// </summary>
    private static bool Shows(params int[] oids) => Strip.Slots.Select(slot => slot.LinkedItem?.oId ?? 0).SequenceEqual(oids);

    private void Use(int oid)
    {
        // Two taps are needed, because the use button appears only after the slot has slid open.
        Step("open a slot", () => Tap(SlotOf(oid).slideRoot));
        Step("use its item", () => Tap(SlotOf(oid).useButton));
    }

    private void Explain()
    {
        Step("hold the ball", () => Hold(SlotOf(BoomBall).slideRoot));
        Check("it explains itself", () => Strip.descriptionPopup.IsRunning && Strip.descriptionPopup.titleText.Text == "爆炸球");
        Picture("held");
        Step("tag it meanwhile", () => SlotOf(BoomBall).LinkedItem!.AddTag(new NeverUseOut()));
        Until("card and slot show the tag", () =>
            Strip.descriptionPopup.tagSection.Children.Count == 1 && SlotOf(BoomBall).tagIcons.Object.Children.Count == 1);
        Picture("tagged");
        Step("let go", LetGo);
        Check("a hold is no tap", () => !Strip.descriptionPopup.IsRunning && !SlotOf(BoomBall).IsSlid);
    }

    private void Drink()
    {
        Step("be hurt", () => Player.ModifyHealthPoints(-60));
        Step("open the ball's slot", () => Tap(SlotOf(BoomBall).slideRoot));
        Pause(0.3f);
        Picture("open");
        Step("press beside the bag", () => Finger.Tap(GameScreen.ViewportPixels.Center));
        Until("the slot closes", () => !SlotOf(BoomBall).IsSlid);
        Pause(0.3f);
        Step("open it again", () => Tap(SlotOf(BoomBall).slideRoot));
        // The ball's slot is left open on purpose: tapping the draught's slot has to close it,
        // which the next wait checks by asking that no slot is slid.
        Use(TwoDraughts);
        // 100 health less 60 is 40, and one draught brings it to 60; the second one below brings
        // it to 80.
        Until("one draught is left", () => Player.healthPoints == 60 && Strip.Slots.TrueForAll(slot => !slot.IsSlid));
        Pause(0.3f);
        Use(TwoDraughts);
        // The emptied slot keeps its place between orb and ball, because five slots are no more
        // than the limit and none is spare.
        Until("its place stays empty", () => Player.healthPoints == 80 && Shows(Orb, 0, BoomBall, 0, 0));
    }

    private void HoldAndUseArms()
    {
        Step("get arms", () =>
        {
            // Read before the arms arrive, so that the later wait measures what remains of them
            // after use, 3 points, against an attack without them.
            attackBefore = Player.attackPower;
            return Bag.ObtainItemByOid(PortableArms, 1);
        });
        Check("they fill the gap", () => Shows(Orb, PortableArms, BoomBall, 0, 0));
        Pause(0.6f);
        Picture("received");
        Use(PortableArms);
        Pause(0.6f);
        Picture("used");
        Until("a little of them stays", () => Shows(Orb, 0, BoomBall, 0, 0) && Player.attackPower == attackBefore + 3);
    }

    private void Refuse()
    {
        Step("get a lamp", () => Bag.ObtainItemByOid(Lamp, 1));
        // The two are refused on different paths: the slot turns the orb away itself, while the
        // lamp's use goes on to the bag. Only on the second path is the button disabled meanwhile,
        // hence the check that it can be pressed again.
        foreach (int oid in (int[])[Lamp, Orb])
        {
            Use(oid);
            Until("it is refused", () => !SlotOf(oid).IsSlid && SlotOf(oid).useButton.Interactable);
        }
        Check("nothing was spent", () => Run.DungeonInventoryConsumableUsage.TrueForAll(used => used.Oid is not (Lamp or Orb)));
    }

    private void SpinTheWheel()
    {
        Step("get a wheel", () => Bag.ObtainItemByOid(Wheel, 1));
        Use(Wheel);
        Pause(1.4f);
        Picture("burst");
        // Orb, lamp and ball already fill three of the five slots, so two new balls complete the
        // strip once the wheel has gone.
        Until("both balls are in", () => Strip.Slots.TrueForAll(slot => slot.slideRoot.Active));
        Pause(0.5f);
        Picture("full");
    }
}
