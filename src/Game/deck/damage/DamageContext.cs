namespace Game;

/// <summary>The damage of one attack of the player while it builds up.</summary>
public sealed class DamageContext
{
    public readonly List<MistNumber> processedMarks = [];
    public readonly Dictionary<ColorType, int> colorCounts = [];
    public readonly Dictionary<NumberType, int> effectCounts = [];

    /// <summary>What the weapon adds to the player's attack power.</summary>
    public float currentDamage;

    /// <summary>Something has been added, so that there is something to multiply.</summary>
    public bool hasBaseDamage;

    public void AddDamage(float damage)
    {
        currentDamage += damage;
        hasBaseDamage = true;
    }

    public void ApplyMultiplierToDamage(float multiplier) => currentDamage *= multiplier;

    public void RecordProcessedMark(MistNumber mark)
    {
        processedMarks.Add(mark);
        colorCounts[mark.colorType] = colorCounts.GetValueOrDefault(mark.colorType) + 1;
        foreach (NumberType type in mark.numberType)
            effectCounts[type] = effectCounts.GetValueOrDefault(type) + 1;
    }

    /// <summary>With the player's attack power and multipliers as they are now; the fraction is kept.</summary>
    public float GetFinalDamage() => PlayerStatusController.InstanceOrNull is { } player
        ? player.tempAttackMultiplier * (player.attackMultiplier * (player.attackPower + currentDamage))
        : currentDamage;

    public float GetWeaponDamage() => currentDamage;

    public List<MistNumber> GetProcessedMarks() => processedMarks;
}
