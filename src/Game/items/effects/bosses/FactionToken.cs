/*
 * CanUse refuses a use from the bag; an effect reached otherwise only logs and completes.
 */
namespace Game;

/// <summary>Is counted, never used.</summary>
public abstract class FactionToken : OperationScript
{
    public override bool CanUse() => false;

    public override Task DoEffectAsync(ItemUseContext context)
    {
        Log.Info("无特殊效果");
        return Task.CompletedTask;
    }
}
