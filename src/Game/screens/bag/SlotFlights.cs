namespace Game;

/// <summary>How the picture of an item or a blessing flies into its slot. A failure is logged, and every flight ends.</summary>
public static class SlotFlights
{
    private const float BurstRadius = 1.5f;
    private const float BurstHoldMilliseconds = 1000;

    public static Vector3 ScreenCenter => BattleViews.Screen is { } screen ? screen.Object.Position : Vector3.Zero;

    private static ObjectFlyConfig IntoSlot => new() { pathType = FlyPathType.Bezier, bezierControlOffset = new Vector3(0, 5, 0) };

    /// <param name="amount">For its badge.</param>
    public static Task FlyInAsync(Sprite? picture, Vector3 from, SceneObject slot, int amount = 0) => FlyAsync(picture, (flights, icon) =>
    {
        UIFlyAmountBadge.AttachTo(icon, amount);
        return flights.ObjectFlyAnimationAsync(icon, from, slot.Position, IntoSlot);
    });

    /// <summary>As one of several that scatter in the middle of the screen and rest there first.</summary>
    public static Task BurstInAsync(Sprite? picture, Vector3 from, SceneObject slot, int index, int count) =>
        FlyAsync(picture, async (flights, icon) =>
        {
            await flights.ObjectFlyAnimationAsync(icon, from, ScatterPoint(index, count), ObjectFlyConfig.TreasureBurst);
            await Pace.After(BurstHoldMilliseconds);
            if (icon != null && slot != null)
                await flights.ObjectFlyAnimationAsync(icon, icon.Position, slot.Position, IntoSlot);
        });

    private static async Task FlyAsync(Sprite? picture, Func<ObjectFlyAnimator, SceneObject, Task> fly)
    {
        // Nothing flies while play is halted, and whoever halted it may be waiting for this flight.
        if (Time.Scale == 0 || ObjectFlyAnimator.InstanceOrNull is not { } flights
            || GlobalUIManager.Instance.RewardFxRoot is not { } layer)
        {
            return;
        }
        Image icon = layer.Picture("FlyDummy", (0, 0, DungeonInventorySlot.Size, DungeonInventorySlot.Size));
        icon.Show(picture);
        await Guard.RunAsync(() => fly(flights, icon.Object));
        icon.Object.Destroy();
    }

    private static Vector3 ScatterPoint(int index, int count)
    {
        if (count == 1)
            return ScreenCenter;
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(360f / count * index + Chance.Looks.Range(-15f, 15f)));
        return ScreenCenter + BurstRadius * Chance.Looks.Range(0.7f, 1.3f) * new Vector3(cos, sin, 0);
    }
}
