namespace KelmoroScript.SceneSystem;

/// <summary>The choices of a blessing that wait for the player, shown one at a time.</summary>
public sealed partial class GameManager
{
    // TODO: all below.
    public Task<BuffSelectionOutcome> EnqueueBuffSelection(
        BuffType buffType, BuffLogicType buffLogicType, BuffSelectionOrigin origin = BuffSelectionOrigin.Normal,
        RogueBuffRarity buffRarity = RogueBuffRarity.Default, bool strictRarity = false, float rarityBoost = 0) =>
        Task.FromResult(BuffSelectionOutcome.FailedToOpen);

    public void OpenBuffSelectItem(
        BuffType buffType, BuffLogicType buffLogicType, BuffSelectionOrigin origin = BuffSelectionOrigin.Normal,
        RogueBuffRarity buffRarity = RogueBuffRarity.Default, bool strictRarity = false, float rarityBoost = 0) =>
        EnqueueBuffSelection(buffType, buffLogicType, origin, buffRarity, strictRarity, rarityBoost);

    public void OpenPrayerBuffSelectItem(
        BuffType buffType, BuffLogicType buffLogicType, BuffSelectionOrigin origin = BuffSelectionOrigin.Normal,
        RogueBuffRarity buffRarity = RogueBuffRarity.Default) => EnqueueBuffSelection(buffType, buffLogicType, origin, buffRarity);

    public Task<BuffSelectionOutcome> OpenBuffSelectItemForEvent(BuffType buffType, RogueBuffRarity buffRarity, bool strictRarity, float rarityBoost) =>
        EnqueueBuffSelection(buffType, BuffLogicType.NoPrayerBuff, BuffSelectionOrigin.EventReward, buffRarity, strictRarity, rarityBoost);

    public Task WaitForBuffSelectionOperationsAsync() => Task.CompletedTask;

    public Task WaitForPendingBuffSelectionsAsync() => Task.CompletedTask;

    public void CancelPendingBuffSelections() { }

    private Task TriggerInitialBuffSelection() => Task.CompletedTask;
}
