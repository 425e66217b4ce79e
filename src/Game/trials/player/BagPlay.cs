using Engine.Testing;

namespace Game;

/// <summary>Before it plays a turn it drinks when it is hurt, and tries out every other item that can be used.</summary>
public sealed class BagPlay : ScreenPlay
{
    private const float HurtBelow = 0.6f;

    private static PlayerStatusController Player => BattleArena.Player;

    public override PlayPriority Priority => PlayPriority.Detour;

    public override bool TryPlay(AutoPlayer player)
    {
        if (DungeonInventoryPanel.Instance is not { } strip || BattleController.InstanceOrNull is not { IsWaitingForPlayer: true })
            return false;
        // While the slot slides the turn must not be ended.
        if (strip.Slots.Find(slot => slot.IsSlid) is { } open)
            return player.TryTap(open.useButton.Object) || !open.useButton.Object.Active;
        return strip.Slots.Find(slot => Finger.CanTap(slot.slideRoot) && IsWorthUsing(slot.LinkedItem!)) is { } chosen
            && player.TryTap(chosen.slideRoot);
    }

    private static bool IsWorthUsing(ItemSO item) => item.onUseEffect switch
    {
        null or VoidShopOrb or HeldEffectItem => false,
        HealingItem => Player.healthPoints < HurtBelow * Player.maxHealthPoints,
        WoodFruit => Player.healthPoints > HurtBelow * Player.maxHealthPoints,
        var effect => effect.CanUse(),
    };
}
