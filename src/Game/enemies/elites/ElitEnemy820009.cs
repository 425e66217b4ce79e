/*
 * Runs an enemy that punishes the player for hitting it with a mark of its own colour that goes
 * off. RegularOnAttackAction detects this through IsLiedTo and calls CatchLie, which repeats the
 * damage, marks the turn and charges LieSkill. The mark of the turn doubles the blow already
 * aimed, while the charge widens the aim from the next OnPrepare on, which also clears the mark.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>
/// 老实人: an overloaded mark of its colour makes it take the hit twice, strike double in that turn and at one slot more for good.
/// </summary>
public sealed class ElitEnemy820009 : EnemyUniqueScriptBase
{
    public ParticleEffect? DamageSelfParticle;

    private bool lieTriggeredThisTurn;

    /// <summary>
    /// Created on first use and then kept, so CatchLie charges the same skill that stands in the
    /// pool.
    /// </summary>
    private LieSkill Skill => field ??= new LieSkill(this);

    private bool IsLiedTo => WeaponManager.InstanceOrNull is { } weapon
        && weapon.GetAllEquippedMarks().Values.Any(mark => mark.GoesOff && mark.StrikingColor == Stats.enemyColor);

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(Skill);
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularOnAttackAction(float damage)
    {
        if (IsAlive && IsLiedTo)
            await CatchLie(damage);
        await base.RegularOnAttackAction(damage);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.ActionUnknown, "谎言惩罚",
            $"使用与怪物{Em("相同颜色")}刻印自爆时，怪物受到等同伤害的反伤；本回合伤害{Em("×2")}，此后攻击区域{Em("+1")}"),
    ];

    private async Task CatchLie(float damage)
    {
        VFXHelper.Play(DamageSelfParticle);
        await Say("为什么要说谎", seconds: 1);
        await Tell($"伤害 {damage:0}");
        // Each such hit costs the damage again, so a hit of 12 takes 12 more; the check below
        // limits only the doubling and the extra slot to once a turn.
        Stats.ModifyHealthPoints(-damage);
        if (lieTriggeredThisTurn)
            return;
        lieTriggeredThisTurn = true;
        Skill.ChargeLie();
        ShowLieModeStatus();
        controller.SyncConditions();
        Log.Info("[ElitEnemy820009] 谎言惩罚触发，下回合攻击区域+1，伤害翻倍");
    }

    private void OnTurnStart()
    {
        lieTriggeredThisTurn = false;
        controller.RemoveEnemyStatusShowInfo(EnemyStatusType.Hide);
    }

    private void ShowLieModeStatus() => controller.AddEnemyStatusShowInfo(EnemyStatusType.Hide,
        Entry(DescriptionIconType.Hide, "谎言模式", $"当前处于谎言模式，本回合伤害{Em("×2")}，此后攻击区域{Em("+1")}"));

    private sealed class LieSkill(ElitEnemy820009 liar) : EnemySkill("信任", $"当前攻击{Em(1)}个区域")
    {
        /// <summary>How many slots it strikes.</summary>
        private int lieCharge = 1;

        public void ChargeLie()
        {
            lieCharge++;
            Log.Info($"[ElitEnemy820009] LieCharge 增加到 {lieCharge}");
        }

        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            liar.OnTurnStart();
            await enemy.Say("你不会攻击我的弱点");
            // lieCharge has no upper limit, so the texts use the length of the returned array
            // instead of the charge.
            int[] slots = SlotPlacement.Distinct(lieCharge);
            Log.Info($"[ElitEnemy820009] 攻击 {slots.Length} 个槽位");
            SkillDescription.content = $"当前攻击{Em(slots.Length)}个区域";
            enemy.Aim(slots, SlotPlacement.StrongIcon);
            // IsLiedTo lets the forecast double as soon as such a mark is equipped; the flag keeps
            // it doubled once the hit has happened.
            SlotPlacement.ChangeBlows(blow => blow.blowFactor = () => liar.lieTriggeredThisTurn || liar.IsLiedTo ? 2 : 1);
        }

        public override async Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            // The charge starts at 1 and never falls, so this is said in each strike after the
            // first lie, not only in the turn of one.
            if (lieCharge >= 2)
                await enemy.Say("我讨厌谎言");
            if (liar.lieTriggeredThisTurn && WeaponManager.InstanceOrNull is { } weapon)
                Log.Info($"[ElitEnemy820009] 谎言惩罚生效，伤害翻倍: {SlotPlacement.All().Sum(weapon.GetPredictedSlotDamage)}");
            await base.OnExecute(enemy);
        }
    }
}
