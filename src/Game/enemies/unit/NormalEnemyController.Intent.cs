using static Game.EnemyWords;
using EnemySkill = Game.EnemyUniqueScriptAbstractBase.EnemySkill;

namespace Game;

/// <summary>What the unit tells of itself: its next action, its conditions and the entries of the info panel.</summary>
public sealed partial class NormalEnemyController
{
    private const float PreDialogSeconds = 3;

    private EnemySkill? CurrentSkill => UniqueScript.currentSkill;

    /// <summary>The turn's skill unless it is the plain attack itself; what derives from that has a name and a text to show.</summary>
    private EnemySkill? SpecialSkill => CurrentSkill?.GetType() == typeof(EnemyUniqueScriptBase.NormalSkill) ? null : CurrentSkill;

    private int AttackValue => CurrentSkill?.BlowOf(UniqueScript) ?? UniqueScript.AttackValue();

    public void SyncCurrentEnemyShowInfo()
    {
        EnemyDescriptions.Clear();
        if (SpecialSkill is not { } skill)
            prepareNormalAttack(AttackValue);
        else if (skill is EnemyUniqueScriptBase.RecoverSkill)
            ForetellNothing();
        else
            prepareUseSkill(skill.isNoAttackSkill ? 0 : AttackValue, skill, isCharging: false);
        FinishShowInfo();
    }

    public void SyncCurrentEnemyShowInfoWithNormalAttack()
    {
        EnemyDescriptions.Clear();
        prepareNormalAttack(AttackValue);
        FinishShowInfo();
    }

    public void SyncCurrentEnemyShowInfoWithoutAttack(bool isCharging)
    {
        EnemyDescriptions.Clear();
        syncCurrentDamage(0);
        if (SpecialSkill is { } skill and not EnemyUniqueScriptBase.RecoverSkill)
            prepareUseSkill(0, skill, isCharging);
        FinishShowInfo();
    }

    /// <summary>Shows what has changed within a turn. The intent stays, as it tells the blows that already lie on the slots.</summary>
    public void SyncConditions()
    {
        EnemyDescriptions.RemoveAll(entry => entry.section != EnemyInfoSection.Action);
        FinishShowInfo();
    }

    /// <summary>The banner that foretells the turn's skill.</summary>
    public void PlayPreDialog()
    {
        if (CurrentSkill is not { } skill)
            return;
        var words = skill.isNoAttackSkill
            ? EnemyDialogStaticConfig.GetTemplateWithPredictionNoAttack(skill.SkillName, EnemyDialogImageType.BuffSelf)
            : EnemyDialogStaticConfig.GetTemplateWithPrediction(skill.SkillName, EnemyDialogImageType.Attack, AttackValue);
        UiPresentTool.showIntentBanner(words, PreDialogSeconds);
    }

    /// <summary>Adds a condition under its usual title, or updates the one that is there. It shows at the next sync.</summary>
    public void AddEnemyStatusShowInfo(EnemyStatusType statusType, string? statusDescription, int countdownValue = -1)
    {
        if (!CurrentStatusDict.ContainsKey(statusType))
            AddEnemyStatusShowInfo(statusType, EnemyDescriptionConfig.GetStatusDescription(statusType, ""));
        UpdateEnemyStatusShowInfo(statusType, statusDescription, countdownValue);
    }

    /// <summary>Adds or replaces a condition.</summary>
    public void AddEnemyStatusShowInfo(EnemyStatusType statusType, EnemyDescription description, int countdownValue = -1)
    {
        description.countdownValue = countdownValue;
        // So that the info panel can put the same coin beside its text.
        description.iconName ??= EnemyStatusIconMapping.GetIconName(statusType);
        CurrentStatusDict[statusType] = description;
    }

    public void RemoveEnemyStatusShowInfo(EnemyStatusType statusType) => CurrentStatusDict.Remove(statusType);

    /// <summary>Changes a condition only if the unit has it; without a text the old one stays.</summary>
    public void UpdateEnemyStatusShowInfo(EnemyStatusType statusType, string? statusDescription, int countdownValue = -1)
    {
        if (!CurrentStatusDict.TryGetValue(statusType, out EnemyDescription? entry))
            return;
        entry.content = statusDescription ?? entry.content;
        entry.countdownValue = countdownValue;
    }

    /// <summary>Sets the intent without describing it. It shows at the next sync.</summary>
    public void syncCurrentDamage(int damage)
    {
        CurrentActionType = damage == 0 ? EnemyActionType.Unknown
            : CurrentDamage == 0 || CurrentDamage == damage ? EnemyActionType.Attack
            : CurrentDamage < damage ? EnemyActionType.AttackIncrease
            : EnemyActionType.AttackDecrease;
        CurrentDamage = damage;
    }

