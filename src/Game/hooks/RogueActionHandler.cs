/*
 * Passes each subscription on to the object that raises the event: the player, the weapon
 * calculator, the spawner, the game flow, the bag, the shop or the blessing manager. Awaited pools
 * are entered through Join, which sends along a function for the blessing's order. Health changes
 * use a sorted list, crystal gains use the bag's own methods, and plain callbacks are added with
 * +=. Every Regist method has an UnRegist partner that must be given the same callback. Partners
 * for player events go through LeavePlayer, while the others need their owner to exist still.
 */
namespace RogueFramework;

/// <summary>
/// Where blessings, tags, spirits and orbs subscribe to the game's events. A callback that is a method of a blessing's effect or
/// tag runs in the order in which the player has arranged the blessings. The owner of the event has to be there.
/// </summary>
public sealed partial class RogueActionHandler : GameManagerBase<RogueActionHandler>
{
    /// <summary>
    /// Registration numbers by callback, shared by the lists that AddPriorityFunc fills. Delegates
    /// are equal when target and method are equal, so a method group written again finds its old
    /// number.
    /// </summary>
    private static readonly GameLocal<Dictionary<Delegate, long>> priorityActionSequences = new(() => []);
    /// <summary>
    /// The number that the next unknown callback gets. It must stay above those in the table, or
    /// ties would no longer follow registration.
    /// </summary>
    private static readonly GameLocal<long> nextPriorityActionSequence = new(() => 0);

    /// <summary>
    /// Looked up anew at each use, like the shortcuts below. A callback therefore joins the
    /// instance that is current at that moment, and its removal looks at the one that is current
    /// later.
    /// </summary>
    private static PlayerStatusController Player => PlayerStatusController.Instance;
    private static WeaponCalculator Calculator => WeaponManager.Instance.calculator;
    private static GameGenerateManager Spawner => GameGenerateManager.Instance;
    private static GameManager Flow => GameManager.Instance;
    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    // Awaited one after another, in the order of the blessings.
    public void RegistOnSoulRelease(Func<Dictionary<int, MistNumber>, Task> callback) =>
        Join(PlayerController.Instance.OnSoulReleaseActions, callback);
    /// <summary>
    /// Goes straight to PlayerController, not through LeavePlayer, which covers only
    /// PlayerStatusController.
    /// </summary>
    public void UnRegistOnSoulRelease(Func<Dictionary<int, MistNumber>, Task> callback) =>
        PlayerController.Instance.OnSoulReleaseActions.UnregisterTrigger(callback);

    /// <summary>
    /// The pool belongs to the calculator, which is reached through WeaponManager, so the manager
    /// has to exist for joining and for leaving.
    /// </summary>
    public void RegistOnSlotMarkProcessed(Func<MistNumber, DamageContext, Task> callback) =>
        Join(Calculator.OnMarkProcessedActions, callback);
    public void UnRegistOnSlotMarkProcessed(Func<MistNumber, DamageContext, Task> callback) =>
        Calculator.OnMarkProcessedActions.UnregisterTrigger(callback);

    /// <summary>
    /// This pool carries only the NumberType; a callback that needs the mark or the damage context
    /// has to join the mark pool above.
    /// </summary>
    public void RegistOnEffectTriggered(Func<NumberType, Task> callback) => Join(Calculator.OnEffectTriggeredActions, callback);
    public void UnRegistOnEffectTriggered(Func<NumberType, Task> callback) =>
        Calculator.OnEffectTriggeredActions.UnregisterTrigger(callback);

    /// <summary>
    /// Receives the marks as one list per call, whereas the plain generation callbacks further down
    /// get one MistNumber at a time.
    /// </summary>
    public void RegistOnGenerateMark(Func<List<MistNumber>, Task> callback) => Join(Spawner.OnGenerateMarkActions, callback);
    public void UnRegistOnGenerateMark(Func<List<MistNumber>, Task> callback) => Spawner.OnGenerateMarkActions.UnregisterTrigger(callback);

    public void RegistEnemyGenerated(Func<EnemyBasicData, Task> callback) => Join(Spawner.OnEnemyGeneratedActions, callback);
    public void UnRegistEnemyGenerated(Func<EnemyBasicData, Task> callback) => Spawner.OnEnemyGeneratedActions.UnregisterTrigger(callback);

    public void RegistOnHealthChangeEnd(Func<float, Task> callback) => Join(Player.OnHealthPointChangeEndAction, callback);
    /// <summary>
    /// Leaving without a player does nothing, while joining needs one.
    /// </summary>
    public void UnRegistOnHealthChangeEnd(Func<float, Task> callback) =>
        LeavePlayer(player => player.OnHealthPointChangeEndAction.UnregisterTrigger(callback));

    /// <summary>
    /// A separate pool from the one for the end of a health change: a callback that joined both
    /// must leave both.
    /// </summary>
    public void RegistOnHealthRecoveryResolved(Func<float, Task> callback) => Join(Player.OnHealthRecoveryResolvedAction, callback);
    public void UnRegistOnHealthRecoveryResolved(Func<float, Task> callback) =>
        LeavePlayer(player => player.OnHealthRecoveryResolvedAction.UnregisterTrigger(callback));

