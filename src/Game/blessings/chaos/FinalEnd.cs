/*
 * Sells off the owned blessings below legendary at five times their crystal value.
 */
namespace Game;

/// <summary>清仓跑路</summary>
public sealed class FinalEnd : BlessingScript
{
    private const int TimesValue = 5;

    public override string GetDescription() => $"移除所有已拥有的史诗和以下稀有度祝福，获得其出售价格{Percent(TimesValue)}的奇物水晶";

    public override bool IsOfUseFor(int price) => Graces.ThoseBelowLegendary.Count > 0;

    public override async Task OnApplyEffect()
    {
        // The filtered list is separate from the owned one, so removing a grace does not disturb
        // the loop.
        foreach (RogueBuffBase grace in Graces.ThoseBelowLegendary)
        {
            await GainNormalCrystalAsync(grace.crysTalValue * TimesValue);
            await Blessings.removeRogueBuff(grace);
        }
    }
}
