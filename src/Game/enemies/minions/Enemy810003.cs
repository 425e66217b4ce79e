/*
 * Watches the hits it takes and, at the first that leaves it badly hurt, enters a rage that
 * doubles its attack. RegularOnAttackAction starts the rage, and isEnraged lets it happen once and
 * hides the hint about it.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>瞌睡熊: strikes one slot. Below half health it wakes, and its attack doubles for good.</summary>
public sealed class Enemy810003 : EnemyUniqueScriptBase
{
    public SpriteRenderer? spriteRenderer;
    public Sprite? angeryModeSprite;
    public ParticleEffect? enrageTransitionVFX;
    public ParticleEffect? enrageLoopVFX;

    private bool isEnraged;

    public override async Task RegularOnAttackAction(float damage)
    {
        // Without the flag a later hit would double the attack again, from 10 to 20 and then to
        // 40.
        if (!isEnraged && IsBadlyHurt)
            await CrazyBearMode();
        await base.RegularOnAttackAction(damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() => isEnraged || IsBelowHalf
        ? []
        : [Entry(DescriptionIconType.Berserk, "狂暴触发", $"怪物在{Em("50%")}生命值以下会进入{Em("狂暴")}状态，攻击伤害增加{Em("100%")}")];

    private async Task CrazyBearMode()
    {
        // Set before the first await, so a hit during the announcement cannot start a second rage.
        isEnraged = true;
        await Announce("狂暴", enrageTransitionVFX);
        VFXHelper.Play(enrageLoopVFX);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Berserk, Entry(DescriptionIconType.Berserk, "狂暴", $"造成伤害永久增加{Em("100%")}。"));
        controller.SyncConditions();
        Wear(spriteRenderer, angeryModeSprite);
        Stats.attackPower *= 2;
    }
}
