/*
 * Holds the player's attack, health, defence and energy during a run, with basic values beside the
 * current ones. The Modify methods change a field, and those whose value has an event then report
 * it to the listeners. SetBasicValues has to run before RestoreToBasicValues, which copies the
 * basic values into the current ones, whereas Restore takes the current ones from the save. Energy
 * that falls short is paid through the health part, which can lead on to the death sequence.
 */
namespace Game;

/// <summary>The player's numbers in a run. Every change in play goes through its operations.</summary>
public sealed partial class PlayerStatusController : GameManagerBase<PlayerStatusController>
{
    public const int TutorialLockedActionPoint = 999;
    private const float LeastAttackPower = 1;
    private const float LeastAttackMultiplier = 0.1f;

    /// <summary>About where damage stops growing. Without an end, blessings could multiply it to infinity, which nothing undoes.</summary>
    private const float MostAttackMultiplier = 1e9f;

    public float attackPower;
    public float attackMultiplier = 1;

    /// <summary>Holds for the next attack only.</summary>
    public float tempAttackMultiplier = 1;
    public float healthPoints = 100;
    public float maxHealthPoints = 100;
    public float defense = 20;
    public int armorBreak;
    public ColorType lastColorType;
    public bool isCharging;

    /// <summary>The chance that an attack hits.</summary>
    public float accurate = 1;

    /// <summary>The player's energy.</summary>
    public int actionPoint = 3;
    public int maxActionPoint = 999;

    public float attackPowerBasic;
    public float attackMultiplierBasic = 1;
    /// <summary>
    /// Also the base of fractional changes: with 100 here, a fraction of 0.1 asks for 10 points,
    /// whatever the current maximum is.
    /// </summary>
    public float maxHealthPointsBasic = 100;
    public float defenseBasic = 20;

    /// <summary>Raised before a death counts; a hook that heals revives the player.</summary>
    public readonly EventTriggerPool<bool> OnDeathActions = new();

    /// <summary>Each rewrites a change of hit points and hands it to the next.</summary>
    public readonly List<Func<int, Task<int>>> HealthChangeCallbacks = [];
    /// <summary>
    /// A change raises overheal first, then recovery, then the end. At 95 of 100 points a gain of
    /// 10 gives overheal 5, recovery the full 10, and the end the 5 really applied.
    /// </summary>
    public readonly EventTriggerPool<float> OnHealthPointChangeEndAction = new();
    public readonly EventTriggerPool<float> OnHealthRecoveryResolvedAction = new();
    public readonly EventTriggerPool<float> OnOverhealAction = new();
    public Action<float>? OnAttackChangeAction;

    /// <summary>
    /// The sum of what WithholdAttackPower took and ReleaseAttackPower has not yet given back;
    /// LastingAttackPower adds it to the current power.
    /// </summary>
    private float withheldAttackPower;
    /// <summary>
    /// Set when the hit points run out during the player's own attack; cleared by a change that
    /// leaves them above 0, or when the death is settled.
    /// </summary>
    private bool pendingPlayerTurnDeath;
    private bool isRaisingDeathHooks;
    /// <summary>
    /// Stays set after it has completed. StartDeathSequenceAsync shares it only while it runs, so a
    /// revived player can die again.
    /// </summary>
    private Task<bool>? deathSequenceTask;

    /// <summary>Fractions of penalised gains, carried until they make a whole point.</summary>
    public float MaxHealthGainRemainder { get; private set; }

    /// <summary>
    /// The setters write the field without telling listeners or hooks. They allow 0, where
    /// ModifyAttackPower stops at 1, and setting the hit points to 0 starts no death.
    /// </summary>
    public float AttackPower { get => attackPower; set => attackPower = MathF.Max(0, value); }
    public float AttackMultiplier { get => attackMultiplier; set => attackMultiplier = MathF.Max(0, value); }
    public float TempAttackMultiplier { get => tempAttackMultiplier; set => tempAttackMultiplier = MathF.Max(0, value); }
    public float HealthPoints { get => healthPoints; set => healthPoints = MathF.Max(0, value); }
    public float MaxHealthPoints { get => maxHealthPoints; set => maxHealthPoints = MathF.Max(0, value); }
    public float Defense { get => defense; set => defense = MathF.Max(0, value); }
    public int ArmorBreak { get => armorBreak; set => armorBreak = Math.Max(0, value); }
    public float Accurate { get => accurate; set => accurate = value; }
    public ColorType LastColorType { get => lastColorType; set => lastColorType = value; }
    public bool IsCharging { get => isCharging; set => isCharging = value; }
    public int ActionPointValue { get => actionPoint; set => actionPoint = value; }
    public int MaxActionPoint { get => maxActionPoint; set => maxActionPoint = value; }

