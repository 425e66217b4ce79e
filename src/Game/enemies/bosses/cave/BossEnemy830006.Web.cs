/*
 * Implements the web, a skill that works across two turns. OnExecute records the colours in the
 * slots, and Spin, called in the boss's next preparation, turns them into debuffs that bring a
 * mark of another colour down to zero damage. HandleSlotProcessStart listens to the weapon
 * calculator and puts back a thread that was cleared during the player's attack.
 */
using static Game.EnemyWords;

namespace Game;

public sealed partial class BossEnemy830006
{
    /// <summary>Strikes every slot and remembers the colour in each. Next turn, another colour deals nothing there.</summary>
    private sealed class SpiderWebSkill() : EnemySkill("蜘蛛罗网", $"攻击{Em("3个区域")}，下回合放入刻印颜色变化视为{Em(0)}")
    {
        /// <summary>
        /// Filled by OnExecute and emptied by Spin, so one strike webs a single turn.
        /// </summary>
        private readonly Dictionary<int, ColorType> recordedColors = [];
        /// <summary>
        /// The debuffs of this turn by slot, kept so that HandleSlotProcessStart can tell whether
        /// its thread still hangs there.
        /// </summary>
        private readonly Dictionary<int, SlotAttackInfo> threads = [];

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Announce(SkillName);
            enemy.Aim(SlotPlacement.All(), rate: ExtraAttackPowerRate);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            await base.OnExecute(enemy);
            // The blow may have killed the player, and then there is no next turn to record for.
            if (LivingPlayer == null)
                return;
            // An empty slot has no entry here and so gets no thread next turn.
            foreach ((int slot, MistNumber mark) in WeaponManager.Instance.GetAllEquippedMarks())
                recordedColors[slot] = mark.colorType;
        }

        /// <summary>Hangs the remembered colours over their slots, for this turn.</summary>
        public void Spin(EnemyUniqueScriptBase enemy)
        {
            // Runs even when nothing was recorded, which ends last turn's web.
            threads.Clear();
            foreach ((int slot, ColorType color) in recordedColors)
                SlotPlacement.Add(slot, threads[slot] = Thread(enemy, color));
            recordedColors.Clear();
        }

        /// <summary>A broken armour clears all slots in the middle of the attack; the web still holds those that follow.</summary>
        public void HandleSlotProcessStart(int slotIndex, MistNumber mark, DamageContext context)
        {
            // The Contains test keeps a thread that still hangs from being added twice.
            if (threads.TryGetValue(slotIndex, out SlotAttackInfo? thread)
                && WeaponManager.Instance.GetSlotUIController(slotIndex) is { bindSlot: { } slot } && !slot.currentAttacks.Contains(thread))
                slot.AddAttack(thread);
        }

        private static SlotAttackInfo Thread(EnemyUniqueScriptBase enemy, ColorType color)
        {
            // The modifier is a factor: in a slot recorded as red, a mark that strikes blue gives
            // 0 and one that strikes red gives 1.
            return SlotAttackInfo.CreateDebuff("罗网颜色", $"本槽位记录为{Em(NameOf(color))}；下次使用不同颜色刻印时伤害归零",
                Sprites.Get("glyph/spider-web"), TellIfCaught, dmgModifier: (_, mark) => IsCaught(mark) ? 0 : 1,
                iconTint: GetRecordedColorTint(color));

            // An empty slot is not caught.
            bool IsCaught(MistNumber? mark) => mark != null && mark.StrikingColor != color;

            Task TellIfCaught(int slot) =>
                IsCaught(WeaponManager.Instance.GetMarkBySlotIndex(slot)) ? enemy.Tell("蛛网缠绕：颜色变化，伤害归零！") : Task.CompletedTask;
        }

        private static Color GetRecordedColorTint(ColorType color) => color switch
        {
            ColorType.Yellow => new(1, 0.85f, 0.3f),
            ColorType.Red => new(1, 0.3f, 0.3f),
            ColorType.Blue => new(0.3f, 0.6f, 1),
            _ => Color.White,
        };
    }
}
