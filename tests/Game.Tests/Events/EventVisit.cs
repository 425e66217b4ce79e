using Engine.Testing;

namespace Game.Tests.Events;

/// <summary>A run in the room of one event, played by taps. It keeps every checkpoint, and can start again from any of them.</summary>
internal sealed class EventVisit : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private readonly EventConfigData config;
    private readonly bool hasViews;
    private readonly int bagSlots;
    private string runFile = "";

    /// <param name="plan">Without views there are the canvases, and on them only the panels.</param>
    /// <param name="setUp">Runs before the room is entered.</param>
    public EventVisit(EventDefinition definition, BattlePlan plan, Action? setUp = null)
    {
        config = new EventConfigData { events = [definition], sharedPool = [definition.eventId!] };
        hasViews = plan.HasViews;
        StartGame();
        Await(BattleArena.StartAsync(plan));
        Await(BattleArena.WinAsync());
        AddCanvases();
        CompleteRun();
        setUp?.Invoke();
        bagSlots = Current.MaxConsumableNum;
        Await(BattleArena.EnterRoomAsync(RoomType.EVENT));
        Wait(() => Panel != null || IsAtCards);
    }

    public static GamePlayInfo Current => GamePlayInfo.Current;
    public static RunningEventPanelCtrl Panel => EventRoomService.Instance.ActivePanel!;
    public static EventRoomRuntimeData Record => EventRoomService.CurrentRecord!;
    public static bool IsAtCards => GameInfoManager.Instance.getCurrentRoomInfo().RoomChoicesGenerated;

    public TestGame Game { get; private set; } = null!;

    /// <summary>The run's file as each write in the event room has left it, since the game was started.</summary>
    public List<byte[]> Checkpoints { get; private set; } = [];

    /// <summary>An event whose first option is this one; a free second one keeps the room from being passed over.</summary>
    public static EventDefinition Offering(EventOptionDefinition option) => new() { eventId = "TEST", options = [option, new()] };

    public static EventDefinition Running(string ops) => Offering(new() { ops = GameJson.Read<List<EventOpData>>(ops.Replace('\'', '"')) });

    /// <returns>False when the option is refused.</returns>
    public bool ChooseFirstOption()
    {
        Wait(() => Panel.IsChoosing);
        Game.Tap(Panel.Cards.Single(card => card.OptionIndex == 0));
        Game.Tap(Panel.confirmButton);
        return !Panel.IsChoosing;
    }

    /// <summary>Takes the first of whatever is offered, and goes on from the result.</summary>
    /// <returns>The lines of the result.</returns>
    public IReadOnlyList<string> PlayToTheCards()
    {
        Wait(() => IsAtCards, () =>
        {
            if (Game.Finger.IsBusy)
                return;
            if (NextTarget() is { } target && Finger.CanTap(target.Object))
                Game.Finger.Tap(target.Object);
            else if (Finger.CanTap(PrayerRevealPanel.ContinueName))
                Game.Finger.Tap(PrayerRevealPanel.ContinueName);
        });
        Assert.True(Panel == null);
        return EventRoomService.Instance.LastResultLines;
    }

    public void Wait(Func<bool> condition, Action? meanwhile = null)
    {
        for (int steps = 0; !condition(); steps++)
        {
            Assert.True(steps < 400, $"The event room is stuck. {Game.Finger.WaitsFor}");
            meanwhile?.Invoke();
            Game.Step(1, 0.25f);
        }
    }

    public void RestartFrom(byte[] checkpoint)
    {
        Game.Dispose();
        File.WriteAllBytes(runFile, checkpoint);
        StartGame();
        Game.App.Scenes.SceneLoaded += _ => PrepareRestoredRun();
        if (hasViews)
            Game.Load(nameof(SceneName.GameLoadScene));
        else
            BattleArena.RestoreUnseenAsync(AddCanvases).Forget();
        Wait(() => GameManager.InstanceOrNull != null && !GameInfoManager.IsRestoringDungeonRun && (Panel != null || IsAtCards));
    }

    public void Dispose()
    {
        using (folder)
            Game.Dispose();
    }

    private static Component? NextTarget()
    {
        if (App.Current.Scenes.Find<MistNumberOperatePanelBaseCtrl>() is { } marks)
        {
            int chosen = marks.selectedMarkEntities.Count;
            return chosen < Math.Min(marks.selectCountMax, marks.Slots.Count) ? marks.Slots[chosen] : marks.submitButton;
        }
        if (RunningChooseBuffPanelUICtrl.Instance is not { } choice)
            return Panel != null ? Panel.resultOverlay.continueButton : null;
        if (!choice.IsWaitingForPlayer)
            return null;
        if (EventRoomService.OwnedGraceBuffs().Count >= Current.MaxGraceBuffNum)
            return choice.Object.GetAllInChildren<Button>().Single(button => button.Name == RunningChooseBuffPanelUICtrl.AbandonName);
        return choice.ArmedSlot != null ? choice.ArmedSlot.confirmButton : choice.Cards[0];
    }

    // From every checkpoint on, the same is drawn with and without a restart.
    private static void Reseed() => Chance.Rules.Reseed(7);

    /// <summary>What the run's file does not hold.</summary>
    private static void CompleteRun()
    {
        SampleRun.OfferEveryBlessing();
        BattleArena.Player.maxHealthPointsBasic = Fights.Plain.HealthPoints!.Value;
    }

    private void PrepareRestoredRun()
    {
        if (GameManager.InstanceOrNull is not { } flow)
            return;
        flow.OnStartGameActions += async () =>
        {
            await Time.Until(() => SystemTagManager.Instance.IsInitialized);
            CompleteRun();
            Current.MaxConsumableNum = bagSlots;
            Reseed();
        };
    }

    private void Await(Task task)
    {
        Wait(() => task.IsCompleted);
        Game.Await(task);
    }

    private void AddCanvases()
    {
        if (!hasViews)
            GameScreen.AddTo(App.Current.Scenes.Active);
    }

    private void StartGame()
    {
        const string Saved = "Game saved to: ";
        Checkpoints = [];
        Game = new TestGame(folder.Options with { Seed = 1 });
        EventConfigLoader.Use(config);
        Game.App.Log.Written += entry =>
        {
            if (!entry.Text.StartsWith(Saved) || EventRoomService.CurrentRecord is null)
                return;
            runFile = entry.Text[Saved.Length..];
            Checkpoints.Add(File.ReadAllBytes(runFile));
            Reseed();
        };
    }
}
