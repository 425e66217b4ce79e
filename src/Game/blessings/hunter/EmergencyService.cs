/*
 * Each use of an item raises maximum health and heals.
 */
namespace Game;

/// <summary>顺手包扎</summary>
public sealed class EmergencyService : HookedBlessing, IFedByItems
{
    private const int Healing = 5;
    private const int Growth = 4;

    public bool IsHungry => true;

    public override string GetDescription() => $"使用消耗品时，生命值{Health(Healing)}，生命上限{Health(Growth)}";

    protected override void Listen(BlessingHooks on) => on.ItemUsed(EmergencyRecover);

    /// <summary>
    /// Growth goes first and healing second, the reverse of their order in the description.
    /// </summary>
    private Task EmergencyRecover(ItemSO _) => GrowAndHealAsync(Growth, Healing);
}
