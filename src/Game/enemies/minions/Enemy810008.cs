/*
 * Combines a colour shift after each attack that the player survives with a core that shatters
 * when the armour breaks. HandleInterruption takes the health once per break and hasCoreBroken
 * remembers it. RegularPrepareAction arms the core again when the armour is no longer broken.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>走马灯: changes its colour after each attack. Breaking its armour costs it nine tenths of its health.</summary>
public sealed class Enemy810008 : EnemyUniqueScriptBase
{
    private const float CoreShare = 0.9f;

    public ParticleEffect? phaseShiftVFX;

    private bool hasCoreBroken;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new ColorShiftSkill(phaseShiftVFX));
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularPrepareAction()
    {
        await base.RegularPrepareAction();
        // While the armour is still broken the flag stays, so another interruption takes no more
        // health.
        if (controller.currentStatus != EnemyStatus.BreakArmor)
            hasCoreBroken = false;
    }

    public override async Task HandleInterruption()
    {
        if (hasCoreBroken)
        {
            await base.HandleInterruption();
            return;
        }
        // Set before the first await, so a second call during the announcement takes the plain
        // path above.
        hasCoreBroken = true;
        await Announce("核心破碎");
        await base.HandleInterruption();
        // The loss is a share of the maximum, not of what is left: with a maximum of 100, an enemy
        // at 95 drops to 5, and one at 80 loses more than it has.
        Stats.ModifyHealthPoints(-CoreShare * Stats.maxHealthPoint);
    }

    public override List<EnemyDescription> GetConditionalDescriptions()
    {
        EnemyDescription shift = Entry(DescriptionIconType.ToChange, "相位切换", $"每回合攻击结束后切换{Em("属性")}");
        // The warning about the core is dropped while the armour is broken, as the loss has then
        // been dealt.
        return controller.currentStatus == EnemyStatus.BreakArmor
            ? [shift]
            : [Entry(DescriptionIconType.ArmorUp, "核心破碎", $"进入{Em("被破甲")}状态时，扣除{Em("90%")}最大生命值"), shift];
    }

    private sealed class ColorShiftSkill(ParticleEffect? effect) : EnemySkill("相位切换", $"攻击结束之后切换{Em("属性")}")
    {
        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await base.OnExecute(enemy);
            if (LivingPlayer == null)
                return;
            VFXHelper.Play(effect);
            await enemy.Announce("相位切换");
            enemy.Stats.SetEnemyColor(GetNextColor(enemy.Stats.enemyColor));
        }

        /// <summary>
        /// Runs red, yellow, blue and back to red. A colour outside these three also turns red.
        /// </summary>
        private static ColorType GetNextColor(ColorType color) => color switch
        {
            ColorType.Yellow => ColorType.Blue,
            ColorType.Red => ColorType.Yellow,
            _ => ColorType.Red,
        };
    }
}
