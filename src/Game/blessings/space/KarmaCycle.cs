/*
 * Adds the run's latest prayer once more, or pays crystals when there is none. Text, usefulness
 * and effect share one lookup and so agree.
 */
namespace Game;

/// <summary>刚才那句: it never repeats one of its own kind, which would not end.</summary>
public sealed class KarmaCycle : BlessingScript
{
    private const int KarmaCycleOid = 530131;
    private const int Consolation = 350;

    public override string GetDescription() =>
        $"重新触发上一次所获祈愿祝福的效果。若无可触发的祈愿祝福，则奇物水晶+{Consolation}。上一个祈愿：{GetLatestPrayerBuff()?.ObjectName ?? "无"}";

    /// <summary>
    /// The earlier prayer judges for itself; without one, the crystals are of use at any price.
    /// </summary>
    public override bool IsOfUseFor(int price) => GetLatestPrayerBuff()?.rogueLogic.IsOfUseFor(price) ?? true;

    public override Task OnApplyEffect()
    {
        if (GetLatestPrayerBuff() is { } prayer)
            return Blessings.AddRogueBuff(prayer, allowDuplicate: true);
        Tell($"无可触发祈愿，获得{Consolation}水晶");
        return GainNormalCrystalAsync(Consolation);
    }

    /// <summary>
    /// After prayer A and then this one, the answer is still A. Without a current run it is null.
    /// </summary>
    private static RogueBuffBase? GetLatestPrayerBuff() =>
        GamePlayInfo.CurrentOrNull?.SelectedPreyerBuffs.LastOrDefault(prayer => prayer.oId != KarmaCycleOid);
}
