using Engine.Testing;

namespace Game;

/// <summary>A step scene on the in-run screen of a real fight.</summary>
public abstract class RunningScene : StepScene
{
    protected static RunningPanelNewCtrl Screen => BattleViews.Screen!;

    protected static PlayerStatusController Player => BattleArena.Player;

    protected static MarkDeckService Deck => MarkDeckService.Instance;

    /// <summary>For a player who has completed these recipes of the workshop.</summary>
    protected void StartFight(BattlePlan plan, params string[] recipes) => Step("start a fight", () => BattleArena.StartAsync(plan with
    {
        BeforeFight = () =>
        {
            foreach (string recipe in recipes)
                CommonMapDataApi.SetString(AlchemyWorkshopManager.GetCompletedKey(recipe), bool.TrueString);
            plan.BeforeFight?.Invoke();
        },
    }));

    protected void SlotFirstMark(int slot) =>
        Step($"drag a mark into slot {slot + 1}", () => Drag(BattleArena.Hand[0], WeaponManager.Instance.GetSlotUIController(slot)!));

    protected void EndTurn() => Step("end the turn", () => Tap(SpellButton.ButtonName));
}
