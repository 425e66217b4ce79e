namespace Game;

// The panels in which the player chooses marks and changes them.
// Each task ends when its panel's work is done: with false when it could not open, or was cancelled by the end of the run.
public sealed partial class RunningPanelNewCtrl
{
    /// <summary>The screen makes way while marks are chosen.</summary>
    public void OpenMarkShowPanel(bool isOpen)
    {
        shopBtn.MakeWay(isOpen);
        goNextBtn.MakeWay(isOpen);
        spellButton.Object.Active = !isOpen;
    }

    public Task<bool> OpenGetMoreMarksPanel(
        List<MarkEntity> markList, int selectCountMax, bool isAddNumber, RunCheckpointReason checkpointReason) =>
        OpenMarkOperationPanel("getMoreMarksPanel");

    public Task<bool> OpenChangeMarksValuePanel(List<MarkEntity> markList, int selectCountMax, int changeValue) =>
        OpenMarkOperationPanel("changeMarksValuePanel");

    public Task<bool> OpenChangeMarkColorPanel(List<MarkEntity> markList, int selectCountMax, ColorType changeColor) =>
        OpenMarkOperationPanel("changeMarksColorPanel");

    public Task<bool> OpenChangeMarkNumberEffectPanel(List<MarkEntity> markList, int selectCountMax, NumberEffect changeNumberEffect) =>
        OpenMarkOperationPanel("changeMarksNumberEffectPanel");

    public Task<bool> OpenChangeMarkNumberTypePanel(List<MarkEntity> markList, int selectCountMax, List<NumberType> changeNumberTypes) =>
        OpenMarkOperationPanel("changeMarksNumberTypePanel");

    // TODO: the five panels.
    private static Task<bool> OpenMarkOperationPanel(string template)
    {
        Log.Error($"{template} 未分配！");
        return Task.FromResult(false);
    }
}
