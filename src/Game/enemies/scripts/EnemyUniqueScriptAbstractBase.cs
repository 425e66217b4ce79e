namespace Game;

/// <summary>What a unit's controller asks of the script that decides its turns.</summary>
public abstract partial class EnemyUniqueScriptAbstractBase : Component
{
    [NotCopied] public NormalEnemyController controller = null!;

    /// <summary>Answers the named actions of items.</summary>
    [NotCopied] public Func<string, object[], Task>? SpecialAction;

    public abstract Task SelectSkill();

    public abstract void UpdateSkillCooldowns();

    /// <summary>The armour has broken: the turn's attack is lost.</summary>
    public abstract Task HandleInterruption();

    public abstract Task SetController(NormalEnemyController inputController);

    /// <summary>The set-up: a script adds its skills and then awaits the base.</summary>
    public abstract Task AssignUniqueMecanism();

    public abstract Task RegularPrepareAction();

    public abstract Task RegularAttackAction();

    /// <summary>The damage that a hit deals while the armour is broken.</summary>
    public abstract Task<float> RegularBreakArmorAction(float damage);

    public abstract Task RegularDeathAction();

    /// <summary>After each hit, with the damage that landed.</summary>
    public abstract Task RegularOnAttackAction(float damage);

    /// <summary>The rules of this enemy, as the info panel tells them to who has the lens.</summary>
    public virtual List<EnemyDescription> GetConditionalDescriptions() => [];
}
