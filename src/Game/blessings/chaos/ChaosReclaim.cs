/*
 * Pays 100 crystals when a blessing choice is skipped. The handler returns no task, so the payment
 * is started without being awaited.
 */
namespace Game;

/// <summary>不要也赚</summary>
public sealed class ChaosReclaim : HookedBlessing
{
    private const int CrystalReward = 100;

    public override string GetDescription() => $"放弃选择祝福时，奇物水晶+{CrystalReward}";

    protected override void Listen(BlessingHooks on) => on.ChoiceSkipped(ChaosDomain);

    private void ChaosDomain(List<RogueBuffBase> _) => GainNormalCrystalAsync(CrystalReward).Forget();
}
