/*
 * Plays through the look and spacing of energy rows as steps with checks. Build first adds seven
 * rows, then an eighth whose spacing glides, and AddRow appends each to the shared list. Later
 * steps find their rows by position from the end, so the order of the steps matters.
 */
namespace Game;

/// <summary>A row of flames by itself: the six stages, and a spacing that glides.</summary>
public sealed class EnergyStagesScene : ScreenScene
{
    private static readonly LayeredEnergyBarState ten = LayeredEnergyBarState.Holding(10, isCrystalMode: false);

    private readonly List<EnergyFlameStageController> rows = [];

    /// <summary>
    /// Measured between the head flame and the second cell of the newest row.
    /// </summary>
    private float Pitch => rows[^1].Cells[1].Flame.Rect.AnchoredPosition.X - rows[^1].Head.Rect.AnchoredPosition.X;

    protected override void Build()
    {
        Step("ten flames stand for more and more energy", () =>
        {
            Camera.Main!.Background = "#1C2733";
            foreach (int energy in new[] { 10, 14, 24, 34, 44, 54, 70 })
                AddRow($"{energy}").UpdateIdleEffects(energy);
        });
        Step("spread a crowded row", () => AddRow("10").PlayLayoutTransitionAsync(ten, 40, 15, 1, Ease.Linear).Forget());
        Pause(0.5f);
        // Halfway through the linear second from 40 to 15 the spacing is about 27.5.
        Check("it is on its way", () => Pitch is > 20 and < 30);
        Picture("stages");
        Step("cut it short", () => rows[^1].CancelLayoutTransition());
        Check("it has its own spacing", () => Pitch == EnergyCell.FullSize);
        // This task is returned, not forgotten as above, since the next check looks at the end of
        // the glide.
        Step("let it glide to a wrong end", () => rows[^1].PlayLayoutTransitionAsync(ten, 15, 40, 0.2f, Ease.OutBack));
        Check("it has its own spacing again", () => Pitch == EnergyCell.FullSize);
        // The newest row is the one that glided, so the last stage, with 70 energy, is second from
        // the end.
        Step("draw the last stage's row anew", () => rows[^2].RenderLayeredBar(ten));
        Check("its flames are blue and small again", () =>
            rows[^2].Head.Sprite == EnergyCell.SpriteOf(LayeredCellRole.Blue) && rows[^2].Head.Rect.Width == EnergyCell.FullSize);
    }

    private EnergyFlameStageController AddRow(string caption)
    {
        // The count is read before the row is added: the first row stands at 800, the eighth at
        // 1710.
        float y = 800 + 130 * rows.Count;
        Page.Label("Energy", (130, y, 120, 44), Lettering.Name.Right, caption);
        rows.Add(Page.Box("Row", (254, y, 692, 44)).Add<EnergyFlameStageController>());
        rows[^1].RenderLayeredBar(ten);
        return rows[^1];
    }
}
