/*
 * Drives the refresh button through its ways of paying: refused with no mark selected, paid with
 * the single energy of the battle plan, paid with health, and free when an effect does it. Two
 * refreshes are used up by taps, and the counts and health checked later depend on them. The scene
 * ends with two overlapping rounds of mark generation, after which the turn must still be
 * playable.
 */
namespace Game;

/// <summary>Marks are swapped for energy, then for health.</summary>
public sealed class HandRefreshScene : RunningScene
{
    /// <summary>
    /// Set by SelectMark when its step runs, and compared with the whole hand after the swap.
    /// </summary>
    private int swappedUid;

    private static bool WarnsOfHealthCost => Screen.refreshButton.healthCostHint.Object.Active;

    protected override void Build()
    {
        StartFight(new BattlePlan { Room = 3, Energy = 1, HealthPoints = 100 }, MarkDeckService.RefreshRecipe);
        Check("nothing is selected yet", () => Screen.refreshButton.Object.Active && !Screen.refreshHandBtn.Interactable);
        Step("refresh nothing", () => Finger.Poke(Screen.refreshButton.Object));
        Until("it asks for a mark", () => App.Current.Scenes.FindAll<Label>().Exists(label => label.Text == "请先选择要刷新的刻印"));
        Picture("asks for a mark");
        SelectMark();
        Check("energy will pay", () => Screen.refreshHandBtn.Interactable && !WarnsOfHealthCost);
        Step("refresh", () => Tap(RefreshButton.ButtonName));
        // Asked for right after the tap, without waiting for the swap; further down the battle
        // must still be waiting for the player.
        EndTurn();
        Pause(0.2f);
        Picture("into the bottle");
        Until("the new mark is there", () => !Screen.IsRefreshingHand);
        Check("the turn went on", () => Screen.IsEndTurnButtonVisible() && BattleArena.Battle.IsWaitingForPlayer);
        Check("it was swapped", () => BattleArena.Hand.Count == 5 && BattleArena.Hand.All(mark => mark.uid != swappedUid));

        SelectMark();
        Check("health will pay", () => WarnsOfHealthCost && Screen.refreshButton.refreshCountText.Text == "2/3");
        Pause(0.3f);
        Picture("for health");
        Step("refresh", () => Tap(RefreshButton.ButtonName));
        Until("it has cost one", () => !Screen.IsRefreshingHand && Screen.health.healthPointText.Text == "99");
        Step("let an effect swap one", () => Screen.RefreshHandByEffectAsync([BattleArena.Hand[0].uid]));
        // Both numbers are those left by the two tapped refreshes: 3 less 2, and 100 less 1.
        Check("that was free", () => Deck.RefreshCount == 1 && Player.healthPoints == 99);

        Step("let a slow blessing act on two lots of new marks at once", () =>
        {
            GameGenerateManager.Instance.OnGenerateMarkActions.RegisterTrigger(_ => Time.After(300));
            // Both calls start before either is awaited, so their locks on the end-turn button
            // overlap; it must be back when both are done.
            return Task.WhenAll(Deck.InvokeGenerateMarkActionsWithEndTurnLocked([]), Deck.InvokeGenerateMarkActionsWithEndTurnLocked([]));
        });
        Check("the turn can be ended", () => Screen.IsEndTurnButtonVisible());
    }

    private void SelectMark() => Step("select a mark", () =>
    {
        swappedUid = BattleArena.Hand[1].uid;
        Tap(BattleArena.Hand[1]);
    });
}
