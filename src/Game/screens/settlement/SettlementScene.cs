/*
 * Drives the settlement panel through three ends of a run: a loss in room 12, a return home from
 * room 5 and a win in room 35. Each begins a fight, ends it and waits for the continue button
 * before it looks at the title or takes pictures. The first and the last go on through the pages
 * with TurnPage. FillRun has to come after the last fight has started and before the win, so that
 * the settlement finds a full run.
 */
using Engine.Testing;

namespace Game;

/// <summary>A run that is lost with next to nothing, one that the player leaves, and one that is won with as much as a run can hold.</summary>
public sealed class SettlementScene : StepScene
{
    private const int DragonSpirit = 610001;

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static FinalSettlementPanelCtrl? Panel => App.Current.Scenes.Find<FinalSettlementPanelCtrl>();
    /// <summary>
    /// Null while no card is on screen, which is how HoldFirst knows that the popup has gone.
    /// </summary>
    private static string? Explained => App.Current.Scenes.Find<InfoPanelElementCtrl>() is { } card ? card.nameText.Text : null;

    /// <summary>
    /// Throws while there is no panel or no such label, so it is read only once the intro is up.
    /// </summary>
    private static string Title => Panel!.Object.GetAllInChildren<Label>().Last(label => label.Name == "SettlementTitleText").Text;

    private static string Figure(string name) => Panel!.Object.GetAllInChildren<Label>().First(label => label.Name == name).Text;

    protected override void Build()
    {
        Step("meet a strong enemy", () => BattleArena.StartAsync(new BattlePlan { Room = 12, EnemyOid = 810018 }));
        Step("fall", () => BattleArena.Player.ModifyHealthPoints(-BattleArena.Player.healthPoints));
        Until("the intro covers the fight", () => Finger.CanTap(FinalSettlementPanelCtrl.ContinueButton));
        Pause(0.4f);
        Check("it is a defeat", () => Title == "败北");
        Picture("defeat");
        // No tap is made here: the intro has to give way to page 0 on its own. The won run below
        // taps through it instead.
        Until("the first page comes by itself", () => Panel!.settlementIndex == 0);
        Pause(1);
        // The fall was in room 12, so 11 rooms are cleared. The win in room 35 further down counts
        // its own room.
        Check("the room of the fall is not counted", () => Figure("通关房间数").EndsWith(">11</color>"));
        Picture("nobody beaten");
        TurnPage(1, "nothing brought home");
        TurnPage(2, "nothing become");

        Step("meet an enemy", () => BattleArena.StartAsync(new BattlePlan { Room = 5, EnemyOid = 810002 }));
        // The player still has health here, so this end must be titled as a return.
        Step("go home", () => GameManager.Instance.PlayerDeath());
        Until("the intro covers the fight", () => Finger.CanTap(FinalSettlementPanelCtrl.ContinueButton));
        Pause(0.4f);
        Check("nobody speaks of a defeat", () => Title == "归来");
        Picture("left");

        Step("meet the last boss", () => BattleArena.StartAsync(new BattlePlan { Room = 35, EnemyOid = 830008, BottleOid = 310003, Recipes = [910028] }));
        Step("have had a long run", FillRun);
        Step("win", () => GameManager.Instance.PlayerWin());
        Until("the intro covers the fight", () => Finger.CanTap(FinalSettlementPanelCtrl.ContinueButton));
        Pause(0.3f);
        Picture("victory");
        TurnPage(0, "all beaten");
        Check("the last room is", () => Figure("通关房间数").EndsWith(">35</color>"));
        HoldFirst("Head");
        TurnPage(1, "much brought home");
        // No list may be taller than its viewport, or part of the haul would show only after
        // scrolling.
        Check("all of it is in sight", () => Panel!.Object.GetAllInChildren<ScrollView>()
            .All(list => list.Content.Height <= list.Viewport.Height));
        HoldFirst("Slot");
        TurnPage(2, "much become");
        HoldFirst("Tile");
        HoldFirst("Scent");
    }

    private static void FillRun()
    {
        GameSaveData save = Run.GameSaveData;
        Run.GoldCount = 12345;
        GameManager.TryClaimBossGem();
        Run.CrystalCount = 67890;
        // A third of all enemies, taken by their place in the list.
        foreach (EnemyJsonData enemy in EnemyDataLoader.GetAllEnemyJsonDatas().Where((_, index) => index % 3 == 0))
        {
            // Runs one to four times, depending on the oid: 810018 leaves a remainder of 2 and
            // would be recorded three times.
            for (int kill = 0; kill <= enemy.oid % 4; kill++)
                save.RecordKilledEnemy(enemy.oid, enemy.name, enemy.category, enemy.location, EnforcementLevel.None);
        }
        int[] cores = [300065, 300040, 300041, 300066, 300051];
        // Amounts range from 1 to 13, again by oid: 300040 comes once, 300051 twelve times.
        foreach (int oid in (int[])[.. TownTables.Current.Sellables.Keys, .. cores])
            save.AddDropItem(new Item { oid = oid, num = 1 + oid % 13 });
        // The marks the run already has are kept and the new ones follow them.
        Run.RunMarkEntities = [.. Run.RunMarkEntities, .. BattleArena.Marks(7, 8, 9, 10, 12, 15, 20, 99, 5, 6, 7, 8, 9, 10)];
        // The ten longest names put the most strain on the layout. Each blessing gets a newly
        // issued id as its key.
        foreach (RogueBuffBase blessing in CatalogService.MergeStaticAndUserData(CatalogTypeEnum.Blessing)
            .Select(card => BattleArena.Blessing(card.oid)).OrderByDescending(one => one.ObjectName.Length).Take(10))
            Run.SelectedGraceBuffDict[Run.IssueBuffInstanceId()] = blessing;
        // First and Last throw on an empty collection, so the blessings go in before this.
        Run.OwnedBuffs.First().EnableStatus = false;
        Run.OwnedBuffs.Last().tags = [new GreatPower(), new Golden(), new VoidEnergy(), new FlowFlush()];
        save.RunMagicScentSnapshotCaptured = true;
        save.RunMagicScentSelections =
            [.. MagicScentService.GetAllStatic().Select(scent => new ContainerScentSelection { scentOid = scent.oid, selectedLevel = 2 })];
        Run.Spirits = [AddressableResourceLoader<SpiritSO>.Instance.GetResource(DragonSpirit)!];
    }

    /// <summary>
    /// The index counts from zero, as settlementIndex does, while the step's name counts from one.
    /// The pause outlasts the popping in of the cells, which takes at most 0.75 seconds however
    /// many there are.
    /// </summary>
    private void TurnPage(int index, string picture)
    {
        Step("continue", () => Tap(FinalSettlementPanelCtrl.ContinueButton));
        Until($"page {index + 1} is shown", () => Panel!.settlementIndex == index, seconds: 0.3f);
        Pause(1);
        Picture(picture);
    }

    /// <summary>
    /// Waits for the popup to go before it returns; otherwise the next hold could take the old card
    /// for its own.
    /// </summary>
    private void HoldFirst(string name)
    {
        Step($"hold a {name}", () => Hold(name));
        Until("it explains itself", () => Explained is not null, seconds: 1);
        Pause(0.3f);
        Picture($"holding a {name}");
        Step("let go", LetGo);
        Until("the popup is gone", () => Explained is null, seconds: 1);
    }
}
