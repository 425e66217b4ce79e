/*
 * Keeps Ring registered for received marks while the item is held, through the start and end hooks
 * of the base class. Each call of Ring queues the popup and starts the subclass's answer.
 */
namespace Game;

/// <summary>A bell that answers each mark which the player receives.</summary>
public abstract class ResonanceOrb(BuffEffectType gainType, string holdEffectText, string useGainText, string runtimeGainText)
    : HeldEffectItem
{
    private string LostText => $"失去效果：\n{holdEffectText}";

    public override BuffEffect? GetReceiveItemEffectPopup() => CreateItemEffectPopup(gainType, $"获得效果：\n{holdEffectText}");

    public override BuffEffect? GetRemoveItemEffectPopup() => CreateItemEffectPopup(BuffEffectType.Other, LostText, isPositiveNum: false);

    public override BuffEffect? GetUseItemEffectPopup() => CreateTradePopup(gainType, LostText, useGainText);

    public override BuffEffect? GetRuntimeItemEffectPopup() => CreateItemEffectPopup(gainType, runtimeGainText);

    protected override void StartHoldEffect() => RogueActionHandler.Instance.RegistReceiveMistNumber(Ring);

    protected override void EndHoldEffect() => RogueActionHandler.Instance.UnRegistReceiveMistNumber(Ring);

    /// <summary>
    /// The registration lives in the action handler and not in the player's saved numbers, so a
    /// restored item has to register again.
    /// </summary>
    protected override void ResumeHoldEffect() => StartHoldEffect();

    /// <param name="mark">Null for a mark that lies nowhere on the screen.</param>
    protected abstract Task AnswerAsync(MistNumber? mark);

    private void Ring(MistNumber? mark)
    {
        // Neither task is awaited, so the handler's call returns without waiting for the popup or
        // the answer to finish.
        QueueRuntimeItemEffectPopupAsync().Forget();
        AnswerAsync(mark).Forget();
    }
}
