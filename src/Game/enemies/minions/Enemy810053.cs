namespace Game;

/// <summary>行医瓢虫: its death heals twenty.</summary>
public sealed class Enemy810053() : HealingRattleEnemy("20", "点生命值")
{
    protected override float HealingOf(PlayerStatusController player) => 20;
}
