/*
 * Heals once in an attack that has overloaded elements: at a maximum of 100, two of them give 10 +
 * 2 × 20 = 50.
 */
namespace Game;

/// <summary>碎印成泉</summary>
public sealed class VerdantSurgeCapacitor : HookedBlessing
{
    private const float BaseShare = 0.1f;
    private const float SharePerElement = 0.2f;

    public override string GetDescription() =>
        $"{Term.OverloadAttack}时，恢复生命值上限的{InHealthColor(Percent(BaseShare))}；"
        + $"每含{Number(1)}个元素，额外恢复生命值上限的{InHealthColor(Percent(SharePerElement))}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// The pattern counts the elements once and keeps the count; at 0 even the base share is left
    /// out.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => slots.Overloaded() is > 0 and var elements
        ? ChangeHealthAsync(Player.maxHealthPoints * BaseShare + elements * SharePerElement * Player.maxHealthPoints)
        : Task.CompletedTask;
}
