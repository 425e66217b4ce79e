namespace BuffSystem;

/// <summary>Something that lies on the player, for a time or for good, and may raise their values while it is enabled.</summary>
public abstract class BuffBase : BaseSO
{
    public bool isPermanent;

    /// <summary>Seconds between two ticks; 0 for none.</summary>
    public float tickInterval;

    /// <summary>Seconds that a buff lasts unless it is permanent.</summary>
    public float duration;
    public int priority;
    public bool isStackable;
    public AudioClip? applySound;
    public AudioClip? removeSound;
    public int maxStacks;
    public Property[]? BuffProperties;

    /// <summary>The bonuses in force.</summary>
    public Dictionary<CharacterStatus, float> BuffDictionary = [];
    public int CurrentStacks;

    /// <summary>Seconds since the last tick.</summary>
    public float Timer;
    public float restDuration;
    public bool effectEnabled;

    protected BuffManager? buffManager;

    private int currentStacks = 1;
    private float debuffDmg;

    /// <summary>Asked every frame after the buff was added, until it says true.</summary>
    public abstract bool OnBuffStart();

    public abstract void OnBuffPause();

    public abstract void OnBuffResume();

    public abstract Task OnBuffEnable();

    public abstract Task OnBuffDisable();

    public abstract void OnBuffDestroy();

    /// <summary>False makes the buff wait for <see cref="BuffManager.ReActiveBuff"/>.</summary>
    public virtual bool OnBuffGain() => true;

    public virtual Task OnApplyEffect() => Task.CompletedTask;

    public virtual void OnBuffTick()
    {
    }

    /// <summary>Runs in place of <see cref="OnBuffDisable"/> when the buff is removed before it was ever enabled.</summary>
    public virtual Task OnBuffWithdrawn() => Task.CompletedTask;

    public void SetBuffManager(BuffManager manager) => buffManager = manager;

    public int getCurrentStacks() => currentStacks;

    public void setCurrentStacks(int stacks) => currentStacks = stacks;

    public void RaiseCurrentStack() => currentStacks++;

    public float getDebuffDmg() => debuffDmg;

    public void setDebuffDmg(float damage) => debuffDmg = damage;

    public void updateStatusEffect(Property[]? properties)
    {
        BuffProperties = properties;
        matchProperityToReadyDictionary();
    }

    public void matchProperityToReadyDictionary() =>
        BuffDictionary = (BuffProperties ?? []).DistinctBy(bonus => bonus.name).ToDictionary(bonus => bonus.name, bonus => bonus.value);

    public void OnBuffBasicPropertiesEnable() => ApplyBonuses(1);

    public void OnBuffBasicPropertiesDisable() => ApplyBonuses(-1);

    private void ApplyBonuses(int sign)
    {
        // A player who has died has nothing to give back.
        if (PlayerStatusController.InstanceOrNull is not { } player)
            return;
        foreach ((CharacterStatus stat, float bonus) in BuffDictionary)
            ModifyAction(player, stat)?.Invoke(sign * bonus);
    }

    private static Action<float>? ModifyAction(PlayerStatusController player, CharacterStatus stat) => stat switch
    {
        CharacterStatus.AttackPower => player.ModifyAttackPower,
        CharacterStatus.AttackMultiplier => player.ModifyAttackMultiplier,
        CharacterStatus.MaxHealthPoints => player.ModifyMaxHealthPoints,
        CharacterStatus.Defense => player.ModifyDefense,
        _ => null,
    };
}
