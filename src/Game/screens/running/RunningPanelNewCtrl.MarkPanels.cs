namespace Game;

// The panels in which an item lets the player choose marks and change them.
public sealed partial class RunningPanelNewCtrl
{
    // TODO: the shop's button and the one that goes on make way too, once a room has them.
    /// <summary>The screen makes way while marks are chosen.</summary>
    public void OpenMarkShowPanel(bool isOpen) => spellButton.Object.Active = !isOpen;

    public void OpenGetMoreMarksPanel(List<MarkEntity> markList, int selectCountMax, bool isAddNumber, RunCheckpointReason checkpointReason) =>
        OpenMarkOperationPanel("getMoreMarksPanel");

    public void OpenChangeMarksValuePanel(List<MarkEntity> markList, int selectCountMax, int changeValue) =>
        OpenMarkOperationPanel("changeMarksValuePanel");

    public void OpenChangeMarkColorPanel(List<MarkEntity> markList, int selectCountMax, ColorType changeColor) =>
        OpenMarkOperationPanel("changeMarksColorPanel");

    public void OpenChangeMarkNumberEffectPanel(List<MarkEntity> markList, int selectCountMax, NumberEffect changeNumberEffect) =>
        OpenMarkOperationPanel("changeMarksNumberEffectPanel");

    public void OpenChangeMarkNumberTypePanel(List<MarkEntity> markList, int selectCountMax, List<NumberType> changeNumberTypes) =>
        OpenMarkOperationPanel("changeMarksNumberTypePanel");

    // TODO: the five panels come with the items that open them. The battle is then to wait for the player's choice.
    private static void OpenMarkOperationPanel(string template) => Log.Error($"{template} 未分配！");
}
