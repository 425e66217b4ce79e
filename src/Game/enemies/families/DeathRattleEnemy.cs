using static Game.EnemyWords;

namespace Game;

/// <summary>An enemy that does something as it dies, and says so beforehand: as a condition, and in its card.</summary>
/// <param name="promise">The short form, for the condition.</param>
/// <param name="rule">The long form, for the card.</param>
public abstract class DeathRattleEnemy(string title, string promise, string rule) : EnemyUniqueScriptBase
{
    protected static readonly string AfterDeath = $"怪物{Em("死亡")}后，";

    protected string Title => title;

    protected virtual string Rule => rule;

    protected virtual bool IsBoon => true;

    public override async Task AssignUniqueMecanism()
    {
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(IsBoon ? EnemyStatusType.DeathIncrease : EnemyStatusType.DeathDecrease, $"{title} - {promise}");
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(IsBoon ? DescriptionIconType.DeathIncrease : DescriptionIconType.DeathDecrease, title, Rule)];

    protected abstract override Task DeathRattle();

    protected static Task HealPlayer(Func<PlayerStatusController, float> amount) =>
        LivingPlayer is { } player ? player.ModifyHealthPoints(amount(player)) : Task.CompletedTask;

    protected static void RaisePlayerAttack(float amount)
    {
        if (LivingPlayer is { } player)
            player.ModifyAttackPower(amount);
    }
}
