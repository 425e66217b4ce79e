/*
 * Chooses between a guard and the normal strike each time a skill is selected, by a coin toss that
 * a running lesson can override. SelectSkill sets currentSkill and the looping effect to match. If
 * the guard was chosen, DefenceSkill puts the controller into the Defence status on prepare and
 * takes it back on execute.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>露水史莱姆: tosses a coin each turn, and either strikes one slot or curls up and takes half damage.</summary>
public sealed class Enemy810002 : EnemyUniqueScriptBase
{
    public ParticleEffect? transitionVFX;
    public ParticleEffect? defenceLoopVFX;

    private readonly DefenceSkill defence = new();
    /// <summary>
    /// Starts false, so a first turn of attack plays no transition while a first turn of defence
    /// does.
    /// </summary>
    private bool wasInDefenceLastTurn;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(defence);
        return base.AssignUniqueMecanism();
    }

    public override async Task SelectSkill()
    {
        // The coin is tossed even when the lesson then decides, so a random number is used up
        // either way.
        bool defends = Chance.Rules.Chance(0.5f);
        if (TutorialManager.InstanceOrNull is { } lesson && lesson.TryGetForcedSecondBattleMode(out bool useDefence))
            defends = useDefence;
        Log.Info($"Enemy810002 SelectSkill roll defence={defends}");
        // The guard is not a NormalSkill, so the search cannot return it. The pool must hold a
        // NormalSkill by now, or an attacking turn has no skill.
        currentSkill = defends ? defence : skillPool.Find(skill => skill is NormalSkill);
        // Two turns in the same mode play no transition; only a change from one to the other does.
        if (defends != wasInDefenceLastTurn)
            await VFXHelper.PlayAndWaitAsync(transitionVFX);
        wasInDefenceLastTurn = defends;
        if (defends)
            VFXHelper.Play(defenceLoopVFX);
        else
            VFXHelper.Stop(defenceLoopVFX);
        await Announce(defends ? "防御状态" : "攻击状态");
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.ToChange, "史莱姆苏醒",
            $"每回合{Em("50%")}概率切换：{Em("防御模式")}（不攻击，受到伤害减半）或{Em("攻击模式")}（对{Em("1个区域")}造成{Em("100%")}攻击力伤害）"),
    ];

    private sealed class DefenceSkill() : EnemySkill("史莱姆格挡", "怪物本次行动不进行攻击，受到伤害减半")
    {
        public override Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            enemy.controller.currentStatus = EnemyStatus.Defence;
            enemy.controller.AddEnemyStatusShowInfo(EnemyStatusType.ArmorUp,
                Entry(DescriptionIconType.ArmorUp, "防御模式", $"本回合自身受到伤害减少{Em("50%")}"));
            enemy.controller.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
            return Task.CompletedTask;
        }

        public override Task OnExecute(EnemyUniqueScriptBase enemy)
        {
            // A broken armour stays broken until the next turn restores it.
            if (enemy.controller.currentStatus == EnemyStatus.Defence)
                enemy.controller.currentStatus = EnemyStatus.Attack;
            enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ArmorUp);
            return Task.CompletedTask;
        }

        /// <summary>
        /// Only the icon goes. The status is left alone, so that a broken armour is not
        /// overwritten.
        /// </summary>
        public override void OnInterrupted(EnemyUniqueScriptBase enemy) =>
            enemy.controller.RemoveEnemyStatusShowInfo(EnemyStatusType.ArmorUp);
    }
}
