using System.Collections;

namespace Game;

// Energy is paid: at the end of a turn, and for a hand refresh.
public sealed partial class EnergyFlameStageController
{
    public const float EnergyAnimEndPause = 0.15f;

    private const float StaggerDelay = 0.05f;
    private const float PunchDuration = 0.12f;
    private const float SegmentPause = 0.2f;
    private const float RemovalDuration = 0.85f * StaggerDelay;
    private const float AfterRemovalPause = 0.35f * PunchDuration;

    public static float EstimateLayeredGreenConvertDuration(LayeredEnergyBarState state) => PhaseDuration(state, state.GainUnits);

    /// <summary>About how long the cells take to settle, without the flames that fly in from the hand.</summary>
    public static float EstimateLayeredDuration(LayeredEnergyBarState state)
    {
        (float red, float green) = (PhaseDuration(state, state.SpendUnits), PhaseDuration(state, state.GainUnits));
        return red + green + (red > 0 && green > 0 ? SegmentPause : 0);
    }

    /// <summary>The cell that is turning blue once so much of the green has turned.</summary>
    public static int GetGreenFrontCellIndex(LayeredEnergyBarState state, float convertedUnits) =>
        state.CellsOver(state.CurrentUnits) + Math.Max(1, state.CellsOver(convertedUnits)) - 1;

    /// <summary>The red cells go out from the right, then the green ones turn blue. Every state on the way is reported.</summary>
    public Task PlayLayeredSettlementAsync(
        LayeredEnergyBarState state, Action<LayeredEnergyBarState> onStep, IEnumerator beforeGreenConvert)
    {
        return StartRoutine(Settle()).Completion;

        IEnumerator Settle()
        {
            RenderLayeredBar(state);
            onStep(state);
            yield return null;

            bool spends = state.SpendUnits > LayeredEnergyBarState.Trace;
            if (spends)
                yield return RemoveRed(state, onStep);
            if (state.GainUnits > LayeredEnergyBarState.Trace)
            {
                if (spends)
                    yield return Wait.Seconds(SegmentPause);
                yield return beforeGreenConvert;
                yield return ConvertGreen(state with { SpendUnits = 0 }, onStep);
            }
            yield return Wait.Seconds(EnergyAnimEndPause);
        }
    }

    /// <summary>The last blue flame flares up and is gone until the row is drawn again.</summary>
    public Task PlayStoredEnergySpendBurstAsync(float peakScale, float seconds)
    {
        EnergyCell? source = cells.FindLast(cell => cell.Look.Role == LayeredCellRole.Blue)
            ?? cells.FindLast(cell => cell.Look.Role != LayeredCellRole.Hidden);
        return source is null ? Task.CompletedTask : StartRoutine(EnergySpendBurst.Play(source, peakScale, seconds)).Completion;
    }

    private static float PhaseDuration(LayeredEnergyBarState state, float units) =>
        units > LayeredEnergyBarState.Trace ? state.CellsOver(units) * StaggerDelay + PunchDuration : 0;

    private IEnumerator RemoveRed(LayeredEnergyBarState state, Action<LayeredEnergyBarState> onStep)
    {
        for (int step = state.CellsOver(state.SpendUnits); step > 0; step--)
        {
            EnergyCell last = cells[Math.Clamp(state.CellsOver(state.RedAnchorUnits + state.SpendUnits) - 1, 0, cells.Count - 1)];
            state = state with { SpendUnits = step == 1 ? 0 : state.SpendUnits - state.UnitsPerCell };
            (float wide, float narrow) = (span, state.CellsOver(state.RedAnchorUnits + state.SpendUnits));
            yield return Glide.Over(RemovalDuration, progress =>
            {
                last.Alpha = 1 - Ease.InQuad(progress);
                Arrange(float.Lerp(wide, narrow, progress));
            });
            Draw(state);
            onStep(state);
        }
        yield return Wait.Seconds(AfterRemovalPause);
    }

    private IEnumerator ConvertGreen(LayeredEnergyBarState state, Action<LayeredEnergyBarState> onStep)
    {
        for (int step = state.CellsOver(state.GainUnits); step > 0; step--)
        {
            float turned = step == 1 ? state.GainUnits : state.UnitsPerCell;
            state = state with { CurrentUnits = state.CurrentUnits + turned, GainUnits = state.GainUnits - turned };
            Draw(state);
            onStep(state);
            yield return Wait.Seconds(StaggerDelay);
        }
        yield return Wait.Seconds(PunchDuration);
    }
}
