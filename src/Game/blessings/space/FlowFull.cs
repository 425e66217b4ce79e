/*
 * Supplies only the tag type and the text; TaggingPrayer picks the grace and attaches the tag.
 */
namespace Game;

/// <summary>鼓鼓囊囊</summary>
public sealed class FlowFull : TaggingPrayer<FlowFlush>
{
    public override string GetDescription() => $"随机为{Number(1)}个祝福赋予充盈效果，使攻击力{Power(FlowFlush.AttackGain)}";
}
