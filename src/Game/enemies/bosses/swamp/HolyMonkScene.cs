namespace Game;

/// <summary>圣僧: a weak mark under his blow, and the gift that comes with it.</summary>
public sealed class HolyMonkScene : GuardianScene
{
    protected override void Build()
    {
        Enter(830005, EnemyLocation.Poison, "圣僧加护");
        Inspect("圣僧咒语");
        ReadCard("大佛法咒");
        Step("offer him a weak mark", () => Drag(BattleArena.Hand[0], SlotWith("圣僧咒语")!));
        Attack();
        See("攻击倍率+300%", "crash");
        AwaitTurn();
        Finish();
    }
}
