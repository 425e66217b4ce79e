namespace Game;

/// <summary>
/// A case of marks, of which the player picks some for one operation. Create it from its template under the camera's canvas,
/// set it up, call <see cref="InitPanel"/> and await <see cref="CompletionTask"/>. Play halts while the player chooses.
/// </summary>
public abstract partial class MistNumberOperatePanelBaseCtrl : Component
{
    public const string SubmitName = "SubmitMarks";

    private static readonly GameLocal<List<Task>> unfinished = new(() => []);

    public Label titleText = null!;
    public Label subtitleText = null!;
    public Button submitButton = null!;
    public PanelInspectModeController inspectController = null!;
    public int selectCountMax;

    /// <summary>An item was spent on this choice, which is gone also when nothing is chosen.</summary>
    public bool hasCostItem;

    /// <summary>In the order of the taps. It can still be read when the panel is gone.</summary>
    public readonly List<MarkEntity> selectedMarkEntities = [];

    private readonly List<MarkChoiceSlotCtrl> slots = [];
    private readonly TaskCompletionSource<bool> completionSource = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private CanvasGroup markRoot = null!;
    private Image leather = null!;
    private bool isSubmitting;

    /// <summary>True when the operation has ended, also with nothing chosen; false after a cancel. It never fails.</summary>
    public Task<bool> CompletionTask => completionSource.Task;

    public bool IsInspecting => inspectController != null && inspectController.IsInspecting;

    public IReadOnlyList<MarkChoiceSlotCtrl> Slots => slots;

    protected abstract string Title { get; }

    protected virtual string Subtitle => "选中的刻印会立刻改变";

    /// <summary>The glyph on the case.</summary>
    protected abstract string Emblem { get; }

    /// <summary>Ends when every panel that is open now has done its work.</summary>
    public static Task WaitForAllAsync() => Task.WhenAll(unfinished.Value.Select(Guard.OnGameThread));

    public void InitPanel(List<MarkEntity>? markList, int selectCountMax)
    {
        this.selectCountMax = selectCountMax;
        LayOut(markList ?? []);
        LookAround.Prepare(inspectController);
        RefreshSubmitButtonLabel();
        PlayOpenPresentationAsync().Forget();
    }

    public void ChooseMark(MarkChoiceSlotCtrl slot)
    {
        if (!CanChoose(slot.Mark))
        {
            AudioManager.PlaySfx("UI_Error");
            UiPresentTool.showSystemToast("这枚刻印不会有变化", second: 0.9f).Forget();
            return;
        }

        bool isChosen = !selectedMarkEntities.Remove(slot.Mark);
        if (isChosen && selectedMarkEntities.Count >= selectCountMax)
        {
            AudioManager.PlaySfx("UI_Error");
            UiPresentTool.showSystemToast("选择数已至上限", second: 0.9f).Forget();
            return;
        }

        if (isChosen)
            selectedMarkEntities.Add(slot.Mark);
        AudioManager.PlaySfx("UI_Click_Small");
        ColorType before = slot.look.colorType;
        slot.Show(isChosen ? Changed(slot.Mark) : slot.Mark);
        slot.SetHighlight(isChosen);
        MarkDye.Play(slot.look, before);
        RefreshSubmitButtonLabel();
    }

    public async Task SubmitMark()
    {
        if (isSubmitting)
            return;

        SetSubmitting(true);
        try
        {
            if (selectedMarkEntities.Count > 0 && !await ApplyAsync(selectedMarkEntities.ConvertAll(SlotOf)) && !IsDestroyed)
            {
                SetSubmitting(false);
                return;
            }
        }
        catch (Exception failure)
        {
            Log.Error($"[{GetType().Name}] Submit failed", failure);
        }

        completionSource.TrySetResult(true);
        ClosePanel();
    }

    public void ClosePanel() => Object.Destroy();

    public void CancelAndClosePanel()
    {
        completionSource.TrySetResult(false);
        ClosePanel();
    }

    /// <summary>False for a mark that is already what the operation would make of it.</summary>
    public virtual bool CanChoose(MarkEntity mark)
    {
        MarkEntity changed = Changed(mark);
        return (changed.markNumber, changed.colorType, changed.numberEffect) != (mark.markNumber, mark.colorType, mark.numberEffect)
            || !NumberTypeSemantics.Normalize(changed.numberType).SequenceEqual(NumberTypeSemantics.Normalize(mark.numberType));
    }

    /// <summary>Gives a copy of a chosen mark what the operation gives it.</summary>
    protected virtual void Change(MarkEntity mark)
    {
    }

    /// <summary>Carries the operation out. It may close the panel early; the completion waits for it.</summary>
    /// <returns>False to let the player go on choosing.</returns>
    protected virtual Task<bool> ApplyAsync(List<MarkChoiceSlotCtrl> chosen)
    {
        foreach (MarkChoiceSlotCtrl slot in chosen)
            ChangeInDeckAsync(slot.Mark).Forget();
        return Task.FromResult(true);
    }

    protected Task ChangeInDeckAsync(MarkEntity mark) => GameManager.Instance.ChangeMarkEntity(mark.uid, Change);

    protected override void OnEnabled()
    {
        unfinished.Value.RemoveAll(task => task.IsCompleted);
        unfinished.Value.Add(CompletionTask);
        World.Block(this);
        HaltPlay(true);
    }

    protected override void OnDisabled()
    {
        if (!isSubmitting)
            completionSource.TrySetResult(true);
        World.Unblock(this);
        HaltPlay(false);
    }

    /// <summary>A copy, as the operation would leave it.</summary>
    public MarkEntity Changed(MarkEntity mark)
    {
        MarkEntity copy = mark.Copy();
        Change(copy);
        return copy;
    }

    private MarkChoiceSlotCtrl SlotOf(MarkEntity mark) => slots.First(slot => slot.Mark == mark);

    private void RefreshSubmitButtonLabel()
    {
        bool hasChoice = selectedMarkEntities.Count > 0;
        submitButton.Caption().Text = hasChoice ? "确定" : "放弃";
        submitButton.Sounding(hasChoice ? "UI_Click_Confirm" : "UI_Cancel").Arm(hasChoice);
    }

    // Play goes on during the operation: it waits for blessings and flights that stand still in a pause.
    private void SetSubmitting(bool submitting)
    {
        isSubmitting = submitting;
        TakeInput(!submitting);
        HaltPlay(!submitting);
    }

    private void TakeInput(bool takesInput)
    {
        markRoot.BlocksPointer = takesInput;
        Object.Get<PanelOpenPresentationAnimator>()!.SetAllContentRaycasts(takesInput);
    }

    private void HaltPlay(bool halts)
    {
        if (GameManager.InstanceOrNull is not { } flow)
            return;

        if (halts)
            flow.PauseGame(this);
        else
            flow.ResumeGame(this);
    }
}