    public void RegistOnOverheal(Func<float, Task> callback) => Join(Player.OnOverhealAction, callback);
    public void UnRegistOnOverheal(Func<float, Task> callback) =>
        LeavePlayer(player => player.OnOverhealAction.UnregisterTrigger(callback));

    public void RegistOnDeath(Func<bool, Task> callback) => Join(Player.OnDeathActions, callback);
    /// <summary>
    /// A blessing may be switched off because of the very death it listens for, so a missing player
    /// must be tolerated here.
    /// </summary>
    public void UnRegistOnDeath(Func<bool, Task> callback) =>
        LeavePlayer(player => player.OnDeathActions.UnregisterTrigger(callback));

    public void RegistEnemyKill(Func<EnemyBasicData, Task> callback) => Join(Flow.OnKillEnemyActions, callback);
    public void UnRegistEnemyKill(Func<EnemyBasicData, Task> callback) => Flow.OnKillEnemyActions.UnregisterTrigger(callback);

    public void RegistMarkChanged(Func<MarkEntity, Task> callback) => Join(Flow.OnMarkChangedActions, callback);
    public void UnRegistMarkChanged(Func<MarkEntity, Task> callback) => Flow.OnMarkChangedActions.UnregisterTrigger(callback);

    /// <summary>
    /// Use of an item has two pools in the bag, this one and OnInventoryItemUsed. Each needs its
    /// own removal.
    /// </summary>
    public void RegistConsumeUsed(Func<ItemSO, Task> callback) => Join(Bag.OnUseItemAction, callback);
    public void UnRegistConsumeUsed(Func<ItemSO, Task> callback) => Bag.OnUseItemAction.UnregisterTrigger(callback);

    public void RegistInventoryConsumeUsed(Func<ItemSO, Task> callback) => Join(Bag.OnInventoryItemUsed, callback);
    public void UnRegistInventoryConsumeUsed(Func<ItemSO, Task> callback) => Bag.OnInventoryItemUsed.UnregisterTrigger(callback);

    public void RegistInventoryItemAbandon(Func<ItemSO, Task> callback) => Join(Bag.OnItemAbandon, callback);
    public void UnRegistInventoryItemAbandon(Func<ItemSO, Task> callback) => Bag.OnItemAbandon.UnregisterTrigger(callback);

    /// <summary>
    /// The position may be null, so a callback must cope with an item that comes without one.
    /// </summary>
    public void RegistInventoryItemObtained(Func<ItemSO, Vector3?, Task> callback) => Join(Bag.OnItemObtained, callback);
    public void UnRegistInventoryItemObtained(Func<ItemSO, Vector3?, Task> callback) => Bag.OnItemObtained.UnregisterTrigger(callback);

    public void RegistShopItemBuy(Func<ItemSO, int, Task> callback) => Join(DungeonShopManager.Instance.OnBuyItemAction, callback);
    public void UnRegistShopItemBuy(Func<ItemSO, int, Task> callback) =>
        DungeonShopManager.Instance.OnBuyItemAction.UnregisterTrigger(callback);

    public void RegistRogueBuffGain(Func<RogueBuffBase, Task> callback) => Join(RogueManager.Instance.ReceiveBuffAction, callback);
    public void UnRegistRogueBuffGain(Func<RogueBuffBase, Task> callback) =>
        RogueManager.Instance.ReceiveBuffAction.UnregisterTrigger(callback);

    public void RegistRogueBuffLost(Func<RogueBuffBase, Task> callback) => Join(RogueManager.Instance.LostBuffAction, callback);
    public void UnRegistRogueBuffLost(Func<RogueBuffBase, Task> callback) =>
        RogueManager.Instance.LostBuffAction.UnregisterTrigger(callback);

    /// <summary>
    /// The event hangs on the GamePlayInfo type itself, so neither joining nor leaving needs a
    /// current run.
    /// </summary>
    public void RegistRogueBuffCapacityChanged(Func<int, int, Task> callback) =>
        Join(GamePlayInfo.OnRogueBuffCapacityChangedEvent, callback);
    public void UnRegistRogueBuffCapacityChanged(Func<int, int, Task> callback) =>
        GamePlayInfo.OnRogueBuffCapacityChangedEvent.UnregisterTrigger(callback);

    // Each is handed the change as the one before it left it.
    public void RegistOnHealthChange(Func<int, Task<int>> callback) => AddPriorityFunc(Player.HealthChangeCallbacks, callback);
    /// <summary>
    /// Also drops the registration number. A callback that leaves and joins again thus runs after
    /// the others of the same order, though still before those of later blessings.
    /// </summary>
    public void UnRegistOnHealthChange(Func<int, Task<int>> callback) =>
        LeavePlayer(player => RemovePriorityFunc(player.HealthChangeCallbacks, callback));

