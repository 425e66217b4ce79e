/*
 * Puts a new Golden tag on one owned blessing, or says that there is none.
 */
namespace Game;

/// <summary>镀一层光</summary>
public sealed class GoldCollapse : BlessingScript
{
    public override string GetDescription() => $"随机为{Number(1)}个祝福赋予黄金效果，使获得的奇物水晶数量+10%";

    /// <summary>
    /// Asks the same list as the effect, so the two agree.
    /// </summary>
    public override bool IsOfUseFor(int price) => GracesAndDivines.Count > 0;

    public override Task OnApplyEffect()
    {
        if (AnyOf(GracesAndDivines) is { } owned)
            return owned.AddTagEffect(new Golden());
        Tell("当前无祝福");
        return Task.CompletedTask;
    }
}
