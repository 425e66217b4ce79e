using static Game.EnemyWords;

namespace Game;

/// <summary>夹中猞猁: harmless in its trap until a hit sets it free; then it strikes two slots each turn.</summary>
public sealed class Enemy810061 : EnemyUniqueScriptBase
{
    public SpriteRenderer? SpriteRenderer;
    public Sprite? TargetSprite;
    public ParticleEffect? formTransformVFX;
    public ParticleEffect? TriggerEmpower;

    private DormantStrike ReleaseAttack => field ??=
        new DormantStrike("猎物突袭", asleep: "当前未释放，本回合不会攻击槽位", awake: $"同时攻击{Em("2个槽位")}", slots: 2) { Effect = TriggerEmpower };

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(ReleaseAttack);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.ToChange, GetCurrentStateDescription());
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularOnAttackAction(float damage)
    {
        if (!ReleaseAttack.IsAwake && IsAlive)
            await HadAttacked();
        await base.RegularOnAttackAction(damage);
    }

    private async Task HadAttacked()
    {
        ReleaseAttack.IsAwake = true;
        controller.AddEnemyStatusShowInfo(EnemyStatusType.ToChange, GetCurrentStateDescription());
        await WearDuring(Announce("释放猎物", formTransformVFX), SpriteRenderer, TargetSprite);
        // It has not aimed in this turn, so the intent must not promise a blow.
        controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
    }

    private EnemyDescription GetCurrentStateDescription() => ReleaseAttack.IsAwake
        ? Entry(DescriptionIconType.ToChange, "猎物释放", $"当前已释放，可以{Em("同时攻击2个槽位")}")
        : Entry(DescriptionIconType.ToChange, "夹子状态", $"当前处于{Em("夹子状态")}，无法攻击玩家");
}
