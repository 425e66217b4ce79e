/*
 * Uses a hunter sigil at once, and is of use only while a hunter grace can be selected.
 */
namespace Game;

/// <summary>借箭一支</summary>
public sealed class RecycleAmmo : BlessingScript
{
    public override string GetDescription() => $"立刻获得并使用{Number(1)}次猎人神符印";

    public override bool IsOfUseFor(int price) => GameInfoManager.Instance.HasSelectableBuff(BuffType.HUNTER, BuffLogicType.GraceBuff);

    public override Task OnApplyEffect() => Bag.UseItemDirectly(GiftOids.HunterSigil);
}
