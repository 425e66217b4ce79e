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
        ShowState("夹子状态", $"当前处于{Em("夹子状态")}，无法攻击玩家");
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularOnAttackAction(float damage)
    {
        if (!ReleaseAttack.IsAwake && IsAlive)
            await Release();
        await base.RegularOnAttackAction(damage);
    }

    private async Task Release()
    {
        ReleaseAttack.IsAwake = true;
        ShowState("猎物释放", $"当前已释放，可以{Em("同时攻击2个槽位")}");
        await Announce("释放猎物", formTransformVFX);
        Wear(SpriteRenderer, TargetSprite);
        controller.SyncCurrentEnemyShowInfo();
    }

    private void ShowState(string title, string content) =>
        controller.AddEnemyStatusShowInfo(EnemyStatusType.ToChange, Entry(DescriptionIconType.ToChange, title, content));
}
