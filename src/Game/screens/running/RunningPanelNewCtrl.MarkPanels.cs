/*
 * Opens the panels in which the player picks marks for an operation, such as a new value or
 * colour. The public methods differ in the panel's type and in the settings they give it, and
 * OpenMarkOperationPanel does the rest: it creates the panel on the camera's canvas, applies the
 * settings, hands over the marks and returns the panel's completion task.
 */
namespace Game;

// The panels in which the player chooses marks and changes them.
// Each task ends when its panel's work is done: with false when it could not open, or was cancelled by the end of the run.
public sealed partial class RunningPanelNewCtrl
{
    /// <summary>
    /// Stricter than the opening itself, which asks for the canvas but not for a run in progress.
    /// </summary>
    public bool CanOpenMarkPanel => IsRunning && GlobalUIManager.Instance.CanvasCamera != null;

    /// <summary>The screen makes way while marks are chosen.</summary>
    public void OpenMarkShowPanel(bool isOpen)
    {
        shopBtn.MakeWay(isOpen);
        goNextBtn.MakeWay(isOpen);
        spellButton.Object.Active = !isOpen;
    }

    public Task<bool> OpenGetMoreMarksPanel(
        List<MarkEntity> markList, int selectCountMax, bool isAddNumber, RunCheckpointReason checkpointReason) =>
        OpenMarkOperationPanel<MistNumberGetMorePanelCtrl>(MistNumberGetMorePanelCtrl.Address, markList, selectCountMax, panel =>
        {
            panel.isAdd = isAddNumber;
            panel.checkpointReason = checkpointReason;
            // Replaces the value that OpenMarkOperationPanel sets beforehand: false for
            // ShopSpecialAction, true for the other reasons.
            panel.hasCostItem = checkpointReason != RunCheckpointReason.ShopSpecialAction;
        });

    public Task<bool> OpenChangeMarksValuePanel(List<MarkEntity> markList, int selectCountMax, int changeValue) =>
        OpenMarkOperationPanel<MistNumberChangeMarkValuePanelCtrl>(
            MistNumberChangeMarkValuePanelCtrl.Address, markList, selectCountMax, panel => panel.changeValue = changeValue);

    public Task<bool> OpenChangeMarkColorPanel(List<MarkEntity> markList, int selectCountMax, ColorType changeColor) =>
        OpenMarkOperationPanel<MistNumberChangeMarkColorPanelCtrl>(
            MistNumberChangeMarkColorPanelCtrl.Address, markList, selectCountMax, panel => panel.changeColorType = changeColor);

    public Task<bool> OpenChangeMarkNumberEffectPanel(List<MarkEntity> markList, int selectCountMax, NumberEffect changeNumberEffect) =>
        OpenMarkOperationPanel<MistNumberChangeMarkNumberEffectPanelCtrl>(
            MistNumberChangeMarkNumberEffectPanelCtrl.Address, markList, selectCountMax, panel => panel.SetThisPanel(changeNumberEffect));

    public Task<bool> OpenChangeMarkNumberTypePanel(List<MarkEntity> markList, int selectCountMax, List<NumberType> changeNumberTypes) =>
        OpenMarkOperationPanel<MistNumberChangeMarkNumberTypePanelCtrl>(
            MistNumberChangeMarkNumberTypePanelCtrl.Address, markList, selectCountMax,
            panel => panel.changeNumberTypes = changeNumberTypes);

    // A battle waits for the choice before it deals its damage.
    private static Task<bool> OpenMarkOperationPanel<T>(string address, List<MarkEntity> marks, int selectCountMax, Action<T> setUp)
        where T : MistNumberOperatePanelBaseCtrl
    {
        if (GlobalUIManager.Instance.CanvasCamera is not { } canvas)
        {
            // Without a canvas the caller gets false, as after a cancellation, and not an
            // exception.
            Log.Error($"无法打开 {address}：CanvasCamera 不可用。");
            return Task.FromResult(false);
        }

        T panel = Templates.Create(address, canvas)!.Get<T>()!;
        // Must come before setUp, which may override it.
        panel.hasCostItem = true;
        try
        {
            // The settings go in before InitPanel, so that they are in place when the panel starts
            // on its marks.
            setUp(panel);
            panel.InitPanel(marks, selectCountMax);
        }
        catch
        {
            // A panel that failed halfway would otherwise stay open with a task that nobody holds;
            // the error still reaches the caller.
            panel.CancelAndClosePanel();
            throw;
        }

        // The battle and the caller share one task, so both go on when the panel is finished.
        // Outside a battle only the caller waits.
        if (BattleController.InstanceOrNull is { } battle)
            battle.RegisterCombatResolution(panel.CompletionTask);
        return panel.CompletionTask;
    }
}
