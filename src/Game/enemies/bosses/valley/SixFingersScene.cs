/*
 * Plays through the fight with boss 830002: it waits for six units, taps one out of reach, kills a
 * chosen one in front and trades another for a mark. The order matters, since later steps use the
 * target and the attack power set by earlier ones.
 */
namespace Game;

/// <summary>六指掌柜: the fingers wake one by one, one is traded away and one is shot from the front.</summary>
public sealed class SixFingersScene : GuardianScene
{
    protected override void Build()
    {
        Enter(830002, EnemyLocation.Lava, "指头召唤");
        Check("two fingers stand in front", () => Boss.ChildEnemys.Count == 2);
        PlayTurns(4);
        Check("all six are awake", () => Boss.Object.GetAllInChildren<SubChildEnemy>().Count == 6);
        Pause(2);
        Picture("six fingers");
        Inspect("岩石污垢");
        ReadCard("指头共鸣");

        Step("tap a finger behind", () =>
            Tap(Boss.Object.GetAllInChildren<SubChildEnemy>().Except(Boss.ChildEnemys).First().iconRenderer!));
        See(ChildEnemyTapTarget.OutOfReachTip, "out of reach");

        // Filled by the tap step and read only in the later callbacks.
        SubChildEnemy? target = null;
        Step("tap the second finger", () => Tap((target = Boss.ChildEnemys[1]).iconRenderer!));
        Check("it is the target", () => Boss.GetTargetChild() == target);
        Step("gather just enough", () => Player.ModifyAttackPower(target!.healthPoints));
        Attack();
        Until("one from behind takes its place", () => target == null && Boss.ChildEnemys.Count == 2);
        // Takes back the power gathered for the kill, so that it does not carry over into the
        // trade.
        Step("rest", () => Player.ModifyAttackPower(-Player.attackPower));
        AwaitTurn();
        Picture("trade");
        // Either mark may be on offer, so the one that has a slot is taken.
        Step("accept the trade", () => DragUnder(
            SlotWith(BossEnemy830002.HotIceMarkName) != null ? BossEnemy830002.HotIceMarkName : BossEnemy830002.IceLavaMarkName));
        Attack();
        See("色指头被击杀", "a finger traded");
        AwaitTurn();
        Finish();
    }
}
