namespace Game;

/// <summary>蜜罐蚁: its death heals three tenths of the player's maximum.</summary>
public sealed class Enemy810060() : HealingRattleEnemy("30%", "最大生命值")
{
    protected override float HealingOf(PlayerStatusController player) => player.maxHealthPoints * 0.3f;
}
