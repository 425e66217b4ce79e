namespace Game;

/// <summary>Heals a share of the unit's maximum at the start of each turn, beside its attack.</summary>
public sealed class SelfHeal : EnemyUniqueScriptAbstractBase.EnemySkill
{
    private readonly float share;
    private readonly Func<Task> show;

    public SelfHeal(string name, float share, Func<Task> show) : base(name)
    {
        this.share = share;
        this.show = show;
        isNoAttackSkill = true;
    }

    /// <summary>Its rule, for the info panel.</summary>
    public EnemyDescription Rule =>
        EnemyWords.Entry(DescriptionIconType.Heal, SkillName, $"每回合恢复{EnemyWords.Em($"{share * 100:0}%")}最大生命值");

    public override Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy)
    {
        int healed = enemy.Heal(enemy.Stats.maxHealthPoint * share);
        Log.Info($"[{enemy.GetType().Name}] {SkillName}：恢复 {healed} 点生命值");
        return show();
    }
}
