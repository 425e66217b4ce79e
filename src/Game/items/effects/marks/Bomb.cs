namespace Game;

/// <summary>爆炸弹: a mark that hurts when it is settled.</summary>
public sealed class Bomb : OperationScript
{
    private const float ShareOfHealth = 0.3f;

    public override Task DoEffectAsync(ItemUseContext context) => Player.ModifyHealthPoints(Player.maxHealthPoints * -ShareOfHealth);
}
