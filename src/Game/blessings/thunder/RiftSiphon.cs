/*
 * Adds attack power once, when it is applied, by the marks that have an effect at that moment.
 */
namespace Game;

/// <summary>百印朝雷</summary>
public sealed class RiftSiphon : BlessingScript
{
    private const float AddPerMark = 10;

    /// <summary>
    /// 12 such marks give 120; marks changed later do not alter what was added.
    /// </summary>
    private static float Gain => AddPerMark * BlessedMarks.WithEffectInDeck;

    public override string GetDescription() => $"瓶子中每拥有一个带有刻印效果的刻印，攻击力永久{Power(AddPerMark)}。当前：攻击力{Power(Gain)}";

    public override bool IsOfUseFor(int price) => Gain > 0;

    public override Task OnApplyEffect()
    {
        if (Gain > 0)
            Player.ModifyAttackPower(Gain);
        return Task.CompletedTask;
    }
}
