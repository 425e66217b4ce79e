/*
 * Cuts the player's next attack by half in each preparation and doubles hits taken while the
 * armour is broken, so that the two cancel out. The aura and the status entry follow the same
 * cycle: preparation puts them up, a hit on broken armour takes them down.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>铁罐骑士: halves the player's attack each turn. With its armour broken it takes double.</summary>
public sealed class Enemy810071 : EnemyUniqueScriptBase
{
    private const string Title = "铁甲保护";
    private const float Cut = 0.5f;

    public ParticleEffect? armorAuraLoopVFX;

    public override async Task AssignUniqueMecanism()
    {
        await base.AssignUniqueMecanism();
        ShowProtection();
    }

    public override Task RegularPrepareAction()
    {
        VFXHelper.Play(armorAuraLoopVFX);
        ShowProtection();
        controller.SyncConditions();
        WeakenNextAttack(Cut, "攻击倍率×0.5");
        return base.RegularPrepareAction();
    }

    /// <summary>
    /// From a multiplier of 1 the cut leaves 0.5, so 100 damage arrives as 50 and leaves here as
    /// 100.
    /// </summary>
    public override Task<float> RegularBreakArmorAction(float damage)
    {
        VFXHelper.Stop(armorAuraLoopVFX);
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ArmorUp);
        controller.SyncConditions();
        return base.RegularBreakArmorAction(2 * damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.ArmorUp, Title, $"未被{Em("破甲")}时，玩家攻击倍率{Em("×0.5")}"),
        Entry(DescriptionIconType.ArmorUp, "破甲触发", $"怪物被{Em("破甲")}时，玩家攻击倍率恢复正常"),
    ];

    private void ShowProtection() => controller.AddEnemyStatusShowInfo(EnemyStatusType.ArmorUp,
        Entry(DescriptionIconType.ArmorUp, Title, $"当前铁甲保护生效，玩家攻击倍率{Em("×0.5")}"));
}
