namespace Game;

/// <summary>A real fight in which blessings of one god act, each seen at its slot on the bar.</summary>
public abstract class GodScene : RunningScene
{
    private const float EnemyHealth = 1e5f;

    private Task choice = Task.CompletedTask;

    protected static GamePlayInfo Run => GamePlayInfo.Current;

    protected static RogueBuffDisplayPanel Bar => RogueBuffDisplayPanel.Instance!;

    protected static RunningChooseBuffPanelUICtrl? Choice => RunningChooseBuffPanelUICtrl.Instance;

    protected static RogueBuffBase Fresh(string script) => BattleArena.Blessing(BlessingDefinitions.OidOf(script));

    protected static RogueLogic EffectOf(string script) =>
        Run.OwnedBuffs.First(owned => owned.oId == BlessingDefinitions.OidOf(script)).rogueLogic;

    /// <summary>Every hand is red 1, yellow 2, blue 3, red 4 and yellow 5, and the enemy outlasts them.</summary>
    protected void FightWith(params string[] scripts) => StartFight(new BattlePlan
    {
        EnemyOid = 810001,
        Blessings = [.. scripts.Select(BlessingDefinitions.OidOf)],
        Marks = PracticeTable.Marks(
            (ColorType.Red, 1), (ColorType.Yellow, 2), (ColorType.Blue, 3), (ColorType.Red, 4), (ColorType.Yellow, 5)),
        HealthPoints = 100,
        AttackPower = 10,
        Energy = 30,
        BeforeFight = () => GameGenerateManager.Instance.OnEnemyGeneratedActions.RegisterTrigger(Toughen),
    }, MarkDeckService.OverloadRecipe);

    /// <summary>Drags the marks of these numbers into the slots from the left.</summary>
    protected void Slot(params int[] numbers)
    {
        foreach ((int slot, int number) in numbers.Index())
            Step($"drag the {number}", () => Drag(BattleArena.Hand.First(mark => mark.uid == number), SlotAt(slot)));
    }

    protected void Overload(params int[] slots) =>
        Step("overload", () => Array.ForEach(slots, slot => SlotAt(slot).SelfDestruct()));

    /// <summary>Waits until the bar says this, and keeps a picture of that moment.</summary>
    protected void Hear(string words, string? picture = null)
    {
        Until($"the bar says {words}", () => Bar.Slots.Any(slot => slot.effectPopupText.IsRunning && slot.effectPopupText.Text == words));
        if (picture is null)
            return;
        Pause(0.2f);
        Picture(picture);
    }

    protected void AwaitTurn() => Until("it is the player's turn", () => BattleArena.Battle.IsWaitingForPlayer);

    protected void Pray(string script)
    {
        Task prayer = Task.CompletedTask;
        Step($"pray for {script}", () => { prayer = RogueManager.Instance.AddRogueBuff(Fresh(script)); });
        PassReveal();
        Until("it has acted", () => prayer.IsCompletedSuccessfully);
    }

    protected void PassReveal()
    {
        Until("it is revealed", () => App.Current.Scenes.Find<PrayerRevealPanel>() is { IsIntroComplete: true });
        Step("go on from its reveal", () => Tap(PrayerRevealPanel.ContinueName));
    }

    /// <summary>Opens a choice that has this blessing alone.</summary>
    protected void Offer(string script)
    {
        Step($"be offered {script}", () =>
        {
            RogueBuffBase offered = Fresh(script);
            Run.CurrentGameData.BuffSODict[offered.rogueType][offered.rogueLogicType][offered.buffRarity] = [offered];
            choice = GameManager.Instance.EnqueueBuffSelection(
                offered.rogueType, offered.rogueLogicType, buffRarity: offered.buffRarity, strictRarity: true);
        });
        Until("its card is in", () => Choice is { IsWaitingForPlayer: true });
    }

    protected void Choose(string script)
    {
        Offer(script);
        Step("arm it", () => Tap(Choice!.Cards[0]));
        Step("take it", () => Tap(BuffChooseSlotUICtrl.ConfirmName));
    }

    protected void AwaitChoiceEnd() => Until("the choice is over", () => choice.IsCompleted);

    /// <summary>Waits until these words are anywhere on the screen, and keeps a picture of that moment.</summary>
    protected void See(string words, string picture)
    {
        Until($"{words} is shown", () => App.Current.Scenes.FindAll<Label>().Any(label => label.IsRunning && label.Text.Contains(words)));
        Pause(0.4f);
        Picture(picture);
    }

    /// <summary>Holds the slot at this place of the bar, and keeps a picture of its text.</summary>
    protected void Read(int place, string words)
    {
        Step("hold a blessing", () => Hold(Bar.Slots[place]));
        Check($"it reads {words}", () => Bar.descriptionPopup.Object.GetAllInChildren<Label>().Any(label => label.Text.Contains(words)));
        Picture("text");
        Step("let go", LetGo);
    }

    private static WeaponSlotUICtrl SlotAt(int index) => WeaponManager.Instance.GetSlotUIController(index)!;

    private static Task Toughen(EnemyBasicData enemy)
    {
        var stats = (NormalEnemyStatus)enemy;
        stats.SetMaxHealthPoint(EnemyHealth);
        stats.SetHealthPoint(EnemyHealth);
        return Task.CompletedTask;
    }
}
