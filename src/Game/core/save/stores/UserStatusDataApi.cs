namespace Persistence.TableRepo;

public sealed class UserStatusData : ISaveObject
{
    public long version;
    public long currentExp;
    public int level;
    public float moveSpeed;
    public float attackPower;
    public float attackMultiplier;
    public float attackSpeed;
    public float maxHealthPoints;
    public float defense;
}

/// <summary>The warrior's base values.</summary>
public abstract class UserStatusDataApi : SaveStore<UserStatusData>
{
    private static readonly GameLocal<UserStatusData?> used = new(() => null);

    private static UserStatusData? InUse => used.Value ?? (SaveController.IsSaveLoaded ? Data : null);

    /// <summary>A warrior without a level has the starting values; they are never written into the save.</summary>
    public static UserStatusData TryGet()
    {
        if (InUse is { level: >= 1 } levelled)
            return levelled;
        SaveDelay();
        return used.Value = new UserStatusData { moveSpeed = 25, attackPower = 6, attackMultiplier = 1, maxHealthPoints = 15 };
    }

    /// <summary>Uses another record in place of the saved one, for as long as the game runs.</summary>
    public static void Update(UserStatusData status) => used.Value = status;

    public static void Update(
        float moveSpeed, float attackPower, float attackMultiplier, float attackSpeed, float maxHealthPoints, float defense)
    {
        UserStatusData status = InUse ?? TryGet();
        status.moveSpeed = moveSpeed;
        status.attackPower = attackPower;
        status.attackMultiplier = attackMultiplier;
        status.attackSpeed = attackSpeed;
        status.maxHealthPoints = maxHealthPoints;
        status.defense = defense;
    }
}
