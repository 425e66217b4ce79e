/*
 * Goes through the graces below legendary and exchanges each for another of its rogueType,
 * removing the old one before adding the new.
 */
namespace Game;

/// <summary>全员换装</summary>
public sealed class AnnihilationRebirth : BlessingScript
{
    public override string GetDescription() => "所有已拥有的祝福全部替换为同派系更高稀有度的祝福（最高至史诗）";

    public override bool IsOfUseFor(int price) => Graces.ThoseBelowLegendary.Count > 0;

    public override async Task OnApplyEffect()
    {
        foreach (RogueBuffBase grace in Graces.ThoseBelowLegendary)
        {
            // Common asks for Rare; any other rarity asks for Epic.
            RogueBuffRarity higher = grace.buffRarity == RogueBuffRarity.Common ? RogueBuffRarity.Rare : RogueBuffRarity.Epic;
            // The search comes before the removal, so a grace without a match stays.
            if (Flow.GetGraceInExchange(grace.rogueType, higher) is not { } better)
                continue;
            await Blessings.removeRogueBuff(grace);
            if (await Blessings.AddRogueBuff(better, isSwap: true) == RogueBuffAddResult.Added)
                await Say($"升级祝福{better.ObjectName}");
        }
    }
}
