/*
 * Plays two fights to their end, one lost by taking away all the player's health and one won by a
 * single turn at huge attack power, and takes a picture of each outcome.
 */
using Engine.Testing;

namespace Game;

/// <summary>A run that is lost in its twelfth room, and one that is won.</summary>
public sealed class RunEndScene : StepScene
{
    protected override void Build()
    {
        Step("meet a strong enemy", () => BattleArena.StartAsync(new BattlePlan { Room = 12, EnemyOid = 810018 }));
        Step("fall", () => BattleArena.Player.ModifyHealthPoints(-BattleArena.Player.healthPoints));
        Check("the run is lost", () => BattleArena.IsLost);
        Pause(1.2f);
        Picture("defeat");

        Step("meet the last boss", () => BattleArena.StartAsync(new BattlePlan { Room = 35, EnemyOid = 830008, AttackPower = 1_000_000 }));
        Step("strike", BattleArena.EndTurnAsync);
        // Terminating alone does not say who won, so the loss is ruled out as well.
        Until("the run is won", () => GameManager.Instance.IsRunTerminating && !BattleArena.IsLost);
        Pause(1.2f);
        Picture("victory");
    }
}
