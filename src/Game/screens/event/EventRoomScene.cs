/*
 * Plays through event rooms as a player would, with taps and holds, taking pictures and checking
 * the state on the way. Build queues the steps and their lambdas run later, so they look the panel
 * up afresh through the properties. An episode begins with Enter, which wins a fight and opens the
 * named event; then a card is armed and confirmed, whatever the option opens is dealt with, and
 * GoOn leaves for the room cards. GiveUp is the exception and leaves by ending the run.
 */
namespace Game;

/// <summary>Event rooms: a locked option and a refusal, the longest tale, a hidden option, and the choices that options open.</summary>
public sealed class EventRoomScene : RunningScene
{
    /// <summary>
    /// Null between events: the panel signs in when it is enabled and out when it is disabled, and
    /// the waits for null below count on that.
    /// </summary>
    private static RunningEventPanelCtrl Panel => EventRoomService.Instance.ActivePanel!;
    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static MistNumberOperatePanelBaseCtrl? MarkPanel => App.Current.Scenes.Find<MistNumberOperatePanelBaseCtrl>();
    private static RunningChooseBuffPanelUICtrl? Choice => RunningChooseBuffPanelUICtrl.Instance;

    protected override void Build()
    {
        Enter("EV_A4_CAMP", new BattlePlan { Room = 3, Blessings = [530000, 530032] });
        Until("the options take taps", () => Panel.IsChoosing);
        Picture("open");
        Step("hold the one with a keyword", () => Hold(Panel.Cards[1]));
        Check("the keyword explains itself", () => App.Current.Scenes.Find<KeywordGlossaryPanel>() != null);
        Picture("keyword");
        Step("let go", LetGo);
        Check("looking arms nothing", () => Panel.ArmedCard == null);
        Step("tap the locked one", () => Finger.Poke(Panel.Cards[3].Object));
        Check("nothing is armed", () => Panel.ArmedCard == null && !Panel.confirmButton.Interactable);
        // Enter has set 146 crystals; with none left, CanExecuteOption turns the second option
        // down.
        Step("empty the purse", () => Run.CrystalCount = 0);
        Choose(1);
        Pause(0.5f);
        // A refusal returns from OnConfirmClicked before input is taken away, so the panel is
        // still choosing and the armed card is unchanged.
        Check("it is refused, and stays armed", () => Panel.IsChoosing && Panel.ArmedCard == Panel.Cards[1]);
        Picture("refused");
        Step("arm the greedy one", () => Tap(Panel.Cards[2]));
        Pause(3);
        Check("the button names it", () => Panel.confirmButtonText.Text == "确定 · 四杯全喝了");
        Picture("armed");
        Choose(0);
        // The exit lasts about 1.19 seconds. At 0.7 the other cards are nearly gone (0.73) and the
        // tale has just begun to leave (0.676).
        Pause(0.7f);
        Picture("leaving");
        Until("the result comes", () => Panel.resultOverlay.IsRunning);
        Step("skip its presentation", () => Tap(EventResultOverlayCtrl.ContinueName));
        // The first tap on the continue button only completes the presentation. The result is
        // marked as shown by the second tap, which GoOn makes.
        Check("all of it shows, and waits", () => Panel.resultOverlay.IsComplete && !EventRoomService.CurrentRecord!.resultShown);
        Check("the health is in sight", () => Panel.health.numbers.Text == $"{Player.healthPoints:0}/{Player.maxHealthPoints:0}");
        GoOn("skipped");

        Enter("EV_S1_PEDDLER", new BattlePlan { Room = 10, AttackPower = 999 });
        // Hidden options are sorted behind the plain ones, so the last card is a hidden one.
        Until("the hidden option bursts", () => Panel.Cards[^1].Reveal!.IsBursting);
        Pause(0.12f);
        Picture("burst");
        // After the last burst the entrance still needs a gap of 0.08 seconds and 0.3 for the
        // confirm bar before the cards take taps.
        Pause(1);
        Step("arm it", () => Tap(Panel.Cards[^1]));
        Pause(0.4f);
        Picture("hidden");
        Choose(1);
        Until("the result has been told", () => Panel.resultOverlay.IsComplete);
        GoOn("result");

        ChangeMarks();
        ChooseBlessing();
        Pray();
        GiveUp();
    }

    private void Pray()
    {
        const int CrystalPrayer = 530156;
        // The offer is narrowed before the fight, so that the prayer revealed later is a known
        // one.
        Enter("EV_A2_OWLS", new BattlePlan { Room = 3, BeforeFight = () => BattleArena.OfferOnly(CrystalPrayer) });
        Choose(1);
        Until("the prayer is revealed", () => App.Current.Scenes.Find<PrayerRevealPanel>() is { IsIntroComplete: true });
        Picture("prayer");
        Step("take it", () => Tap(PrayerRevealPanel.ContinueName));
        Until("the result has been told", () => Panel.resultOverlay.IsComplete);
        GoOn("prayed");
    }

