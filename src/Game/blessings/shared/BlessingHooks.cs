namespace Game;

/// <summary>The events that blessings listen to. A callback gets its place in the order by being a method of the blessing.</summary>
public sealed class BlessingHooks
{
    private readonly bool joins;

    private BlessingHooks(bool joins) => this.joins = joins;

    public static BlessingHooks Joining { get; } = new(true);

    public static BlessingHooks Leaving { get; } = new(false);

    private static RogueActionHandler Events => RogueActionHandler.Instance;

    /// <summary>Once in each attack, before its damage is worked out; with the marks by their slots.</summary>
    public void Attack(Func<Dictionary<int, MistNumber>, Task> callback) =>
        Switch(callback, Events.RegistOnSoulRelease, Events.UnRegistOnSoulRelease);

    /// <summary>For each slotted mark: its colour is counted, its value and effect are still to come.</summary>
    public void MarkUsed(Func<MistNumber, DamageContext, Task> callback) =>
        Switch(callback, Events.RegistOnSlotMarkProcessed, Events.UnRegistOnSlotMarkProcessed);

    public void MarkEffect(Func<NumberType, Task> callback) =>
        Switch(callback, Events.RegistOnEffectTriggered, Events.UnRegistOnEffectTriggered);

    /// <summary>A new hand, or what a refresh has brought.</summary>
    public void NewMarks(Func<List<MistNumber>, Task> callback) =>
        Switch(callback, Events.RegistOnGenerateMark, Events.UnRegistOnGenerateMark);

    public void NewEnemy(Func<EnemyBasicData, Task> callback) =>
        Switch(callback, Events.RegistEnemyGenerated, Events.UnRegistEnemyGenerated);

    public void Kill(Func<EnemyBasicData, Task> callback) => Switch(callback, Events.RegistEnemyKill, Events.UnRegistEnemyKill);

    /// <summary>The change that is asked for; the callback answers with what is to become of it.</summary>
    public void HealthChanging(Func<int, Task<int>> callback) =>
        Switch(callback, Events.RegistOnHealthChange, Events.UnRegistOnHealthChange);

    /// <summary>The change that was applied.</summary>
    public void HealthChanged(Func<float, Task> callback) =>
        Switch(callback, Events.RegistOnHealthChangeEnd, Events.UnRegistOnHealthChangeEnd);

    /// <summary>The whole healing, at least 1, with what went past the maximum.</summary>
    public void Healing(Func<float, Task> callback) =>
        Switch(callback, Events.RegistOnHealthRecoveryResolved, Events.UnRegistOnHealthRecoveryResolved);

    public void Overheal(Func<float, Task> callback) => Switch(callback, Events.RegistOnOverheal, Events.UnRegistOnOverheal);

    public void Death(Func<bool, Task> callback) => Switch(callback, Events.RegistOnDeath, Events.UnRegistOnDeath);

    /// <summary>Every use, also of an item that was never in the bag.</summary>
    public void ItemUsed(Func<ItemSO, Task> callback) => Switch(callback, Events.RegistConsumeUsed, Events.UnRegistConsumeUsed);

    /// <summary>Before the charge is taken, so one that is given back makes the use free.</summary>
    public void ItemUsedFromBag(Func<ItemSO, Task> callback) =>
        Switch(callback, Events.RegistInventoryConsumeUsed, Events.UnRegistInventoryConsumeUsed);

    public void ItemBought(Func<ItemSO, int, Task> callback) => Switch(callback, Events.RegistShopItemBuy, Events.UnRegistShopItemBuy);

    public void CrystalsComing(Func<int, Task<int>> callback) =>
        Switch(callback, Events.RegistMageCristalGain, Events.UnRegistMageCristalGain);

    public void ExtraCrystals(Func<int, Task> callback) =>
        Switch(callback, Events.RegistMageExtraCristalGain, Events.UnRegistMageExtraCristalGain);

    public void BlessingGained(Func<RogueBuffBase, Task> callback) =>
        Switch(callback, Events.RegistRogueBuffGain, Events.UnRegistRogueBuffGain);

    /// <summary>Its own loss too.</summary>
    public void BlessingLost(Func<RogueBuffBase, Task> callback) =>
        Switch(callback, Events.RegistRogueBuffLost, Events.UnRegistRogueBuffLost);

    public void ChoiceSkipped(Action<List<RogueBuffBase>> callback) =>
        Switch(callback, Events.RegistRogueBuffSelectAbandon, Events.UnRegistRogueBuffSelectAbandon);

    private void Switch<T>(T callback, Action<T> subscribe, Action<T> unsubscribe) => (joins ? subscribe : unsubscribe)(callback);
}
