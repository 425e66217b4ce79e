using static Game.EnemyWords;

namespace Game;

/// <summary>长草石人: heals a fifth of its health each turn; strikes two slots in odd turns and one in even turns.</summary>
public sealed class Enemy810075 : EnemyUniqueScriptBase
{
    private static readonly string TwoSlots = $"攻击{Em("2个随机槽位")}";

    public ParticleEffect? regenVFX;

    private SelfHeal LifeRegenSkill => field ??= new SelfHeal("生命再生", 0.2f, () => Show(regenVFX));

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(RegenStrikeSkill());
        skillPool.Add(LifeRegenSkill);
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Heal, "");
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(SlotPlacement.CommonIcon, "再生打击", TwoSlots), LifeRegenSkill.Rule];

    private static SlotStrike RegenStrikeSkill() => new("再生打击", TwoSlots, slots: 2) { Cooldown = 2 };
}
