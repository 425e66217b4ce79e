namespace KelmoroScript.Tutorial;

// The bottle is shown after the first block, or in the second battle if the first ended sooner, or in the first real one.
public sealed partial class TutorialManager
{
    public static bool NeedsMarkBottleLesson => !IsStoryletSeen(LessonStorylets.MarkBottleIntro);

    public async Task TryFireMarkBottleIntroAsync()
    {
        if (!lessons.IsMarkBottleArmed || !IsOpeningBattleRunning || !NeedsMarkBottleLesson)
            return;
        lessons.IsMarkBottleArmed = false;
        AdvanceRuntimeStep(TutorialPhase.OpeningBattle, (int)OpeningBattleRuntimeStep.Step14_MarkBottleUnlocked);
        await IntroduceMarkBottleAsync();
    }

    public Task TryFireMarkBottleIntroFallbackAsync() =>
        ForcedSecondBattleActive && NeedsMarkBottleLesson ? IntroduceMarkBottleAsync() : Task.CompletedTask;

    /// <summary>For one who won or left the second battle before its third turn. It waits until there are used marks to show.</summary>
    public Task TryFireMissedMarkBottleIntroAsync() =>
        NeedsMarkBottleLesson && IsCompleted(TutorialPhase.OpeningCombat) && !ForcedSecondBattleActive
        && MarkDeckService.Instance.DeckManager is { CurrentRound: > 1 }
            ? IntroduceMarkBottleAsync()
            : Task.CompletedTask;

    /// <summary>The bottle has been opened.</summary>
    public async Task TryFireMarkBottlePanelLessonAsync(bool hasGreyMarks)
    {
        if (!IsMarkBottlePanelLessonArmed && NeedsMarkBottleLesson)
            return;
        IsMarkBottlePanelLessonArmed = false;
        if (!IsStoryletSeen(LessonStorylets.MarkBottleAvailable))
            await DataMgr.FireAsync(TriggerPoint.OnTutorialMarkBottleAvailable);
        if (hasGreyMarks && !IsStoryletSeen(LessonStorylets.MarkBottleGrey))
            await DataMgr.FireAsync(TriggerPoint.OnTutorialMarkBottleGrey);
    }

    private Task IntroduceMarkBottleAsync()
    {
        IsMarkBottlePanelLessonArmed = true;
        return DataMgr.FireOverFightAsync(TriggerPoint.OnTutorialMarkBottleIntro);
    }
}
