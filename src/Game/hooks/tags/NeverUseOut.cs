/*
 * Gives an item a 50% chance at each use to get one charge back, by listening to its OnUseAction
 * from receipt until removal.
 */
namespace Game;

public sealed class NeverUseOut : ItemTagBasic
{
    public override string getName() => "用之不竭";

    public override string GetDescription() => "使用道具有<color=yellow>50%</color>的概率恢复<color=yellow>1</color>次使用次数";

    public override void receivingEffect(ItemSO item)
    {
        // Sets belongSO, which NeverFinish and removingEffect both rely on.
        base.receivingEffect(item);
        item.OnUseAction += NeverFinish;
    }

    public override void removingEffect() => belongSO?.OnUseAction -= NeverFinish;

    // The charge is back before the item looks whether it is used up.
    private void NeverFinish()
    {
        if (Chance.Rules.Chance(0.5f))
            DungeonInventoryManager.Instance.RestoreConsumableCharge(belongSO, 1, allowTemporaryOverflow: false).Forget();
    }
}
