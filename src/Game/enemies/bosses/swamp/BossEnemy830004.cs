/*
 * Runs a set-up that happens once and a dance skill that carries the turns after it. The set-up
 * weighs the monk's tokens through Rivalry, turns the outcome into a chance of hidden marks,
 * applies it and then plants bombs in the deck. DanceAttackSkill keeps the elegance stacks: a
 * fully blocked blow adds one, and two of them make the next prepare aim at two slots instead of
 * one. The stacks live in the skill, and the status icon is a copy that SetElegance refreshes.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>魅影王子: hides marks, plants bombs and dances. A blocked step makes him more graceful; one that lands costs attack.</summary>
public sealed class BossEnemy830004 : GuardianScript
{
    public const int PhantomPrincessMaterialOid = Area3FactionMaterialHelper.PhantomPrincessMaterialOid;
    public const int MonkSongMaterialOid = Area3FactionMaterialHelper.MonkSongMaterialOid;
    public const int BombMarkOid = Phantoms.BombMarkOid;

    private const float WeakenedHideChance = 0.33f;

    public ParticleEffect? PhantomEffect;
    public ParticleEffect? BombPlantOnceEffect;
    public ParticleEffect? DanceAttackOnceEffect;
    public ParticleEffect? EleganceStackOnceEffect;
    public ParticleEffect? SpellBreakOnceEffect;

    public override async Task AssignUniqueMecanism()
    {
        skillPool.Add(new DanceAttackSkill(this) { Cooldown = 1 });
        await base.AssignUniqueMecanism();
        await this.Arrive();
        await ApplyPhantomInterference(await CheckFormationBreaker());
        VFXHelper.Play(BombPlantOnceEffect);
        await Announce("炸弹植入");
        // The banners before this take time, and the bombs would outlast the fight, so a prince
        // who fell meanwhile plants none.
        if (IsAlive)
            Phantoms.PlantBombs(this);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.SelfBoom, "炸弹植入", $"开局塞入{Em($"{Phantoms.BombCount}个爆炸弹")}到玩家容器"),
        Entry(DescriptionIconType.Hide, "破阵法",
            $"对比{Em("圣僧的歌颂")}与{Em("王子的幻影")}数量，王子默认拥有{Em(Area3FactionMaterialHelper.BossMaterialBaseCount)}个；"
            + $"若前者更多则魅影失效，若前者超过后者的{Em("50%")}则魅影概率减半"),
    ];

    /// <summary>Answers with the chance of a hidden mark that the monk's tokens leave him.</summary>
    private async Task<float> CheckFormationBreaker()
    {
        // Outnumbered leaves the full 0.66 and shows no banner. Ahead gives 0, which switches the
        // hiding off, and the case between them gives 0.33.
        Rivalry.Outcome monk = Rivalry.Against(this);
        if (monk == Rivalry.Outcome.Outnumbered)
            return Phantoms.UsualHideChance;
        VFXHelper.Play(SpellBreakOnceEffect);
        await Tell(monk == Rivalry.Outcome.Ahead ? "破阵法：魅影失效" : "破阵法：魅影削弱");
        return monk == Rivalry.Outcome.Ahead ? 0 : WeakenedHideChance;
    }

    private Task ApplyPhantomInterference(float chance)
    {
        VFXHelper.Play(PhantomEffect);
        // At zero the run's hide probability stays untouched and no status is shown, though the
        // effect above has already played.
        if (chance <= 0 || !IsAlive)
            return Task.CompletedTask;
        Phantoms.HideMarks(this, chance);
        // The chance is a fraction and is shown as a whole percentage: 0.33 reads as 33%.
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Hide,
            Entry(DescriptionIconType.Hide, "魅影干扰", $"玩家刻印有{Em($"{chance * 100:F0}%")}概率隐藏信息"));
        return Announce("魅影干扰");
    }

    private sealed class DanceAttackSkill(BossEnemy830004 boss) : EnemySkill("舞步攻击")
    {
        private const int EleganceThreshold = 2;
        private const int AttackLostPerHit = 5;

        private int eleganceStacks;

        private bool IsGraceful => eleganceStacks >= EleganceThreshold;

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            // Kept in a local because IsGraceful is worked out from the stacks and turns false as
            // soon as they are spent below. Describe also has to run before that reset, or the
            // text would name one area while two are aimed at.
            bool isGraceful = IsGraceful;
            Describe();
            if (isGraceful)
                SetElegance(0);
            SlotPlacement.SetDamage(SlotPlacement.Distinct(isGraceful ? 2 : 1), boss.AttackValue());
            VFXHelper.Play(boss.DanceAttackOnceEffect);
            await boss.Announce(isGraceful ? "优雅舞步！" : SkillName);
            boss.Foretell();
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            if (!await boss.Strike())
            {
                // Strike answers false when nothing got through. Two such turns take the stacks
                // from 0 to 2, and the next prepare spends them. A blow that lands leaves the
                // count as it is, so one stack survives it.
                SetElegance(eleganceStacks + 1);
                // The text depends on the new count, so it is written again after the change.
                Describe();
                VFXHelper.Play(boss.EleganceStackOnceEffect);
                if (IsGraceful)
                    await boss.Say("优雅蓄势待发！");
            }
            else if (LivingPlayer is { } player)
            {
                // Reached only when the blow landed and the player outlived it.
                player.ModifyAttackPower(-AttackLostPerHit);
                await Task.WhenAll(boss.Say("优雅一击！", wait: 0), boss.Tell($"攻击力-{AttackLostPerHit}"));
            }
        }

        private void Describe() => SkillDescription.content =
            IsGraceful ? $"当前攻击{Em("2个区域")}" : $"当前攻击{Em("1个区域")}；若玩家未受到伤害，积攒{Em("1层优雅")}";

        private void SetElegance(int stacks)
        {
            eleganceStacks = stacks;
            boss.controller.AddEnemyStatusShowInfo(EnemyStatusType.Berserk, "", stacks);
            boss.controller.SyncConditions();
        }
    }
}
