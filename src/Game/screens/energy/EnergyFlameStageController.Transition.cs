using System.Collections;
using static Game.LayeredEnergyBarState;

namespace Game;

// From one preview to the next, while the player arranges marks.
public sealed partial class EnergyFlameStageController
{
    private const float PreviewCellStaggerDelay = 0.05f;
    private const float PreviewCellFadeDuration = 0.12f;

    public static float GetPreviewTransitionDuration(LayeredEnergyBarState from, LayeredEnergyBarState to)
    {
        float seconds = Differ(from.CapacityUnits, to.CapacityUnits) ? 0.25f : Differ(from.SpendUnits, to.SpendUnits) ? 0.18f : 0.15f;
        int changedCells = Math.Abs(from.CellCount - to.CellCount);
        return MathF.Max(seconds, PreviewCellStaggerDelay * (changedCells - 1) + PreviewCellFadeDuration);
    }

    /// <summary>Whether the flames begin, or cease, to be crowded.</summary>
    public static bool CrossesCellTier(LayeredEnergyBarState from, LayeredEnergyBarState to) =>
        from.CellCount > NormalThreshold != to.CellCount > NormalThreshold;

    /// <summary>The number of cells that a state's row is spaced for.</summary>
    public static int GetEffectiveMaxCellsForCapacity(LayeredEnergyBarState state) =>
        state.CellCount == 0 ? 0 : Math.Max(NormalThreshold, state.CellCount);

    /// <summary>Glides to a state from wherever the row is; the first state is shown at once.</summary>
    public void MoveTo(LayeredEnergyBarState target)
    {
        if (transition is { IsRunning: true } && transitionTarget.ApproxEquals(target))
            return;
        if (Shown is not { } from || from.ApproxEquals(target))
        {
            RenderLayeredBar(target);
            return;
        }
        transition?.Stop();
        transitionTarget = target;
        transition = StartRoutine(Transition(from, target));
    }

    /// <summary>Shows a state at once and glides only its spacing. Any other state that is shown meanwhile ends it.</summary>
    public Task PlayLayoutTransitionAsync(
        LayeredEnergyBarState target, float fromMaxCells, float toMaxCells, float seconds, EaseFunction ease)
    {
        RenderLayeredBar(target);
        transitionTarget = target;
        transition = StartRoutine(Respace());
        return transition.Completion;

        IEnumerator Respace()
        {
            yield return Glide.Over(seconds, progress =>
                Arrange(target.CellCount, float.Lerp(fromMaxCells, toMaxCells, Math.Clamp(ease(progress), 0, 1))));
            Arrange(target.CellCount);
        }
    }

    /// <summary>Whatever glide is under way, the row stands at its end.</summary>
    public void CancelLayoutTransition()
    {
        if (transition is { IsRunning: true })
            RenderLayeredBar(transitionTarget);
    }

    /// <summary>A change for the worse snaps in.</summary>
    private static EaseFunction GetPreviewTransitionEase(LayeredEnergyBarState from, LayeredEnergyBarState to) =>
        Exceeds(to.SpendUnits, from.SpendUnits) || Exceeds(from.GainUnits, to.GainUnits) ? Ease.OutBack : Ease.OutQuad;

    private static bool Exceeds(float a, float b) => a > b && Differ(a, b);

    private IEnumerator Transition(LayeredEnergyBarState from, LayeredEnergyBarState to)
    {
        float seconds = GetPreviewTransitionDuration(from, to);
        EaseFunction ease = GetPreviewTransitionEase(from, to);
        float widest = MathF.Max(from.CapacityUnits, to.CapacityUnits);
        float slack = MathF.Max(0, span - from.CellCount);
        yield return Glide.Over(seconds, progress =>
        {
            float eased = MathF.Min(1, ease(progress));
            LayeredEnergyBarState between = LerpLayeredState(from, to, eased);
            Draw(from.CellCount == to.CellCount ? between : between with { CapacityUnits = widest });
            Shown = between;
            Arrange(ApplyStaggerCellFade(from, to, progress * seconds) + slack * (1 - eased));
        });
        Draw(to);
        Arrange(to.CellCount);
    }

    /// <summary>
    /// New cells come one after the other from the left; those that go leave from the right. Answers how many are there now.
    /// </summary>
    private float ApplyStaggerCellFade(LayeredEnergyBarState from, LayeredEnergyBarState to, float elapsed)
    {
        bool grows = to.CellCount > from.CellCount;
        float present = Math.Min(from.CellCount, to.CellCount);
        for (int turn = 0; turn < Math.Abs(to.CellCount - from.CellCount); turn++)
        {
            int index = grows ? from.CellCount + turn : from.CellCount - 1 - turn;
            float faded = Math.Clamp((elapsed - PreviewCellStaggerDelay * turn) / PreviewCellFadeDuration, 0, 1);
            if (cells[index].Look.Role == LayeredCellRole.Hidden)
                cells[index].Show((grows ? to : from).CellAt(index));
            cells[index].Alpha = grows ? faded : 1 - faded;
            present += cells[index].Alpha;
        }
        return present;
    }
}