    // An attack of nothing hides the intent, where an unknown action would show its sign.
    private void ForetellNothing()
    {
        CurrentActionType = EnemyActionType.Attack;
        CurrentDamage = 0;
    }

    private void prepareNormalAttack(int damage)
    {
        syncCurrentDamage(damage);
        EnemyDescription attack = Entry(DescriptionIconType.ActionAttack, "普通攻击", $"怪物下次行动将进行普通攻击，造成{Em(damage)}点伤害");
        AppendChainReleasePreview(attack);
        EnemyDescriptions.Add(attack);
    }

    private void prepareUseSkill(int damage, EnemySkill skill, bool isCharging)
    {
        syncCurrentDamage(damage);
        string harm = damage == 0 ? "" : $"，造成{Em(damage)}点伤害";
        EnemyDescription entry = Entry(
            damage == 0 ? DescriptionIconType.ActionUnknown : DescriptionIconType.ActionAttack,
            $"技能：{skill.SkillName}",
            isCharging ? $"怪物正在蓄力技能{skill.SkillName}。" : $"怪物下次行动将释放技能{Em(skill.SkillName)}{harm}");
        entry.subDescriptions.Add(skill.SkillDescription);
        AppendChainReleasePreview(entry);
        entry.subDescriptions.AddRange(skill.SubTagTypes.Select(EnemyDescriptionConfig.GetSubTagDescription));
        EnemyDescriptions.Add(entry);
    }

    private void AppendChainReleasePreview(EnemyDescription attack)
    {
        if (!BasicData.showChainReleasePreviewThisTurn || GetAppliedChainReleaseAttackBonusValue() <= 0)
            return;
        attack.subDescriptions.Add(EnemyDescriptionConfig.GetStatusDescription(EnemyStatusType.BreakChain, GetBreakChainStatusContent()));
    }

    /// <summary>Adds all that follows the action's entry, and hands the whole to the view.</summary>
    private void FinishShowInfo()
    {
        syncStatusDescription();
        syncBasicDescription();
        syncConditionalDescription();
        if (WeaponManager.InstanceOrNull is { } weapon)
            weapon.RefreshShields();
        if (EnemyEffect is not { } view)
            return;
        view.SyncEnemyPrepare(CurrentActionType, CurrentDamage);
        view.SyncEnemyStatusSlot(CurrentStatusDict);
        view.RefreshEnemyInfoPanel();
        view.isInfoAvailable = true;
    }

    private void syncStatusDescription()
    {
        EnemyDescription group = Entry("berserk_icon", "状态增益", "怪物当前的增益信息");
        group.section = EnemyInfoSection.Status;
        group.subDescriptions.AddRange(
            from status in CurrentStatusDict
            where status.Key is not (EnemyStatusType.DeathDecrease or EnemyStatusType.DeathIncrease
                or EnemyStatusType.Radiation or EnemyStatusType.SelfBoomEnd)
            where status.Value.content != ""
            select status.Value);
        if (group.subDescriptions.Count > 0)
            EnemyDescriptions.Add(group);
    }

    private void syncBasicDescription()
    {
        string element = getEnemyProperty();
        EnemyDescription armor = Entry(DescriptionIconType.Defence, $"{element}护甲",
            $"被{element}属性攻击时消耗一层护甲，失去{Em(BasicData.currentArmor)}层护甲后进入{Em("被破甲")}状态");
        armor.subDescriptions.Add(EnemyDescriptionConfig.GetSubTagDescription(SubTagType.BreakArmor));

        EnemyDescription chains = Entry(DescriptionIconType.Chain, "咒怨锁链", BasicData.chainCount != 0
            ? $"当前存在{Em(BasicData.chainCount)}层{Em("锁链")},挣破后每回合获得{Em(GetChainReleaseAttackPerStackValue())}攻击力。"
            : GetChainBreakDescriptionContent());
        chains.subDescriptions.Add(EnemyDescriptionConfig.GetSubTagDescription(SubTagType.Chain));

        EnemyDescription group = Entry(DescriptionIconType.Defence, "基础状态", $"当前{Em("护甲")}与{Em("锁链")}信息");
        group.section = EnemyInfoSection.Basic;
        group.subDescriptions = BasicData.armor > 0 ? [armor, chains] : [chains];
        EnemyDescriptions.Add(group);
    }

    private void syncConditionalDescription()
    {
        foreach (EnemyDescription entry in UniqueScript.GetConditionalDescriptions())
        {
            entry.section = EnemyInfoSection.Conditional;
            EnemyDescriptions.Add(entry);
        }
    }

    private string getEnemyProperty() =>
        BasicData.enemyColor switch { ColorType.Yellow => "雷", ColorType.Red => "火", ColorType.Blue => "水", _ => "未知颜色" };
}
