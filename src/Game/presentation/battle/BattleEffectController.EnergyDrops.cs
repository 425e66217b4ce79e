/*
 * Shows a change of energy as drops that share one pool. ExecuteEnergyDropPhaseAsync fills the
 * pool, ExecuteEnergyDeletePhaseAsync marks the spent drops as removed, and
 * ExecuteEnergyCollectOrFeedbackPhaseAsync flies the others to the energy bar or destroys them, so
 * the phases must be awaited in this order with the same pool and state. Fades and flights are
 * started without being awaited; the fixed waits between them set the rhythm.
 */
namespace Game;

// A settlement of energy in three phases: the recovering marks burst into drops, spending takes the newest, the rest is collected.
public sealed partial class BattleEffectController
{
    private const float EnergySettlementFlashDuration = 0.5f;
    private const float EnergyDropFlyBurstDuration = 0.5f;
    private const float EnergyDropBurstStagger = 0.05f;
    private const float EnergyDropDeleteStagger = 0.035f;
    private const float EnergyDropDeleteDuration = 0.18f;
    private const float EnergyDropDeleteLift = 0.2f;
    private const float EnergyCollectFlyDuration = 0.4f;
    private const float ShortestCollectStagger = 0.03f;

    public static async Task PlaySequentialFlashAsync(IReadOnlyList<SceneObject> marks, float totalSeconds)
    {
        // Each mark gets an equal share, so 4 marks in 1 second flash 0.25 seconds apart. An empty
        // list never reaches the division.
        foreach (SceneObject mark in marks)
        {
            Flash(mark);
            await Pace.AfterSeconds(totalSeconds / marks.Count);
        }
    }

    public async Task<List<EnergyDropRuntime>> ExecuteEnergyDropPhaseAsync(
        IReadOnlyList<SceneObject> recoveryMarks, EnergySettlementVisualState state, ObjectFlyAnimator? flights)
    {
        List<EnergyDropRuntime> pool = [];
        if (recoveryMarks.Count == 0 || state.recoveryValue <= 0 || flights == null)
            return pool;
        DropAnimationConfig config = state.isCrystalMode ? flights.crystalFlyToBar : flights.energyFlyToBar;
        // Marks and the animator can be destroyed during the waits, so both are checked again
        // before each burst.
        foreach (SceneObject mark in recoveryMarks.Where(mark => mark != null && flights != null))
        {
            Flash(mark);
            // The pool's size at this moment becomes the spawn order, which the delete phase uses
            // to find the newest drop.
            foreach (SceneObject drop in BurstIntoDrops(mark, config, flights))
                pool.Add(new EnergyDropRuntime(drop, mark, pool.Count));
            await Pace.AfterSeconds(EnergySettlementFlashDuration / recoveryMarks.Count);
        }
        // The last burst gets time to fly out and lie still before the next phase touches its
        // drops.
        await Pace.AfterSeconds(config.StayDuration + EnergyDropFlyBurstDuration);
        return pool;
    }

    public async Task ExecuteEnergyDeletePhaseAsync(List<EnergyDropRuntime> pool, EnergySettlementVisualState state)
    {
        int left = Math.Min(state.totalSpendValue, pool.Count);
        // Sorting takes its list before the first removal, while TakeWhile reads the current count
        // before each drop. With 5 drops and 2 spent, numbers 4 and 3 go.
        foreach (EnergyDropRuntime drop in pool.Where(drop => !drop.removed).OrderByDescending(drop => drop.spawnOrder)
            .TakeWhile(_ => left > 0))
        {
            drop.removed = true;
            // A drop whose object is already gone is marked but does not count as spent, so an
            // older one goes in its place.
            if (drop.dropObj == null)
                continue;
            SimpleUIEffectCollection.FadeAndLiftAnimationAsync(drop.dropObj, EnergyDropDeleteDuration, EnergyDropDeleteLift).Forget();
            if (--left > 0)
                await Pace.AfterSeconds(EnergyDropDeleteStagger);
        }
    }

    public async Task ExecuteEnergyCollectOrFeedbackPhaseAsync(
        List<EnergyDropRuntime> pool, EnergySettlementVisualState state, RunningPanelNewCtrl? screen, ObjectFlyAnimator? flights)
    {
        // When nothing is collected, removed drops are taken in as well, so that the branch below
        // destroys those still fading.
        List<SceneObject> drops = [.. pool.Where(drop => !drop.removed || state.collectValue == 0).Select(drop => drop.dropObj)];
        drops.RemoveAll(drop => drop == null);
        if (state.collectValue > 0 && drops.Count > 0 && flights != null)
        {
            float flame = screen == null ? 0 : screen.GetEnergyStepAnimationDuration();
            // The departures are spread over the bar's own animation: 5 drops in 0.8 seconds leave
            // 0.2 apart. A single drop would divide by zero and gets 0.
            float stagger = drops.Count == 1 ? 0 : MathF.Max(ShortestCollectStagger, flame / (drops.Count - 1));
            ObjectFlyConfig flight = ObjectFlyConfig.Steal;
            flight.duration = EnergyCollectFlyDuration;
            flights.CollectFlyAnimationAsync(drops, screen == null ? Vector3.Zero : screen.playerEnergyPos.Position, flight, stagger)
                .Forget();
            // Only one flight's length is waited for, so the bar starts to move while later drops
            // are still on their way.
            await Pace.AfterSeconds(EnergyCollectFlyDuration);
        }
        else
        {
            drops.ForEach(drop => drop.Destroy());
        }
        if (screen != null && (state.collectValue > 0 || state.collectValue < 0 && state.currentValue != state.finalValue))
            await screen.PlayEnergyStepAnimationAsync();
    }

    private static List<SceneObject> BurstIntoDrops(SceneObject mark, DropAnimationConfig config, ObjectFlyAnimator flights)
    {
        float value = mark.Get<MistNumber>() is { } number ? GameManager.GetRuntimeMistNumberValue(number) : 1;
        Vector3 center = config.BurstCenter;
        // There is at least one drop, and halves round to even, so 2.5 gives 2. Halving the height
        // above the centre flattens the circle into an ellipse.
        List<Vector3> places = ObjectFlyAnimator
            .CalculateCirclePositions(center, Math.Max(1, (int)MathF.Round(value)), config.SpreadRadius, randomOffset: 15)
            .ConvertAll(place => place with { Y = (place.Y + center.Y) / 2 });
        List<SceneObject> drops = places.ConvertAll(_ => ObjectFlyAnimator.CreateDropAt(mark.Position, config));
        ObjectFlyConfig flight = ObjectFlyAnimator.CreateBurstConfigOverride(config);
        flight.duration = EnergyDropFlyBurstDuration;
        flights.MultiObjectFlyAnimationAsync(drops, mark.Position, places, flight, EnergyDropBurstStagger).Forget();
        return drops;
    }

    private static void Flash(SceneObject mark)
    {
        if (mark != null && mark.Get<DungeonDropNumberShow>() is { } look)
            look.PlayFlashEffect();
    }
}
