namespace Game;

/// <summary>The row of flames that shows a <see cref="LayeredEnergyBarState"/>.</summary>
public sealed partial class EnergyFlameStageController : Component
{
    /// <summary>So many flames fit the row at their full size.</summary>
    public const int NormalThreshold = 15;

    /// <summary>A crowded row lets its flames overlap rather than shrink below this.</summary>
    private const float SmallestCell = 28;
    private const float RedPulseDuration = 0.42f;
    private const float OverloadedPulseShare = 0.7f;

    private readonly List<EnergyCell> cells = [];

    /// <summary>The number of cells that the row is centred and spaced for; in mid-motion a fraction.</summary>
    private float span;
    private Tween? redPulse;
    private Routine? transition;
    private LayeredEnergyBarState transitionTarget;

    /// <summary>What was last drawn.</summary>
    public LayeredEnergyBarState? Shown { get; private set; }

    public IReadOnlyList<EnergyCell> Cells => cells;

    /// <summary>The flame at the row's left end, which returning energy flies to.</summary>
    public Image Head => Cell(0).Flame;

    /// <summary>Shows a state at once.</summary>
    public void RenderLayeredBar(LayeredEnergyBarState state)
    {
        transition?.Stop();
        Draw(state);
        Arrange(state.CellCount);
    }

    protected override void OnDisabled()
    {
        StopAllIdleEffects();
        Shown = null;
    }

    private void Draw(LayeredEnergyBarState state)
    {
        Shown = state;
        for (int i = 0; i < Math.Max(cells.Count, state.CellCount); i++)
            Cell(i).Show(i < state.CellCount ? state.CellAt(i) : default);
        Pulse(state.SpendUnits > LayeredEnergyBarState.Trace, state.OverloadUnits / LayeredEnergyBarState.MaxPhysicalCells);
    }

    /// <param name="fittedCells">Spaces the flames as if there were so many.</param>
    private void Arrange(float cellCount, float? fittedCells = null)
    {
        span = cellCount;
        float pitch = MathF.Min(EnergyCell.FullSize, Object.Rect!.Width / MathF.Max(1, fittedCells ?? span));
        for (int i = 0; i < cells.Count; i++)
            cells[i].Place((i - (span - 1) / 2) * pitch, MathF.Max(pitch, SmallestCell));
    }

    private EnergyCell Cell(int index)
    {
        while (cells.Count <= index)
            cells.Add(new EnergyCell(Object, cells.Count));
        return cells[index];
    }

    // One beat for all red cells; the fuller the bar beyond its last cell, the faster.
    private void Pulse(bool isOn, float overload = 0)
    {
        if (!isOn)
        {
            redPulse?.Kill();
        }
        else if (redPulse is not { IsRunning: true })
        {
            redPulse = Tween.Run(RedPulseDuration * float.Lerp(1, OverloadedPulseShare, MathF.Min(1, overload)), Throb)
                .WithEase(Ease.InOutSine).WithLoops(-1, LoopMode.BackAndForth).BoundTo(this);
        }
    }

    private void Throb(float strength)
    {
        foreach (EnergyCell cell in cells)
            cell.Throb = strength;
    }
}
