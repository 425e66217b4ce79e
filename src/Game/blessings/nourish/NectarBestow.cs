/*
 * Uses a nourish sigil at every 25th healing, with the counting left to the base.
 */
namespace Game;

/// <summary>二十五勺</summary>
public sealed class NectarBestow() : HealCountingBlessing("healCount", Threshold)
{
    private const int Threshold = 25;

    public override string GetDescription() => $"每恢复{Number(Threshold)}次生命值，立刻获得并使用{Number(1)}次繁茂神符印。{Standing}";

    protected override Task RewardAsync() => UseSigilAsync(GiftOids.NourishSigil, "繁茂神符印");
}
