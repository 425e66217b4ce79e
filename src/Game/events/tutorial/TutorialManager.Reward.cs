/*
 * Runs the reward phase between the opening battle's completion and its own. Each tap on a drop
 * restarts a wait, and the last one to run out completes the phase through CompletePhase. The
 * phase is due only while IsDueAfterOpeningBattle says so, which each entry point asks again.
 */
namespace KelmoroScript.Tutorial;

// Between the two battles: the first item and the first blessing.
public sealed partial class TutorialManager
{
    private const int OpeningRewardInventoryUnlockDelayMs = 1000;

    public bool ShouldRunOpeningRewardTutorial() => IsDueAfterOpeningBattle(TutorialPhase.OpeningReward);

    public void PrepareOpeningRewardStoryletsIfNeeded()
    {
        if (ShouldRunOpeningRewardTutorial())
            ForgetStorylets(LessonStorylets.OpeningReward);
    }

    public void BeginOpeningRewardRuntime()
    {
        if (!ShouldRunOpeningRewardTutorial())
            return;
        BeginRuntimePhase(TutorialPhase.OpeningReward, (int)OpeningRewardRuntimeStep.Step21_WaitingFirstDropClick);
        RefreshTutorialState();
    }

    /// <summary>The phase is completed a moment after the last tap.</summary>
    public async Task NotifyOpeningRewardDropClickedAsync()
    {
        if (!ShouldRunOpeningRewardTutorial())
            return;
        BeginOpeningRewardRuntime();
        AdvanceRuntimeStep(TutorialPhase.OpeningReward, (int)OpeningRewardRuntimeStep.Step22_BuffUnlockedWaitingInventory);
        int tap = ++rewardTaps;
        await Time.After(OpeningRewardInventoryUnlockDelayMs);
        // With taps at 0 and 600 ms, the first wakes at 1000, finds rewardTaps at 2 and does
        // nothing; the second completes the phase at 1600. The manager or the phase may have ended
        // during the wait.
        if (tap == rewardTaps && !IsDestroyed && ShouldRunOpeningRewardTutorial())
            CompleteOpeningRewardPhase();
    }

    public void CompleteOpeningRewardPhase() => CompletePhase(TutorialPhase.OpeningReward);
}
