namespace Game;

/// <summary>Heals so many points and a share of the maximum.</summary>
public abstract class HealingItem(float points = 0, float share = 0) : OperationScript
{
    public override Task DoEffectAsync(ItemUseContext context) => Player.ModifyHealthPoints(points + Player.maxHealthPoints * share);
}
