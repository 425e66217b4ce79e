namespace Game;

/// <summary>热果酒: more attack for a time.</summary>
public sealed class HealthPotion : BasicConsumableBuffScript
{
    private const int WineBuffOid = 400002;

    public HealthPotion() => buffPrefabOid = WineBuffOid;
}