    /// <summary>What the run keeps: the locked value is only for as long as the lock, which may be gone after a restart.</summary>
    public int LastingActionPoint => IsEnergyLocked ? TutorialManager.OpeningCombatInitialActionPoint : actionPoint;

    private static bool IsEnergyLocked => TutorialManager.Holds(TutorialLockKey.Energy);

    public static bool IsSceneOpen(string sceneName) => App.Current.Scenes.Loaded.Any(scene => scene.Name == sceneName);

    public void ModifyAttackPower(float value)
    {
        float before = attackPower;
        // The lower bound can swallow part of a loss: from 3, a change of -5 leaves 1 and is
        // reported as -2.
        float after = attackPower = MathF.Max(LeastAttackPower, before + value);
        // The hook runs before the listeners hear of the change and may alter the attack power
        // again. The local copy keeps the reported difference that of this call alone.
        Guard.Run(OnAttackChangeAction, after);
        Listeners.AttackPower?.Invoke(attackPower, after - before);
    }

    /// <summary>A change and its negation cancel out.</summary>
    public void ModifyAttackMultiplier(float value)
    {
        // A gain multiplies and a loss divides: 0.5 turns 2 into 3, and -0.5 turns 3 back into 2.
        // A loss of -1 halves the value, so no loss brings it to zero. Once the upper bound has
        // cut a gain, the negation no longer leads back to the old value.
        attackMultiplier = value >= 0 ? MathF.Min(MostAttackMultiplier, attackMultiplier * (1 + value)) : attackMultiplier / (1 - value);
        Listeners.Multiplier?.Invoke(attackMultiplier, value);
    }

    /// <summary>
    /// Adds to the multiplier instead of scaling it: from 1, a change of -2 stops at 0.1 and is
    /// reported as -0.9.
    /// </summary>
    public void ModifyAttackMultiplierDirectly(float value)
    {
        float before = attackMultiplier;
        attackMultiplier = MathF.Max(LeastAttackMultiplier, before + value);
        Listeners.Multiplier?.Invoke(attackMultiplier, attackMultiplier - before);
    }

    public void ModifyTempAttackMultiplier(float value)
    {
        // Changes compound, so 0.5 twice turns 1 into 2.25. A loss multiplies as well, so 0.5
        // followed by -0.5 leaves 0.75, not 1.
        tempAttackMultiplier *= 1 + value;
        Listeners.TempMultiplier?.Invoke(tempAttackMultiplier, value);
    }

    /// <summary>
    /// Called when an attack is cleaned up, so that its bonus does not reach the next one. From
    /// 2.25 it reports a change of -1.25.
    /// </summary>
    public void ResetTempAttackMultiplier()
    {
        float before = tempAttackMultiplier;
        tempAttackMultiplier = 1;
        Listeners.TempMultiplier?.Invoke(1, 1 - before);
    }

    public void SetTempAttackMultiplier(float value) => tempAttackMultiplier = value;

    public void ModifyDefense(float value)
    {
        defense += value;
        Listeners.Defense?.Invoke(defense, value);
    }

    public void ModifyArmorBreak(int value) => armorBreak += value;

    public void ModifyLastColorType(ColorType color) => lastColorType = color;

    public void ModifyIsCharging(bool value) => isCharging = value;

    public void SetAccurate(float value) => accurate = value;

