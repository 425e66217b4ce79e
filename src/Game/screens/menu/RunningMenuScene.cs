/*
 * Plays the menu through one fight in room 10 and checks what it shows and how it holds time. The
 * steps build on each other: the menu is first opened empty, the speed is raised in the settings,
 * then items are added, and the last step gives the run up, after which nothing more can be tried
 * in this fight.
 */
namespace Game;

/// <summary>A rest in a fight, a change of speed, and giving up.</summary>
public sealed class RunningMenuScene : RunningScene
{
    private static readonly int[] materials = [300001, 300002, 300003, 300004, 300005, 300011, 300012, 300040];

    private static bool Tells(string words) => App.Current.Scenes.FindAll<Label>().Any(label => label.Text.Contains(words));

    /// <summary>
    /// SingleOrDefault throws when it finds two, so a second menu beside the first would make the
    /// checks fail.
    /// </summary>
    private static RunningMenuPanelCtrl? Menu => App.Current.Scenes.FindAll<RunningMenuPanelCtrl>().SingleOrDefault();

    protected override void Build()
    {
        StartFight(new BattlePlan { Room = 10 });
        Open();
        Check("it tells the room", () => Menu!.locationPercent.Text == "熔心谷-3" && Menu.noItemText.Active);
        Picture("empty-handed");
        Step("ask after an enemy of the land", () => Tap(Menu!.areaEnemyRoot.GetInChildren<AreaEnemySlot>()!.Object));
        Pause(0.3f);
        Check("it is told what it drops", () => Tells("掉落：奇物水晶"));
        Picture("an enemy");
        Step("ask for it again", () => RunningMenuBtnCtrl.Instance.OpenMenuPanel());
        Check("play still halts", () => Time.Scale == 0 && World.IsBlocked);
        Step("open the rule book", () => Tap("CodexBtn"));
        Pause(0.6f);
        Picture("rule book");
        Step("close it", () => Tap("Close"));
        Check("the menu has waited beneath it", () => Menu != null && Time.Scale == 0);
        Step("go to the settings", () => Tap(RunningMenuPanelCtrl.SwitchViewButton));
        Step("go faster twice", () => Array.ForEach(["Faster", "Faster"], Tap));
        Pause(0.4f);
        Picture("settings");
        Step("resume", () => Tap(RunningMenuPanelCtrl.ResumeButton));
        // The speed chosen in the settings can be seen only now, since Time.Scale is 0 while the
        // menu is open.
        Check("play goes on at the new speed", () => Menu == null && Time.Scale == 2 && !World.IsBlocked);

        Open();
        // A tween in scaled time cannot end at Time.Scale 0, so this step finishes only if time
        // runs under the cover.
        Step("do scaled work under a cover", () => BattleViews.BehindFadeAsync(() => Tween.Value(0, 1, 0.5f, _ => { }).Completion));
        Until("the menu is back, and play halts again", () => Menu != null && Time.Scale == 0);
        Step("resume", () => Tap(RunningMenuPanelCtrl.ResumeButton));

        Step("gather", () =>
        {
            GamePlayInfo.Current.GoldCount = 12345;
            GamePlayInfo.Current.GameSaveData.DropItems.AddRange(materials.Select(oid => new Item { oid = oid, num = 2 }));
        });
        Open();
        Picture("laden");
        // Cancelling once in between shows that the question can be asked again.
        Step("think of leaving", () => Array.ForEach(["EndGameBtn", "CancelEndBtn", "EndGameBtn"], Tap));
        Pause(0.4f);
        Picture("the question");
        Step("leave", () => Tap(RunningMenuPanelCtrl.ConfirmEndButton));
        // The speed was 2 before, so 1 shows that the settlement did not get the run's speed.
        Check("the run is lost, at the plain speed", () => Menu == null && BattleArena.IsLost && Time.Scale == 1);
    }

    private void Open()
    {
        Step("open the menu", () => Tap(RunningMenuBtnCtrl.ButtonName));
        Pause(0.5f);
    }
}
