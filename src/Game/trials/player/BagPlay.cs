using Engine.Testing;

namespace Game;

/// <summary>Before it plays a turn it drinks when it is hurt, keeps what only lasts a while for a hard fight, and uses all else.</summary>
public sealed class BagPlay : ScreenPlay
{
    private const float HurtBelow = 0.6f;
    private const int MarksWorthARecall = 3;

    /// <summary>Far more than a run brings; with hundreds of charges it would never come to its turn.</summary>
    private const int MostUsesAFight = 50;

    private int fight;
    private int uses;

    private static PlayerStatusController Player => BattleArena.Player;

    /// <summary>What the enemy could take in a bad turn.</summary>
    private static float Threat => 2 * BattleArena.Enemy.BasicData.attackPower;

    public override PlayPriority Priority => PlayPriority.Detour;

    public override bool TryPlay(AutoPlayer player)
    {
        if (DungeonInventoryPanel.Instance is not { } strip || BattleController.InstanceOrNull is not { IsWaitingForPlayer: true })
            return false;
        // While the slot slides the turn must not be ended.
        if (strip.Slots.Find(slot => slot.IsSlid) is { } open)
            return player.TryTap(open.useButton.Object) || !open.useButton.Object.Active;
        if (fight != player.Tally.Fights)
            uses = 0;
        fight = player.Tally.Fights;
        if (uses >= MostUsesAFight
            || strip.Slots.Find(slot => Finger.CanTap(slot.slideRoot) && IsWanted(slot.LinkedItem!, player)) is not { } chosen)
            return false;
        uses++;
        return player.TryTap(chosen.slideRoot);
    }

    private static bool IsWanted(ItemSO item, AutoPlayer player) =>
        player.Habits.Wanders ? DungeonInventoryManager.IsOfUse(item) && player.Whims.Chance(0.5f) : IsWorthUsing(item);

    private static bool IsWorthUsing(ItemSO item) => item.onUseEffect switch
    {
        null or VoidShopOrb or HeldEffectItem => false,
        HeavenCurePotion => Player.healthPoints < MathF.Min(Threat, HurtBelow * Player.maxHealthPoints),
        HealingItem => Player.healthPoints < Math.Clamp(Threat, HurtBelow * Player.maxHealthPoints, 0.9f * Player.maxHealthPoints),
        BasicConsumableBuffScript drink => drink.IsOfUse && BattleArena.Enemy.BasicData.category != EnemyCategory.Minion,
        EmpowerBall => MarkDeckService.Instance.OverloadZone.Count >= MarksWorthARecall,
        WoodFruit => Player.healthPoints > HurtBelow * Player.maxHealthPoints,
        _ => DungeonInventoryManager.IsOfUse(item),
    };
}
