/*
 * Uses a thunder sigil at once when the slots of an attack form a triple cast of yellow; other
 * attacks bring nothing.
 */
namespace Game;

/// <summary>三响请神</summary>
public sealed class ThunderGodBlessing : HookedBlessing
{
    public override string GetDescription() => $"使用{Term.ThunderCast}*三重时，立刻获得并使用{Number(1)}次雷神符印";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) =>
        slots.IsTripleCast(ColorType.Yellow) ? UseSigilAsync(GiftOids.ThunderSigil, "雷神符印") : Task.CompletedTask;
}
