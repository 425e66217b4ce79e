/*
 * Plays the boss run from the gate to the settlement as an ordered list of waits, pauses and
 * pictures. The waits read the state of BossManager: currentBoss is set by the preload, GameBoard
 * only when the battle begins.
 */
using Engine.Testing;

namespace Game;

/// <summary>Through the gate, the turns against the elder, and the settlement of the won run.</summary>
public sealed class ElderScene : StepScene
{
    protected override string SceneName => LaneScenes.BossRun;

    private static BossManager Fight => BossManager.Instance;

    protected override void Build()
    {
        Until("the elder waits", () => BossManager.InstanceOrNull is { } fight && fight.currentBoss != null);
        Pause(0.8f);
        Picture("elder 1, the gate");
        Until("the runner goes through the gate", () => Fight.GameBoard != null);
        // An exact match: the first blow must take 5 from the elder's 40.
        Until("the first blow lands", () => Fight.currentBoss!.getStatus().healthPoint == 35);
        Pause(0.1f);
        Picture("elder 2, the first blow");
        Until("the elder has its turn", () => Fight.currentState == TurnState.BossTurn, 1);
        // If the first blow was struck at a multiplier of 1, the next takes 7 * 5 = 35, just what
        // is left.
        Step("grow stronger", () => BattleArena.Player.attackMultiplier = 7);
        Until("the run is won", () => BattleArena.HasRunEndedBy(SettlementTriggerType.Completed), 3);
        Until("and settled", () => App.Current.Scenes.Find<FinalSettlementPanelCtrl>() != null);
        Pause(2);
        Picture("elder 3, won");
    }
}
