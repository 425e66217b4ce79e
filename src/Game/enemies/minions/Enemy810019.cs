/*
 * Keeps one DormantStrike in the pool and wakes it at the first hit that leaves the guard badly
 * hurt. Until then the sleeping loop plays and a hint explains how the sleep ends.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>蜡封卫士: sleeps until a hit leaves it below half health, then strikes one slot each turn.</summary>
public sealed class Enemy810019 : EnemyUniqueScriptBase
{
    public ParticleEffect? sleepLoopVFX;
    public ParticleEffect? awakenVFX;
    public SpriteRenderer? meltRenderer;
    public Sprite? meltSprite;

    /// <summary>
    /// The pool holds this same object, so setting IsAwake on it changes the skill that is used.
    /// </summary>
    private readonly DormantStrike meltAttack = new("沉睡卫士", asleep: "正在沉睡", awake: $"攻击{Em("1个")}随机区域", slots: 1);

    public override Task AssignUniqueMecanism()
    {
        VFXHelper.Play(sleepLoopVFX);
        skillPool.Add(meltAttack);
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularOnAttackAction(float damage)
    {
        if (!meltAttack.IsAwake && IsBadlyHurt)
            await Awaken();
        await base.RegularOnAttackAction(damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() => meltAttack.IsAwake || IsBelowHalf
        ? []
        : [Entry(DescriptionIconType.ToChange, "休眠状态", $"生命值大于{Em("50%")}时处于休眠状态。会在生命值低于{Em("50%")}时醒来。")];

    private async Task Awaken()
    {
        // Set before the await, so a hit during the announcement cannot wake it twice.
        meltAttack.IsAwake = true;
        VFXHelper.Stop(sleepLoopVFX);
        // The announcement is already running when its task is handed over, so the change of
        // sprite goes along with it.
        await WearDuring(Announce("融化", awakenVFX), meltRenderer, meltSprite);
    }
}
