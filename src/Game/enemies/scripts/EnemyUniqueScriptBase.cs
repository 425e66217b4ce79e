namespace Game;

/// <summary>
/// The base of every enemy script, and by itself the plain enemy: keeps a pool of skills, chooses one each turn and cools them down.
/// A script is named after its enemy; its public fields are filled from that enemy's content file.
/// </summary>
public partial class EnemyUniqueScriptBase : EnemyUniqueScriptAbstractBase
{
    public const int BossGemRewardOid = Currencies.SecretGemOid;
    public const int BossGemRewardCount = 1;

    private const int PauseAroundHandMs = 500;

    public readonly List<EnemySkill> skillPool = [];

    [NotCopied] public EnemySkill? currentSkill;

    public NormalEnemyStatus Stats => controller.BasicData;

    protected virtual int ChainLayersPerTurn => 1;

    public override Task SetController(NormalEnemyController inputController)
    {
        controller = inputController;
        return AssignUniqueMecanism();
    }

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new NormalSkill());
        controller.PrepareAction = RegularPrepareAction;
        controller.AntiSelectAction = RegularAttackAction;
        controller.BreakArmorAction = RegularBreakArmorAction;
        controller.CleanOnDeathAction = RegularDeathAction;
        controller.OnAttackAction = RegularOnAttackAction;
        return Task.CompletedTask;
    }

    public override async Task RegularPrepareAction()
    {
        if (controller.currentStatus == EnemyStatus.BreakArmor)
            await Recover();
        else
            await controller.TryProcessChainStep(ChainLayersPerTurn);
        UpdateSkillCooldowns();
        DecideAndUseBuff();
        await SelectSkill();
        if (currentSkill is { } skill)
        {
            await skill.OnPrepare(this);
            skill.StartCooldown();
        }
        await Pace.After(PauseAroundHandMs);
        if (this != null && BattleController.InstanceOrNull is { } battle)
            await battle.GenerateMark();
        await Pace.After(PauseAroundHandMs);
    }

    public override void UpdateSkillCooldowns()
    {
        foreach (EnemySkill skill in skillPool.Where(skill => skill is { CurrentCooldown: > 0, IsCoolDownLocked: false }))
            skill.CurrentCooldown--;
    }

    /// <summary>Starts one of the ready skills without attack; it goes on beside the rest of the preparation.</summary>
    public void DecideAndUseBuff()
    {
        List<EnemySkill> ready = skillPool.FindAll(skill => skill.isNoAttackSkill && skill.IsAvailable());
        if (ready.Count == 0)
            return;
        EnemySkill buff = Chance.Rules.Pick(ready);
        StartDetached(() => buff.NoneAttackSkillEffect(this));
        buff.StartCooldown();
    }

    /// <summary>A charging skill, else any ready one of its own, else the plain attack.</summary>
    public override Task SelectSkill()
    {
        List<EnemySkill> attacks = skillPool.FindAll(skill => !skill.isNoAttackSkill);
        List<EnemySkill> own = attacks.FindAll(skill => skill is not NormalSkill && skill.IsAvailable());
        currentSkill = attacks.Find(skill => skill.IsPreparing)
            ?? (own.Count > 0 ? Chance.Rules.Pick(own) : null)
            ?? attacks.Find(skill => skill.IsAvailable())
            ?? skillPool.Find(skill => skill is NormalSkill);
        return Task.CompletedTask;
    }

    public override async Task RegularAttackAction()
    {
        // A backlash may have beaten it since the player's attack was settled.
        if (currentSkill is not null && IsAlive)
            await currentSkill.OnExecute(this);
        if (controller.EnemyEffect is { } view)
            view.RemoveEffect();
    }

    public override Task<float> RegularBreakArmorAction(float damage) => Task.FromResult(damage);

    public override async Task RegularOnAttackAction(float damage)
    {
        if (controller.currentStatus != EnemyStatus.BreakArmor)
            return;
        await BattleViews.OnPresenterAsync(async effects =>
        {
            await Tell("破甲");
            await effects.PlayArmorBreakVFXAsync(controller.GetParentIconCenter());
        });
        if (IsAlive)
            await HandleInterruption();
    }

    public override Task HandleInterruption()
    {
        Interrupt();
        return Task.CompletedTask;
    }

    private void Interrupt()
    {
        currentSkill?.OnInterrupted(this);
        foreach (EnemySkill skill in skillPool)
        {
            skill.IsPreparing = false;
            skill.TargetAreas.Clear();
        }
        currentSkill = new RecoverSkill();
        controller.SyncCurrentEnemyShowInfo();
    }

    private Task Recover()
    {
        // No hit has told the script of the broken armour.
        if (currentSkill is not RecoverSkill)
        {
            Log.Warning($"RegularPrepareAction 异常prepare：{currentSkill?.SkillName}");
            Interrupt();
        }
        return currentSkill!.OnPrepare(this);
    }

    /// <summary>The plain attack, used when no other skill is ready.</summary>
    public class NormalSkill() : EnemySkill("普通攻击");

    /// <summary>Takes the place of the turn's skill when the armour breaks, and restores the armour in the next turn.</summary>
    public sealed class RecoverSkill() : EnemySkill("Recover Skill")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            enemy.Stats.SetCurrentArmor((int)enemy.Stats.armor);
            enemy.controller.currentStatus = EnemyStatus.Attack;
            if (enemy.controller.EnemyEffect is not { } view)
                return;
            await view.PlayArmorRecoverVFXAsync();
            view.HideArmorCrackWithFade();
        }

        public override Task OnExecute(EnemyUniqueScriptBase enemy) => Task.CompletedTask;
    }
}
