using static Game.EnemyWords;

namespace Game;

/// <summary>占星猫: strikes one slot more after each turn in which it was blocked. A blow that lands halves the player's next attack.</summary>
public sealed class ElitEnemy820005 : EnemyUniqueScriptBase
{
    private const int MostSlots = 3;

    public ParticleEffect? preseenEffect;
    public ParticleEffect? moreSeenEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new PreseenAttack(preseenEffect, moreSeenEffect));
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Hide, "命运", $"对玩家造成伤害后，玩家下次攻击{Em("伤害减半")}；攻击未造成伤害时，下次攻击区域增加，最多攻击{Em("3个区域")}"),
    ];

    private sealed class PreseenAttack(ParticleEffect? foresight, ParticleEffect? search) : EnemySkill("预兆攻击", $"当前攻击{Em(1)}个区域")
    {
        private int slots = 1;
        private bool hasLanded;

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            if (!hasLanded)
                await enemy.Announce("寻求真理", seconds: 1);
            SkillDescription.content = $"当前攻击{Em(slots)}个区域";
            ShowFate(enemy);
            enemy.Aim(SlotPlacement.Distinct(slots));
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            hasLanded = await enemy.Strike();
            if (LivingPlayer is not { } player)
                return;
            slots = hasLanded ? 1 : Math.Min(slots + 1, MostSlots);
            VFXHelper.Play(hasLanded ? foresight : search);
            await (hasLanded ? enemy.Announce("预知", seconds: 1) : enemy.Say("需要更多探索", seconds: 1));
            if (hasLanded)
                player.ModifyTempAttackMultiplier(-0.5f);
            ShowFate(enemy);
            enemy.controller.SyncCurrentEnemyShowInfo();
        }

        private void ShowFate(EnemyUniqueScriptBase enemy) => enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.Hide,
            Entry(DescriptionIconType.Hide, "命运", hasLanded ? $"玩家下次攻击{Em("伤害减半")}" : $"下次攻击将攻击{Em(slots)}个区域"));
    }
}
