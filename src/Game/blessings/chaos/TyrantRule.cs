/*
 * Picks one random blessing below legendary, gives it two tag effects and removes the others below
 * legendary. Legendary ones are left alone.
 */
namespace Game;

/// <summary>只留一个</summary>
public sealed class TyrantRule : BlessingScript
{
    public override string GetDescription() =>
        $"为随机{Number(1)}个已拥有的传说以下稀有度祝福赋予充盈与强力效果，同时移除其他传说以下稀有度祝福";

    public override bool IsOfUseFor(int price) => Graces.ThoseBelowLegendary.Count > 0;

    public override async Task OnApplyEffect()
    {
        // One list serves the draw and the removal, and as a separate list it stays intact while
        // blessings go.
        List<RogueBuffBase> eligible = Graces.ThoseBelowLegendary;
        if (AnyOf(eligible) is not { } tyrant)
            return;
        await tyrant.AddTagEffect(new FlowFlush());
        await tyrant.AddTagEffect(new GreatPower());
        foreach (RogueBuffBase other in eligible.Where(grace => grace != tyrant))
            await Blessings.removeRogueBuff(other);
    }
}
