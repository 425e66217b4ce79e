/*
 * Switches the enemy between two forms and makes hits cost more in one of them.
 * RegularPrepareAction flips HumanMode once a turn, before the usual preparation, and
 * RegularOnAttackAction reads it on each hit. HumanMode starts true, so the first preparation
 * already turns the enemy to straw.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>替身草人: straw in one turn, flesh in the next. In the flesh every hit counts twice.</summary>
public sealed class Enemy810035 : EnemyUniqueScriptBase
{
    private const int PauseBeforeChangeMs = 800;

    public SpriteRenderer? iconRenderer;
    public Sprite? OrigionalSprite;
    public Sprite? changeIcon;
    public ParticleEffect? formSwitchVFX;
    public ParticleEffect? fakeBodyLoopVFX;

    /// <summary>The enemy shows its true body.</summary>
    public bool HumanMode { get; private set; } = true;

    public override Task AssignUniqueMecanism()
    {
        UpdateBodyStateStatus();
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularPrepareAction()
    {
        await Pace.After(PauseBeforeChangeMs);
        await ChangeState();
        await base.RegularPrepareAction();
    }

    public override Task RegularOnAttackAction(float damage)
    {
        // Takes the damage off once more beside the hit itself: a hit of 30 costs 30 extra here,
        // 60 in all.
        if (HumanMode)
            Stats.ModifyHealthPoints(-damage);
        return base.RegularOnAttackAction(damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.ToChange, "真假身切换",
            $"每回合在{Em("真身")}与{Em("假身")}间切换。真身时玩家造成{Em("双倍伤害")}；假身时玩家攻击回到{Em("普通伤害")}"),
    ];

    private async Task ChangeState()
    {
        await WearDuring(Announce("变化", formSwitchVFX, seconds: 1), iconRenderer, HumanMode ? OrigionalSprite : changeIcon);
        // Flips only when the announcement is over, so a hit during it is still judged by the old
        // form. The loop effect and the status below read the new value and must come after.
        HumanMode = !HumanMode;
        if (HumanMode)
            VFXHelper.Stop(fakeBodyLoopVFX);
        else
            VFXHelper.Play(fakeBodyLoopVFX);
        UpdateBodyStateStatus();
    }

    private void UpdateBodyStateStatus() => controller.AddEnemyStatusShowInfo(EnemyStatusType.ToChange, HumanMode
        ? Entry(DescriptionIconType.ConditionalTrigger, "真身状态", $"当前为{Em("真身")}状态，玩家可以造成{Em("双倍伤害")}（额外100%）")
        : Entry(DescriptionIconType.ConditionalTrigger, "假身状态", $"当前为{Em("假身")}状态，玩家攻击造成{Em("正常伤害")}"));
}
