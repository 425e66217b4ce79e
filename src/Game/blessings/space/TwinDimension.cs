/*
 * Has the bag use the sigil at once, so the effect is that item's own.
 */
namespace Game;

/// <summary>门后还有门</summary>
public sealed class TwinDimension : BlessingScript
{
    public override string GetDescription() => $"立刻获得并使用{Number(1)}个空间神祈愿符印";

    public override Task OnApplyEffect() => Bag.UseItemDirectly(GiftOids.SpacePrayerSigil);
}
