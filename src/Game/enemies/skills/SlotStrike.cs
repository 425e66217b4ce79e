namespace Game;

/// <summary>Strikes several random slots, or all of them, with a word before aiming and before striking where the enemy has one.</summary>
public sealed class SlotStrike(string name, string content, int slots) : EnemyUniqueScriptAbstractBase.EnemySkill(name, content)
{
    public const int EverySlot = int.MaxValue;

    /// <summary>Of its blows on the slots; the usual one when absent.</summary>
    public string? Picture { get; init; }

    public Func<Task>? BeforeAiming { get; init; }

    public Func<Task>? AfterAiming { get; init; }

    public Func<Task>? BeforeStriking { get; init; }

    public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
    {
        await Play(BeforeAiming);
        enemy.Aim(slots == EverySlot ? SlotPlacement.All() : SlotPlacement.Distinct(slots), Picture);
        await Play(AfterAiming);
    }

    public override async Task OnExecute(EnemyUniqueScriptBase enemy)
    {
        await Play(BeforeStriking);
        await base.OnExecute(enemy);
    }

    private static Task Play(Func<Task>? step) => step?.Invoke() ?? Task.CompletedTask;
}
