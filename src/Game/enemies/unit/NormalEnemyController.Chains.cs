using static Game.EnemyWords;

namespace Game;

/// <summary>One chain layer breaks each turn; once free, the unit's attack grows each turn.</summary>
public sealed partial class NormalEnemyController
{
    private int ChainReleaseAttackPerStack => (int)MathF.Ceiling(BasicData.chainReleaseAttackIncrement);

    private int AppliedChainReleaseBonus => ChainReleaseAttackPerStack * BasicData.appliedFatigueAttackStacks;

    private string BreakChainStatusContent => $"增加{Em(AppliedChainReleaseBonus)}攻击力";

    /// <summary>False when a delay took the step's place.</summary>
    public async Task<bool> TryProcessChainStep(int chainNum)
    {
        if (BasicData.pendingChainDelay)
        {
            BasicData.pendingChainDelay = false;
            return false;
        }
        if (BasicData.canBreakChain)
            await BreakChain(chainNum);
        return true;
    }

    public void RefreshBreakChainStatusDescription()
    {
        if (BasicData.chainCount > 0)
            return;
        if (AppliedChainReleaseBonus < 1)
            RemoveEnemyStatusShowInfo(EnemyStatusType.BreakChain);
        else
            AddEnemyStatusShowInfo(EnemyStatusType.BreakChain, BreakChainStatusContent);
    }

    private async Task BreakChain(int chainNum)
    {
        BasicData.chainCount = Math.Max(0, BasicData.chainCount - chainNum);
        await ShowChainBreak(chainNum);
        if (BasicData.chainCount > 0)
            return;
        BasicData.fatigueCount++;
        RefreshBreakChainStatusDescription();
        SyncCurrentEnemyShowInfo();
        if (chainNum > 0 && AppliedChainReleaseBonus > 0)
            await UiPresentTool.showStatementBanner($"怪物狂暴，攻击力+{AppliedChainReleaseBonus}", 2, 1.5f);
    }

    private async Task ShowChainBreak(int chainNum)
    {
        if (EnemyEffect is not { } view)
            return;
        view.ReduceChainEffect(BasicData.chainCount, chainNum);
        if (chainNum < 1)
            return;
        await view.PlayChainBreakPopAsync();
        if (BasicData.chainCount > 0)
            await UiPresentTool.showStatementBanner("挣破一层锁链", 1, 0.8f);
    }
}
