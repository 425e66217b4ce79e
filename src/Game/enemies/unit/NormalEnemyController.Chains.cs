/*
 * Runs the chain part of a unit's turn on the counters in BasicData. TryProcessChainStep either
 * uses up a delay or lets BreakChain lower the count, show the break and, once no layer is left,
 * raise the fatigue count and refresh the status entry.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>One chain layer breaks each turn; once free, the unit's attack grows each turn.</summary>
public sealed partial class NormalEnemyController
{
    /// <summary>False when a delay took the step's place.</summary>
    public async Task<bool> TryProcessChainStep(int chainNum)
    {
        if (BasicData.pendingChainDelay)
        {
            // Cleared on use, so one delay skips a single step.
            BasicData.pendingChainDelay = false;
            return false;
        }
        if (BasicData.canBreakChain)
            await BreakChain(chainNum);
        // Also true when canBreakChain is off and nothing was broken.
        return true;
    }

    public void RefreshBreakChainStatusDescription()
    {
        if (BasicData.chainCount > 0)
            return;
        // Without a bonus the entry is removed, so the panel never shows an increase of 0.
        if (GetAppliedChainReleaseAttackBonusValue() < 1)
            RemoveEnemyStatusShowInfo(EnemyStatusType.BreakChain);
        else
            AddEnemyStatusShowInfo(EnemyStatusType.BreakChain, GetBreakChainStatusContent());
    }

    /// <summary>
    /// Rounded up before multiplying: an increment of 2.5 counts as 3, so two stacks give 6, not 5.
    /// </summary>
    private int GetChainReleaseAttackPerStackValue() => (int)MathF.Ceiling(BasicData.chainReleaseAttackIncrement);

    private int GetAppliedChainReleaseAttackBonusValue() => GetChainReleaseAttackPerStackValue() * BasicData.appliedFatigueAttackStacks;

    private string GetBreakChainStatusContent() => $"增加{Em(GetAppliedChainReleaseAttackBonusValue())}攻击力";

    private string GetChainBreakDescriptionContent() =>
        $"怪物已挣破锁链，获得更加强大的力量。每回合获得{Em(GetChainReleaseAttackPerStackValue())}攻击力。";

    private async Task BreakChain(int chainNum)
    {
        BasicData.ChainCount -= chainNum;
        await ShowChainBreak(chainNum);
        // Later calls with the count at zero pass this too, and each raises the fatigue count
        // again.
        if (BasicData.chainCount > 0)
            return;
        BasicData.FatigueCount++;
        RefreshBreakChainStatusDescription();
        SyncConditions();
        // Read after the fatigue count has risen, so the banner states the total bonus and not
        // this turn's gain.
        int bonus = GetAppliedChainReleaseAttackBonusValue();
        if (chainNum > 0 && bonus > 0)
            await UiPresentTool.showStatementBanner($"怪物狂暴，攻击力+{bonus}", 2, 1.5f);
    }

    private async Task ShowChainBreak(int chainNum)
    {
        if (EnemyEffect is not { } view)
            return;
        view.ReduceChainEffect(BasicData.chainCount, chainNum);
        if (chainNum < 1)
            return;
        await view.PlayChainBreakPopAsync();
        // The last layer gets no banner here, as BreakChain announces the rage instead.
        if (BasicData.chainCount > 0)
            await UiPresentTool.showStatementBanner("挣破一层锁链", 1, 0.8f);
    }
}