    /// <summary>
    /// Ends the run from inside an event. The menu is within reach there because the panel's
    /// barrier begins below the counters, and the panel has to be gone once the settlement stands.
    /// </summary>
    private void GiveUp()
    {
        Enter("EV_D1_DYER", new BattlePlan { Room = 24 });
        Step("arm the orb", () => Tap(Panel.Cards[1]));
        Pause(0.4f);
        Step("hold it", () => Hold(Panel.Cards[1]));
        Check("the announced orb explains itself", () => App.Current.Scenes.Find<KeywordGlossaryPanel>() != null);
        Picture("orb");
        Step("let go", LetGo);
        Step("open the menu", () => Tap(RunningMenuBtnCtrl.ButtonName));
        Step("end the run", () => Tap("EndGameBtn"));
        Step("mean it", () => Tap("ConfirmEndBtn"));
        Until("the settlement takes its place", () => Panel == null && App.Current.Scenes.Find<FinalSettlementPanelCtrl>() != null);
    }

    /// <summary>
    /// The option opens the marks panel while it is still executing, so its result comes only after
    /// the submit. Arming and confirming are separate steps here, not a call of Choose, to leave
    /// room for a picture between them.
    /// </summary>
    private void ChangeMarks()
    {
        Enter("EV_B2_FORGE", new BattlePlan { Room = 10 });
        Step("arm the longest effect", () => Tap(Panel.Cards[2]));
        Pause(0.4f);
        Picture("longest");
        Step("confirm it", () => Tap(RunningEventPanelCtrl.ConfirmName));
        Until("the marks are offered", () => MarkPanel != null);
        Step("choose one", () => Tap(MarkPanel!.Slots[0]));
        Pause(0.6f);
        Picture("marks");
        Step("submit", () => Tap(MistNumberOperatePanelBaseCtrl.SubmitName));
        Until("the result has been told", () => Panel.resultOverlay.IsComplete);
        GoOn("changed");
    }

    /// <summary>
    /// Five blessings are brought along, so taking another one leads to a swap, and the result is
    /// told only when an old one has been given up.
    /// </summary>
    private void ChooseBlessing()
    {
        Enter("EV_E5_BASKET", new BattlePlan
        {
            Room = 31,
            Blessings = [530000, 530001, 530002, 530003, 530004],
            BeforeFight = () =>
            {
                SampleRun.OfferEveryBlessing();
                Run.GameSaveData.KilledEliteEnemies.Add(new KilledEnemyData { location = EnemyLocation.Rock, count = 9 });
            },
        });
        Choose(3);
        Until("blessings are offered", () => Choice is { IsWaitingForPlayer: true });
        Step("arm one", () => Tap(Choice!.Cards[0]));
        Step("take it", () => Tap(Choice!.ArmedSlot!.confirmButton));
        Pause(1);
        Picture("swapping");
        Step("give up an old one for it", () => Tap(RogueBuffDisplayPanel.Instance!.Slots[0].swapButton));
        Until("the result has been told", () => Panel.resultOverlay.IsComplete);
        // Exactly one tagged blessing passes, so the ones brought along must carry no tags.
        Check("the new one wears the event's tag", () => EventRoomService.OwnedGraceBuffs().Count(buff => buff.tags.Count > 0) == 1);
        Check("the result tells of it", () => EventRoomService.Instance.LastResultLines[^1].EndsWith("附加【黄金】标签"));
        GoOn("blessed");
    }

    /// <summary>
    /// The purse is set after the win and before the room opens, so what the fight paid does not
    /// change which options can be afforded.
    /// </summary>
    private void Enter(string eventId, BattlePlan plan)
    {
        StartFight(plan);
        Step("win it", BattleArena.WinAsync);
        Step("enter an event room", () =>
        {
            Run.CrystalCount = 146;
            return BattleArena.EnterEventRoomAsync(eventId);
        });
        Until("its event opens", () => Panel != null);
    }

    /// <summary>
    /// Takes the card's place on the screen, which differs from the option's index when a hidden
    /// option was moved to the end. It does not wait for an outcome, so it serves for refusals too.
    /// </summary>
    private void Choose(int card)
    {
        Step("arm an option", () => Tap(Panel.Cards[card]));
        Step("confirm it", () => Tap(RunningEventPanelCtrl.ConfirmName));
    }

    /// <summary>
    /// Needs a completed result, since an earlier tap would only skip the presentation. It returns
    /// to the queue once the panel is gone and the next rooms can be chosen.
    /// </summary>
    private void GoOn(string picture)
    {
        Pause(0.3f);
        Picture(picture);
        Step("go on", () => Tap(EventResultOverlayCtrl.ContinueName));
        Until("the room cards stand", () => Panel == null && GameInfoManager.Instance.getCurrentRoomInfo().RoomChoicesGenerated);
        Pause(1.5f);
    }
}
