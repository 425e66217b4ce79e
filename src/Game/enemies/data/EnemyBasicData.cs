namespace Game;

/// <summary>The numbers of an enemy. Hit points are whole numbers kept in floats.</summary>
public class EnemyBasicData : Component
{
    public int oid;
    public string enemyName = "";
    public EnemyCategory category;
    public EnemyLocation location;

    /// <summary>Below 0 after a blow that was more than enough.</summary>
    public float healthPoint = 30;
    public float maxHealthPoint = 30;
    public float healthPointRate;
    public float attackPowerRate;
    public float attackPower;

    /// <summary>Attack gained each turn once the chains are off.</summary>
    public float chainReleaseAttackIncrement;
    public float armor;
    public int currentArmor;
    public ColorType enemyColor;
    public List<Item> dropItems = [];

    /// <summary>The drops as the kill settled them.</summary>
    public List<Item> resolvedKillDropItems = [];
    public int dropCrystalCount;
    public int dropGoldCount;
    public EnforcementLevel initialEnforcementLevel;
    public bool isDead;

    /// <summary>Asked when the hit points run out: true holds the kill back.</summary>
    public Func<bool>? WillReviveOnDeath;

    private ColorType? dropColor;
    private float generatedBaseMaxHealth;
    private float generatedEnforcementMultiplier = 1;

    public event Action<ColorType>? OnEnemyColorChanged;

    public event Action<float>? OnCurrentArmorChanged;

    /// <summary>Maximum, hit points after the change, and the change.</summary>
    public event Action<float, float, float>? OnHealthPointChanged;

    /// <summary>Set this way, they are made whole and not negative, and nobody lives or dies by it.</summary>
    public float HealthPoint
    {
        get => healthPoint;
        set => healthPoint = NormalizeCombatHealth(value);
    }

    public float MaxHealthPoint
    {
        get => maxHealthPoint;
        set => maxHealthPoint = NormalizeCombatHealth(value);
    }

    /// <summary>Its kill has been handed to the run; nothing gives it hit points again.</summary>
    public bool IsKilled { get; protected set; }

    /// <summary>The baseline health of the room that the run is in.</summary>
    public static int GetCurrentBaselineHealth() => RoomStrength.Current.Health;

    public static float NormalizeGeneratedBaseHealth(float value) => Scaled(value, 1);

    public static float CalculateGeneratedMaxHealth(float baseHealth, float enforcementMultiplier, float magicScentMultiplier) =>
        Scaled(baseHealth, MathF.Max(0, magicScentMultiplier) * MathF.Max(0, enforcementMultiplier));

    public static float NormalizeCombatHealth(float value) => value <= 0 ? 0 : MathF.Ceiling(value);

    /// <summary>Rounds away from 0, but forgives the dust that float products leave on a whole number.</summary>
    public static float NormalizeHealthDelta(float value)
    {
        float nearest = MathF.Round(value);
        return MathF.Abs(value - nearest) <= 0.001f ? nearest : MathF.CopySign(MathF.Ceiling(MathF.Abs(value)), value);
    }

    /// <summary>Derives hit points and attack from the rates and the room that the run is in.</summary>
    public void InitializeEnemy(EnforcementLevel enforcement) => InitializeEnemy(enforcement, RoomStrength.Current);

    public void InitializeEnemy(EnforcementLevel enforcement, RoomStrength room)
    {
        dropColor ??= enemyColor;
        initialEnforcementLevel = enforcement;
        generatedEnforcementMultiplier = EnforcementConfig.GetMultiplier(enforcement);
        generatedBaseMaxHealth = NormalizeGeneratedBaseHealth(healthPointRate / 100 * room.Health);
        Refill(Scaled(generatedBaseMaxHealth, generatedEnforcementMultiplier));
        attackPower = attackPowerRate * room.Attack / 100 + 1;
        chainReleaseAttackIncrement = MathF.Ceiling(room.Attack / 2f);
    }

    /// <summary>Derives the maximum anew with one more factor, and heals up to it.</summary>
    public void ApplyGeneratedMaxHealthMultiplier(float multiplier)
    {
        float health = generatedBaseMaxHealth > 0 ? generatedBaseMaxHealth : maxHealthPoint;
        Refill(CalculateGeneratedMaxHealth(health, generatedEnforcementMultiplier, multiplier));
    }

    /// <summary>The one way in which damage and healing change the hit points.</summary>
    public void ModifyHealthPoints(float value)
    {
        if (IsKilled && value > 0)
            return;
        healthPoint = NormalizeCombatHealth(healthPoint);
        maxHealthPoint = NormalizeCombatHealth(maxHealthPoint);
        float delta = MathF.Min(NormalizeHealthDelta(value), maxHealthPoint - healthPoint);
        healthPoint += delta;
        OnHealthPointChanged?.Invoke(maxHealthPoint, healthPoint, delta);
        if (healthPoint > 0)
        {
            isDead = false;
        }
        else if (!isDead)
        {
            isDead = true;
            OnDeath();
        }
    }

    /// <summary>Tells nobody and kills nobody.</summary>
    public void SetHealthPoint(float value)
    {
        if (IsKilled)
            return;
        HealthPoint = value;
        if (healthPoint > 0)
            isDead = false;
    }

    public void SetMaxHealthPoint(float value) => MaxHealthPoint = value;

    public void SetArmor(float layers)
    {
        armor = layers;
        SetCurrentArmor((int)layers);
    }

    public void SetCurrentArmor(int layers)
    {
        currentArmor = layers;
        OnCurrentArmorChanged?.Invoke(layers);
    }

    public void ModifyCurrentArmor(int change) => SetCurrentArmor(Math.Max(0, currentArmor + change));

    public void SetEnemyColor(ColorType color)
    {
        enemyColor = color;
        OnEnemyColorChanged?.Invoke(color);
    }

    /// <summary>The colour that it entered the fight with, whatever it has turned into since.</summary>
    public ColorType GetDropColor() => dropColor ?? enemyColor;

    protected virtual void OnDeath() { }

    private static float Scaled(float health, float factor) => health <= 0 ? 0 : MathF.Max(1, MathF.Truncate(health * factor));

    private void Refill(float health)
    {
        SetMaxHealthPoint(health);
        SetHealthPoint(health);
    }
}