    // A blessing does not hear of the crystals that it has given itself.
    public void RegistMageCristalGain(Func<int, Task<int>> callback) =>
        Bag.RegisterNormalCrystalGain(callback, ResolveBuffOrderProvider(callback), ResolveBuffIdProvider(callback));
    /// <summary>
    /// The callback alone is the key here; order and id are needed only for joining.
    /// </summary>
    public void UnRegistMageCristalGain(Func<int, Task<int>> callback) => Bag.UnregisterNormalCrystalGain(callback);

    /// <summary>
    /// Returns a plain Task, so unlike a callback for normal gains it can watch the amount but not
    /// replace it.
    /// </summary>
    public void RegistMageExtraCristalGain(Func<int, Task> callback) =>
        Bag.RegisterExtraCrystalGainObserver(callback, ResolveBuffOrderProvider(callback), ResolveBuffIdProvider(callback));
    public void UnRegistMageExtraCristalGain(Func<int, Task> callback) => Bag.UnregisterExtraCrystalGainObserver(callback);

    /// <summary>
    /// Hears of the gain through a Task without a result, so changes to the amount belong in
    /// RegistMageCristalGain. The order and the id are passed as functions and read the owner at
    /// each call.
    /// </summary>
    public void RegistMageCristalGainApplied(Func<int, Task> callback) =>
        Bag.RegisterNormalCrystalApplied(callback, ResolveBuffOrderProvider(callback), ResolveBuffIdProvider(callback));
    public void UnRegistMageCristalGainApplied(Func<int, Task> callback) => Bag.UnregisterNormalCrystalApplied(callback);

    // Plain callbacks, in the order of their registration.
    public void RegistReceiveMistNumber(Action<MistNumber?> callback) => Flow.OnReceiveMistNumberActions += callback;
    /// <summary>
    /// The -= operator removes one equal delegate and does nothing if there is none. A lambda
    /// written out again is not equal to the first, so keep the registered one.
    /// </summary>
    public void UnRegistReceiveMistNumber(Action<MistNumber?> callback) => Flow.OnReceiveMistNumberActions -= callback;

    /// <summary>
    /// An Action returns nothing to await. Work that must finish before the game goes on belongs in
    /// one of the pools.
    /// </summary>
    public void RegistGenerateMistNumber(Action<MistNumber> callback) => Spawner.OnGenerateMistNumberActions += callback;
    public void UnRegistGenerateMistNumber(Action<MistNumber> callback) => Spawner.OnGenerateMistNumberActions -= callback;

    public void RegistBeforeGenerateMistNumber(Action<MistNumber> callback) =>
        Spawner.OnBeforeGenerateMistNumberActions += callback;
    /// <summary>
    /// Must mirror the += above on the same event, since the event without "Before" is a separate
    /// list.
    /// </summary>
    public void UnRegistBeforeGenerateMistNumber(Action<MistNumber> callback) =>
        Spawner.OnBeforeGenerateMistNumberActions -= callback;

    public void RegistRogueBuffSelectAbandon(Action<List<RogueBuffBase>> callback) => Flow.OnAbandonRogueBuffActions += callback;
    public void UnRegistRogueBuffSelectAbandon(Action<List<RogueBuffBase>> callback) => Flow.OnAbandonRogueBuffActions -= callback;

    public void RegistOnPlayerStatusChange(Action<float> callback) => Player.OnAttackChangeAction += callback;
    /// <summary>
    /// The lambda is needed because -= has to act on the player that LeavePlayer found.
    /// </summary>
    public void UnRegistOnPlayerStatusChange(Action<float> callback) =>
        LeavePlayer(player => player.OnAttackChangeAction -= callback);

    // Nothing in the game raises these.
    public void RegistExtraTagTriggered(Action<NumberType> callback) { }
    /// <summary>
    /// Registration keeps nothing, so there is nothing to take out; the pair lets effects call both
    /// without a special case.
    /// </summary>
    public void UnRegistExtraTagTriggered(Action<NumberType> callback) { }

    public void RegistOnCloseBattleHappened(Action<NormalEnemyStatus> callback) { }
    public void UnRegistOnCloseBattleHappened(Action<NormalEnemyStatus> callback) { }

    public void RegistOnCloseBattleHappenedEnd(Action<NormalEnemyStatus, float> callback) { }
    public void UnRegistOnCloseBattleHappenedEnd(Action<NormalEnemyStatus, float> callback) { }

    // A player who has died is gone before the blessings are switched off.
    private static void LeavePlayer(Action<PlayerStatusController> unregister)
    {
        // With no player there is no list left to leave, so the removal is skipped instead of
        // failing.
        if (PlayerStatusController.InstanceOrNull is { } player)
            unregister(player);
    }

    /// <summary>
    /// The order goes in as a function, not a number: a blessing moved from place 3 to place 0
    /// gives 0 the next time it is asked. For a callback that no effect or tag owns the function is
    /// null.
    /// </summary>
    private static void Join<T>(TriggerList<T> pool, T callback) where T : Delegate =>
        pool.RegisterTrigger(callback, ResolveBuffOrderProvider(callback));
}
