namespace Game;

/// <summary>The moves that scripts and skills are put together from.</summary>
public partial class EnemyUniqueScriptBase
{
    private const float BannerSeconds = 3;
    private const float BannerWait = 1.5f;
    private const float DeadlyDamage = 9999;

    public bool IsAlive => Stats.healthPoint > 0;

    /// <summary>Alive, with less than half of its hit points.</summary>
    public bool IsBadlyHurt => IsAlive && Stats.healthPoint < Stats.maxHealthPoint * 0.5f;

    /// <summary>The unit's attack times a factor, rounded up.</summary>
    public int AttackValue(float rate = 1) => (int)MathF.Ceiling(Stats.attackPower * rate);

    /// <summary>Puts a blow on each of the slots and foretells it.</summary>
    public void Aim(IEnumerable<int> slots, string? icon = null, float rate = 1)
    {
        SlotPlacement.SetDamage(slots, AttackValue(rate), icon);
        Foretell();
    }

    /// <summary>Ends a preparation: intent, conditions and banner show what is coming.</summary>
    public void Foretell()
    {
        controller.SyncCurrentEnemyShowInfo();
        controller.PlayPreDialog();
    }

    /// <summary>Deals what the slots let through; true when that hurt the player, who may be dead then.</summary>
    public Task<bool> Strike() => Task.FromResult(false);

    /// <summary>Deals damage to the player; past all marks, unless the slots have just been counted.</summary>

    /// <summary>Heals by an amount that is rounded to the nearest whole number, halves up, and returns that.</summary>
    public int Heal(float amount)
    {
        int whole = (int)MathF.Floor(amount + 0.5f);
        Stats.ModifyHealthPoints(whole);
        return whole;
    }

    /// <summary>Dies by its own hand, and pays like any other kill.</summary>
    public Task Perish() => controller.onDamage(DeadlyDamage);

    /// <summary>A banner that names what it is doing. Like the next two, it is awaited for the shorter of the two times.</summary>

    /// <summary>A banner that states what has happened.</summary>

    /// <summary>A speech bubble.</summary>

    /// <summary>A banner and an effect together; over when both are.</summary>

    /// <summary>A speech bubble and an effect together; over when both are.</summary>

    /// <summary>Changes into another form.</summary>
    protected static void Wear(SpriteRenderer? body, Sprite? form)
    {
        if (body != null && form is not null)
            body.Sprite = form;
    }
}