    /// <summary>Each point that is missing costs a hit point.</summary>
    public async Task ModifyActionPoint(int value)
    {
        // While the lock holds, the energy is put back to the locked value and no health is paid,
        // yet the listeners still receive the change asked for.
        if (IsEnergyLocked)
        {
            actionPoint = TutorialLockedActionPoint;
            Listeners.ActionPoint?.Invoke(actionPoint, maxActionPoint, value);
            Log.Info($"[PlayerStatusController] 教程阶段锁定行动点: {actionPoint}");
            return;
        }

        (actionPoint, int missing) = EnergyChange.Of(actionPoint, value, maxActionPoint);
        if (missing > 0)
        {
            Log.Info($"[PlayerStatusController] 行动点不足！缺少 {missing} 点，扣除 {missing} 点生命值");
            // The new energy is already stored, so health hooks that read it see the value after
            // the change. Awaiting the payment puts the energy report after the health report, and
            // after a death sequence if the payment starts one.
            await PayWithHealthAsync(missing);
        }
        Listeners.ActionPoint?.Invoke(actionPoint, maxActionPoint, value);
        Log.Info($"[PlayerStatusController] 行动点变化: {value}，当前: {actionPoint}");
    }

    public void SetActionPoint(int value)
    {
        // The lock wins over the value given. The listeners get a change of 0, since this sets an
        // amount and is no gain or cost.
        actionPoint = IsEnergyLocked ? TutorialLockedActionPoint : Math.Clamp(value, 0, maxActionPoint);
        Listeners.ActionPoint?.Invoke(actionPoint, maxActionPoint, 0);
    }

    /// <summary>
    /// Looks at energy alone; ModifyActionPoint itself accepts a higher cost and takes the rest
    /// from the hit points.
    /// </summary>
    public bool HasEnoughActionPoint(int cost) => actionPoint >= cost;

    /// <summary>
    /// Null leaves everything as it was. The current values do not move until RestoreToBasicValues
    /// copies these over.
    /// </summary>
    public void SetBasicValues(PlayerStatusModel? data)
    {
        if (data is null)
            return;
        attackPowerBasic = data.attackPower;
        attackMultiplierBasic = data.attackMultiplier;
        maxHealthPointsBasic = data.maxHealthPoints;
        defenseBasic = data.defense;
        MaxHealthGainRemainder = 0;
    }

    /// <summary>
    /// Fills the hit points to the basic maximum and raises no event. Energy, accuracy, armour
    /// break and the temporary multiplier keep their values.
    /// </summary>
    public void RestoreToBasicValues()
    {
        attackPower = attackPowerBasic;
        attackMultiplier = attackMultiplierBasic;
        healthPoints = maxHealthPoints = maxHealthPointsBasic;
        defense = defenseBasic;
        MaxHealthGainRemainder = 0;
    }

    /// <summary>
    /// Applies the effects in their order; a status without a case here is passed over.
    /// </summary>
    public async Task ApplyEffectValues(IEnumerable<Property> effects)
    {
        foreach ((CharacterStatus name, float value) in effects)
        {
            switch (name)
            {
                case CharacterStatus.AttackPower:
                    ModifyAttackPower(value);
                    break;
                case CharacterStatus.AttackMultiplier:
                    ModifyAttackMultiplier(value);
                    break;
                case CharacterStatus.MaxHealthPoints:
                    // Moves the maximum and the hit points together, and its hooks and death check
                    // end before the next effect. With a base and maximum of 100 and 95 hit
                    // points, -0.1 lowers the maximum to 90, which cuts off 5, and then takes 5
                    // more, leaving 85 unless a callback rewrites the loss.
                    await ModifyMaxAndCurrentHealthPoints(value);
                    break;
                case CharacterStatus.Defense:
                    ModifyDefense(value);
                    break;
            }
        }
    }

    /// <summary>Takes over the numbers of the saved run.</summary>
    public void Restore()
    {
        GameSaveData save = GamePlayInfo.Current.GameSaveData;
        // The fields are written directly, so no hook runs and no listener is told; views have to
        // read the restored values themselves.
        attackPower = save.AttackPower;
        attackMultiplier = save.AttackMultiplier;
        healthPoints = save.HealthPoints;
        maxHealthPoints = save.MaxHealthPoints;
        MaxHealthGainRemainder = save.MaxHealthGainRemainder;
        defense = save.Defense;
        armorBreak = save.ArmorBreak;
        lastColorType = save.LastColorType;
        isCharging = save.IsCharging;
        accurate = save.Accurate;
        actionPoint = save.ActionPoint;
    }
}
