/*
 * Plays the preparation of a run in two towns. The new one shows what is still closed and the
 * warning about graces. The full one chooses a bottle, scents, a spirit and gods, sets out and
 * compares the run with those choices. ComeBackUnfinished then returns to town with that run still
 * open and checks that neither its gods nor its bottle can be changed. The steps build on each
 * other, so a changed choice early on also changes the values expected later.
 */
using Engine.Testing;

namespace Game;

/// <summary>The hatch, the shelf of bottles and the censer; what is chosen there is what the run starts with.</summary>
public sealed class HatchScene : TownScene
{
    /// <summary>
    /// Looked up at each use, as the hatch is opened several times and a kept reference could
    /// belong to an earlier opening.
    /// </summary>
    private static HuntedPanelCtrl Hatch => Panel<HuntedPanelCtrl>();

    private static MagicScentPanelCtrl Censer => Panel<MagicScentPanelCtrl>();

    private static int Bottle => MarkContainerSelectionService.GetSelectedContainerOid();

    protected override void Build()
    {
        EnterTown(TownProgress.New);
        OpenHatch();
        Picture("new");
        Check("only the bottle can be chosen", () => !Finger.CanTap("ChooseSpirit") && !Finger.CanTap("ChooseMagicScent"));
        Step("ask only the god who has no graces", () => Tap($"God_{BuffType.SPACE}"));
        Check("the hatch warns of that", () => Hatch.godsNotice.Text == HatchWords.All.MirrorPanel.noGraces);
        Picture("warned");
        Step("close it", () => Tap("Close"));
        Until("the rings turn home", () => RingRotationManager.Instance.IsAnimating);

        EnterTown(TownProgress.Everything);
        OpenHatch();
        Picture("nothing chosen");
        ChooseBottle();
        LightScents();
        Step("take the first spirit", () => Tap("NextSpirit"));
        // WAR is tapped twice and so is out again, which leaves NOURISH and FIRE in the order of
        // their taps. Two of seven gods give the notice that the others will be silent.
        foreach (BuffType god in (BuffType[])[BuffType.NOURISH, BuffType.WAR, BuffType.FIRE, BuffType.WAR])
            Step($"tap {god}", () => Tap($"God_{god}"));
        Pause(2);
        Picture("chosen");
        Check("it says that the others will be silent", () => Hatch.godsNotice.Text == HatchWords.All.MirrorPanel.someGods);

        // The second call comes in the same step, while the first is still leaving, and has to be
        // turned away by isLeaving.
        Step("jump, twice", () =>
        {
            Hatch.StartDungeon();
            Hatch.StartDungeon();
        });
        Until("the run stands", () => GameManager.InstanceOrNull != null && !UITransitionManager.Instance.IsTransitioning);
        // The values come from the steps above: the third bottle, one spirit, the two gods left
        // and the first scent at level 2.
        Check("it has all that was chosen", () => GamePlayInfo.Current is
        {
            MarkContainerSo.oId: 310003, Spirits.Count: 1,
            GameSaveData: { SelectedBuffTypes: [BuffType.NOURISH, BuffType.FIRE], RunMagicScentSelections: [{ selectedLevel: 2 }] },
        });
        ComeBackUnfinished();
    }

    private void ComeBackUnfinished()
    {
        Pause(3);
        Step("leave it as it is", () => GameInfoManager.Instance.LoadMyRoomScene());
        Until("the town stands", () => RingRotationManager.IsAlive && !GameInfoManager.IsLoadingMyRoomScene);
        OpenHatch();
        Step("ask one more god", () => Tap($"God_{BuffType.WAR}"));
        Check("the run keeps its own", () => Hatch.selectedBuffTypes is [BuffType.NOURISH, BuffType.FIRE]);
        Pause(0.5f);
        Picture("unfinished");
        Step("go to the shelf", () => Tap("ChooseMarkContainer"));
        Pause(1);
        Step("tap its neighbour", () => Tap(Panel<SelectMarkUIPanelCtrl>().Items[1]));
        Pause(2);
        // The tap on the neighbour has been refused, so the selection is unchanged and the
        // carousel has gone back to index 2, the third bottle.
        Check("the run's bottle is back in the middle", () =>
            Bottle == 310003 && Panel<SelectMarkUIPanelCtrl>().carouselScrollController.CurrentIndex == 2);
        Picture("shelf, unfinished");
    }

    private void OpenHatch()
    {
        Step("tap the hatch", () => Tap(nameof(StartGameObjectScript)));
        // The panel can exist while the rings are still turning, so both are waited for.
        Until("it is open", () => Hatch != null && !RingRotationManager.Instance.IsAnimating);
        Pause(0.3f);
    }

    private void ChooseBottle()
    {
        Step("swipe to the left", () => Drag(Hatch.containerSwitcher, Hatch.containerSwitcher.previousButton));
        Check("the second bottle is equipped", () => Bottle == 310002);
        Step("go to the shelf", () => Tap("ChooseMarkContainer"));
        Pause(2);
        Picture("shelf");
        Step("tap the third", () => Tap(Panel<SelectMarkUIPanelCtrl>().Items[2]));
        // No pause before this: the choice has to count from the tap, not from the end of the
        // carousel's movement.
        Step("close the shelf before it is in the middle", () => Tap("Close"));
        Check("it goes along", () => Bottle == 310003 && Hatch.containerSwitcher.CurrentContainer!.oId == 310003);
    }

    private void LightScents()
    {
        Step("go to the censer", () => Tap("ChooseMagicScent"));
        Pause(6);
        Step("scroll back up", () => Censer.list.VerticalPosition = 1);
        // The second scent is lit just to be put out again. What remains is the first, lit by one
        // tap and turned up to level 2 by another.
        Step("light the second", () => Tap(Censer.Items[1]));
        Step("put all out", () => Tap(MagicScentPanelCtrl.UnequipAllButton));
        Step("light the first", () => Tap(Censer.Items[0]));
        Step("turn it up", () => Tap(Censer.Items[0]));
        Step("some heat has been paid", () =>
        {
            UserContainerMagicScentDataApi.SetRewardLevel(Bottle, 1);
            Censer.RefreshLevelDisplay();
        });
        Pause(3);
        Picture("censer");
        // Press keeps the finger down through the pause and the picture, until Release lets go.
        Step("hold it", () => Press(Censer.Items[0].Object));
        Pause(0.6f);
        Picture("its levels");
        Step("let go", Release);
        Step("confirm", () => Tap(MagicScentPanelCtrl.ConfirmButton));
        // Had the hold counted as a tap too, it would have cycled the level and the heat would no
        // longer be 2.
        Check("the hold has lit nothing more", () => Hatch.MagicHeatProgressText.Text == "当前热度: 2/58");
    }
}
