/*
 * The purse starts at InitialCrystal and loses CrystalStep each time the waste skill runs, going
 * below zero without a floor. SetPurse keeps the number, the status and the two pictures in step,
 * so every change goes through it. At death the sign of the purse decides whether the player is
 * paid, charged or only told that it is empty.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>败家少爷: its purse shrinks each turn. Dead early it pays the player; dead late the player pays its debts.</summary>
public sealed class ElitEnemy820023()
    : DeathRattleEnemy("财富/债务遗赠", $"死亡时结算{Em("剩余水晶")}给玩家", $"死亡时结算{Em("剩余水晶")}给玩家（正数获得，负数扣除）")
{
    public int InitialCrystal = 200;
    /// <summary>
    /// From 200, four uses of the skill bring the purse to 0, and the sixth leaves a debt of 100.
    /// </summary>
    public int CrystalStep = 50;
    public ParticleEffect? PositiveDeathOnceEffect;
    public ParticleEffect? NegativeDeathOnceEffect;
    public SceneObject? CrystalImage;
    public SceneObject? EmptyCrystalImage;

    /// <summary>The purse; a debt when below 0.</summary>
    private int _currentCrystal;

    public override async Task AssignUniqueMecanism()
    {
        skillPool.Add(new WasteCrystalSkill(this) { isNoAttackSkill = true });
        await base.AssignUniqueMecanism();
        SetPurse(InitialCrystal);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Blind, "财富持有", $"持有{Em($"{_currentCrystal}水晶")}（每回合挥霍减少{Em(CrystalStep)}）"),
        .. base.GetConditionalDescriptions(),
    ];

    protected override async Task DeathRattle()
    {
        // Read once before the first await, so the amount told and the amount settled are the
        // same.
        int purse = _currentCrystal;
        if (purse > 0)
        {
            await Tell(PositiveDeathOnceEffect, "财富遗赠", $"获得 {purse} 水晶");
            await EnemyDrops.Crystals(this, purse);
        }
        else if (purse < 0)
        {
            await Tell(NegativeDeathOnceEffect, "债务遗赠", $"失去 {-purse} 水晶");
            // The sign is turned, so a purse of -100 takes 100 crystals.
            await CrystalTheft.By(this, -purse);
        }
        else
        {
            await Say("空无一物");
        }
    }

    /// <summary>
    /// An empty purse still shows the crystal picture; the other one appears only below 0.
    /// </summary>
    private void SetPurse(int crystals)
    {
        _currentCrystal = crystals;
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Blind, "", crystals);
        if (CrystalImage != null)
            CrystalImage.Active = crystals >= 0;
        if (EmptyCrystalImage != null)
            EmptyCrystalImage.Active = crystals < 0;
    }

    private sealed class WasteCrystalSkill(ElitEnemy820023 owner) : EnemySkill("挥霍")
    {
        /// <summary>
        /// A fixed number for show, independent of CrystalStep.
        /// </summary>
        private const int FlyingIcons = 3;

        public override async Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy)
        {
            await enemy.Present(Scatter);
            // The purse changes before the conditions are synced and the banner is told, as the
            // card text and the banner both read the new amount.
            owner.SetPurse(owner._currentCrystal - owner.CrystalStep);
            enemy.controller.SyncConditions();
            await enemy.Tell($"挥霍水晶 剩余{owner._currentCrystal}");
        }

        // They fly to the counter, but the player gets none of them.
        private Task Scatter() => ObjectFlyAnimator.InstanceOrNull is { } flights && BattleViews.Screen is { } screen
            ? flights.PlayDropAnimationWithConfigAsync(flights.enemyFlyToBag, Currencies.CrystalOid, owner.controller.Object.Position,
                overrideTargetPos: screen.playerCrystalPos.Position, overrideCount: FlyingIcons, renderTier: FlyRenderTier.RewardFx)
            : Task.CompletedTask;
    }
}
