namespace Game;

/// <summary>Damage goes through the children first; what they cannot take reaches the unit.</summary>
public sealed partial class NormalEnemyController
{
    /// <summary>Deals damage at once. Without a tier it is shown as a light hit.</summary>
    public async Task onDamage(float damage, DamageImpactTier tier = DamageImpactTier.Tier1)
    {
        if (damage < 0)
            return;
        float whole = ToHundredths(damage);
        bool wasShielded = ChildEnemys.Count > 0;
        float left = whole;
        while (left > 0 && GetTargetChild() is { } child)
        {
            float blow = left;
            float before = child.healthPoints;
            left = child.TakeDamage(blow, tier);
            Log.Info($"[onDamage] 对子单位造成伤害: {blow}, 子单位血量: {before} -> {child.healthPoints}, "
                + $"溢出: {left}, 剩余子单位数: {ChildEnemys.Count}");
        }
        await (wasShielded && left <= 0 ? ReactToAbsorbedHit(whole) : ApplyParentDamage(left, whole - left, tier));
    }

    public Task RunPlayerChainedDamage(float damage, Func<int, Vector3, Task>? flyToHop) =>
        RunPlayerChainedDamage(damage, DamageImpactTier.Tier1, flyToHop);

    /// <summary>The player's blow flies from target to target; <paramref name="flyToHop"/> shows each flight by number and goal.</summary>
    public async Task RunPlayerChainedDamage(float damage, DamageImpactTier tier, Func<int, Vector3, Task>? flyToHop)
    {
        flyToHop ??= (_, _) => Task.CompletedTask;
        float whole = ToHundredths(damage);
        float left = whole;
        int hop = 0;
        // Those who stood when the blow began come first; whoever was summoned since still shields the unit.
        var planned = new Queue<SubChildEnemy>(ChildEnemys.OrderBy(child => child != GetTargetChild()));
        while (left > 0 && NextStanding(planned) is { } child)
        {
            await flyToHop(hop++, child.GetIconWorldCenter());
            float absorbed = MathF.Min(left, child.healthPoints);
            if (ChildEnemys.Contains(child))
                left -= absorbed - child.TakeDamage(absorbed, tier);
            await Pace.After(ChainBlinkGateMs);
        }
        if (left <= 0)
        {
            await ReactToAbsorbedHit(whole);
            return;
        }
        await flyToHop(hop, GetParentIconCenter());
        await ApplyParentDamage(left, whole - left, tier);
        await Pace.After(ChainBlinkGateMs);
    }

    public Vector3 GetParentIconCenter() => EnemyEffect is { } view && view.spriteRenderer != null
        ? new Vector3(view.spriteRenderer.Bounds.Center, Object.Position.Z)
        : Object.Position;

    /// <summary>Whether it is beaten. One that has no hit points left, however it lost them, is dying from here on.</summary>
    public bool SettleDeath()
    {
        if (BasicData.healthPoint <= 0)
        {
            BasicData.ConfirmDeath();
            currentStatus = EnemyStatus.Dying;
            CatalogService.Unlock(BasicData.oid);
        }
        return currentStatus == EnemyStatus.Dying;
    }

    // In a float, a hundred times a late blow would lose its last digits.
    private static float ToHundredths(float damage) => (float)(Math.Round(damage * 100.0) / 100);

    private SubChildEnemy? NextStanding(Queue<SubChildEnemy> planned)
    {
        while (planned.TryDequeue(out SubChildEnemy? child))
        {
            if (ChildEnemys.Contains(child))
                return child;
        }
        return GetTargetChild();
    }

    private void ReportChildDamage(float absorbed)
    {
        if (absorbed > 0)
            anyEnemyDamaged.Value?.Invoke(this, absorbed);
    }

    private Task ReactToAbsorbedHit(float absorbed)
    {
        ReportChildDamage(absorbed);
        // A broken armour interrupts the unit even when nothing of the blow reaches it.
        return currentStatus == EnemyStatus.BreakArmor ? OnAttackAction(0) : Task.CompletedTask;
    }

    private async Task ApplyParentDamage(float damage, float absorbedByChildren, DamageImpactTier tier)
    {
        damage = MathF.Ceiling(currentStatus switch
        {
            EnemyStatus.Defence => damage / 2,
            EnemyStatus.BreakArmor => await BreakArmorAction(damage),
            _ => damage,
        });
        LoseHealth(damage, tier);
        await OnAttackAction(damage);
        // Not before the whole blow has landed: whoever falls of it answers nothing.
        ReportChildDamage(absorbedByChildren);
        anyEnemyDamaged.Value?.Invoke(this, damage);
        SettleDeath();
    }

    private void LoseHealth(float damage, DamageImpactTier tier)
    {
        float before = BasicData.healthPoint;
        pendingPlayerDamageImpactTier = tier;
        try
        {
            BasicData.ModifyHealthPoints(-damage);
        }
        finally
        {
            pendingPlayerDamageImpactTier = null;
        }
        hasHitPresentationSinceLastEnemyAction |= BasicData.healthPoint < before;
    }
}
