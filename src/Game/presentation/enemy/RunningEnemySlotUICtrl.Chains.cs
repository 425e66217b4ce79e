using System.Collections;

namespace Game;

/// <summary>Chains that are drawn as links of their own, each with an animator.</summary>
public sealed partial class RunningEnemySlotUICtrl
{
    public const string AnimChainBrokenStateName = "ChainBroken";
    public const string ChainBrokenTrigger = "IsBroken";
    public const string ChainRecycleTrigger = "NeedRecycle";

    /// <summary>Breaks the first links one after the other, the last of them first.</summary>
    /// <param name="needDestroy">A broken link is hidden; otherwise its animator is told to bring it back.</param>
    public static IEnumerator PlayChainBreakAnimationCoroutine(IReadOnlyList<SceneObject> activeChains, int breakCount, bool needDestroy)
    {
        List<SceneObject> breaking = [.. activeChains.Take(breakCount).Reverse()];
        foreach (SceneObject chain in breaking)
        {
            if (chain == null || chain.Get<Animator>() is not { } animator)
                continue;
            Log.Info($"减少锁链：{breaking.Count}");
            animator.Trigger(ChainBrokenTrigger);
            yield return WaitForChainAnimation(animator, AnimChainBrokenStateName);
            if (animator == null)
                continue;
            if (needDestroy)
                chain.Active = false;
            else
                animator.Trigger(ChainRecycleTrigger);
        }
    }

    /// <summary>Until the state has begun and played to its end, or the animator has stopped.</summary>
    public static IEnumerator WaitForChainAnimation(Animator animator, string stateName)
    {
        yield return Wait.While(() => animator != null && animator.IsRunning && animator.Has(stateName)
            && animator.CurrentState != stateName);
        yield return animator.Ended(stateName);
    }
}
