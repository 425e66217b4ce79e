/*
 * Plays through the fight with boss 830003, from its first gift to the charge that swallows the
 * worms. The turns played first matter, because they bring the gift and the two worms that later
 * steps rely on.
 */
namespace Game;

/// <summary>虫王陛下: worms fall from its wounds, it hands out a gift, and the swarm charges.</summary>
public sealed class WormKingScene : GuardianScene
{
    protected override void Build()
    {
        Enter(830003, EnemyLocation.Lava, "虫群冲锋");
        PlayTurns(1);
        Inspect(BossEnemy830002.IceLavaMarkName);
        Step("accept the gift", () => DragUnder(BossEnemy830002.IceLavaMarkName));
        Attack();
        See("获得冰冷的熔岩", "gift");
        AwaitTurn();
        PlayTurns(1);
        Pause(3);
        Check("the swarm is about to charge", () => Boss.ChildEnemys.Count == 2 && Slots.All(slot => slot.PredictedDamage > 0));
        Picture("swarm");
        ReadCard("无尽的虫群");
        // Enough power to kill one worm, whose death then lifts the multiplier above 1.
        Step("gather enough for a worm", () => Player.ModifyAttackPower(Boss.ChildEnemys[0].healthPoints));
        PlayTurns(1);
        Check("the dead worm feeds the blow, the rest are swallowed", () => Player.tempAttackMultiplier > 1 && Boss.ChildEnemys is []);
        Picture("devoured");
        Finish();
    }
}
