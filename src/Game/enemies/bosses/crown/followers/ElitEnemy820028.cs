/*
 * Aims at every slot with a single SlotStrike and has no double strike beside it. The announcement
 * is handed over as BeforeAiming, and death severs the link that would give the last guardian the
 * same strike.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>轰天侍: shells every slot each turn.</summary>
public sealed class ElitEnemy820028() : FollowerScript(FollowerLink.GodBoom)
{
    public ParticleEffect? SlashAttackOnceEffect;

    private static EnemyDescription Will => LastWill("神明轰击", "神明轰击");

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new SlotStrike("神明轰击", $"同时攻击{Em("所有槽位")}", SlotStrike.EverySlot)
        {
            BeforeAiming = () => Announce("神明轰击", SlashAttackOnceEffect),
        });
        ShowLastWill(Will);
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() => [Will];

    protected override Task LastAct() => TellLines(Will.title, "Boss失去神明轰击");
}
