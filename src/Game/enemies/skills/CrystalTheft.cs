namespace Game;

/// <summary>A thief's landed blow takes crystals from the run.</summary>
public static class CrystalTheft
{
    public const int Crystals = 10;

    private const int FlyingIcons = 3;

    /// <summary>Over when the crystals have flown from the counter to the thief.</summary>
    public static Task By(EnemyUniqueScriptBase thief, int crystals = Crystals)
    {
        if (DungeonInventoryManager.InstanceOrNull is { } bag)
            bag.LostCrystal(crystals);
        if (ObjectFlyAnimator.InstanceOrNull is not { playerFlyToEnemy: { } config } flights)
            return Task.CompletedTask;
        return flights.PlayDropAnimationWithConfigAsync(config, Currencies.CrystalOid, overrideSpawnPos: CounterPosition(),
            overrideTargetPos: thief.controller.Object.Position, overrideCount: FlyingIcons, renderTier: FlyRenderTier.RewardFx);
    }

    private static Vector3? CounterPosition() =>
        BattleViews.Screen is { } screen ? screen.playerCrystalPos.Position : null;
}
