namespace Game;

/// <summary>全员换装</summary>
public sealed class AnnihilationRebirth : BlessingScript
{
    public override string GetDescription() => "传说以下的祝福各换成高一级的同派系祝福，史诗换成另一个史诗";

    public override bool IsOfUseFor(int price) => Graces.ThoseBelowLegendary.Count > 0;

    public override async Task OnApplyEffect()
    {
        foreach (RogueBuffBase grace in Graces.ThoseBelowLegendary)
        {
            RogueBuffRarity higher = grace.buffRarity == RogueBuffRarity.Common ? RogueBuffRarity.Rare : RogueBuffRarity.Epic;
            if (Flow.GetBuffObject(grace.rogueType, grace.rogueLogicType, higher, maxRarity: RogueBuffRarity.Epic) is not { } better)
                continue;
            await Blessings.removeRogueBuff(grace);
            if (await Blessings.AddRogueBuff(better) == RogueBuffAddResult.Added)
                await Say($"升级祝福{better.ObjectName}");
        }
    }
}
