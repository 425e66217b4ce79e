using Engine.Testing;

namespace Game;

/// <summary>A fight by hand on the in-run screen.</summary>
public sealed class RunningPanelScene : StepScene
{
    protected override void Build()
    {
        Step("start a fight", () => BattleArena.StartAsync(new BattlePlan { Room = 3 }));
        Step("slot a mark", () => Finger.Drag(BattleArena.Hand[0].Object, WeaponManager.Instance.GetSlotUIController(0)!.Object));
        Pause(1);
        Picture("turn");
        Step("end the turn", () => Tap(SpellButton.ButtonName));
        Pause(2);
        Picture("blow");
        Until("the next turn opens", () => BattleArena.IsOver || BattleViews.Screen!.IsEndTurnButtonVisible());
    }
}
