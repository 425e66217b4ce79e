/*
 * Supplies only the tag type and the text; TaggingPrayer does the rest.
 */
namespace Game;

/// <summary>折叠一拳</summary>
public sealed class PowerCopy : TaggingPrayer<GreatPower>
{
    public override string GetDescription() => $"随机为{Number(1)}个祝福赋予强力效果，使攻击倍率{Times(1 + GreatPower.Bonus)}";
}
