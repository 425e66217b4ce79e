namespace Game;

/// <summary>Raises the maximum of health and heals as much.</summary>
public abstract class StoneHeart(float points) : OperationScript
{
    public override Task DoEffectAsync(ItemUseContext context)
    {
        Player.ModifyMaxHealthPointsFlat(points);
        return Player.ModifyHealthPoints(points);
    }
}
