/*
 * Lays the entries of a price side by side and blinks those that cannot be paid. BuildCosts
 * replaces the entries, while UpdateAffordability only recolours the present ones. Both BuildCosts
 * and FlashInsufficientCosts stop running routines first, so two flashes do not fight over the
 * same colours.
 */
using System.Collections;

namespace Game;

/// <summary>A whole price, its lines side by side. What cannot be paid blinks when the player tries all the same.</summary>
public sealed class CostRow : Component
{
    private const int FlashSteps = 6;
    private const float FlashStepSeconds = 0.1f;

    /// <summary>
    /// Entries receive their resting colours in BuildCosts, so set these before calling it.
    /// </summary>
    public Color affordableColor = Color.White;
    public Color unaffordableColor = Palette.Loss;
    public string timesSign = "x";

    public List<CostEntryView> Entries => Object.GetAllInChildren<CostEntryView>(includeInactive: true);

    public static CostRow AddTo(SceneObject parent, Zone zone, Alignment alignment = Alignment.MiddleLeft)
    {
        SceneObject root = parent.Box("Costs", zone);
        root.Add<HorizontalLayout>(row =>
        {
            row.Spacing = 40;
            row.ChildAlignment = alignment;
        });
        return root.Add<CostRow>();
    }

    public void BuildCosts(IEnumerable<CostItem> costs)
    {
        // Stopped before the children are cleared, so that no flash goes on colouring removed
        // entries.
        StopRoutines();
        Object.Clear();
        foreach (CostItem cost in costs)
            CostEntryView.AddTo(Object).Setup(cost, affordableColor, unaffordableColor, timesSign);
    }

    public void UpdateAffordability() => Entries.ForEach(entry => entry.SetAffordability());

    public void FlashInsufficientCosts()
    {
        StopRoutines();
        StartRoutine(Flash(Entries.FindAll(entry => !entry.IsAffordable)));
    }

    private IEnumerator Flash(List<CostEntryView> lacking)
    {
        try
        {
            for (int step = 0; step < FlashSteps; step++)
            {
                // Even steps are white and odd ones use the loss colour: six steps of 0.1 seconds
                // make three blinks in 0.6 seconds.
                Color color = step % 2 == 0 ? Color.White : unaffordableColor;
                lacking.ForEach(entry => entry.SetTempColor(color));
                yield return Wait.Seconds(FlashStepSeconds);
            }
        }
        finally
        {
            // Runs after the last step and also if the iterator is disposed midway, so a blink
            // colour does not stay behind.
            lacking.ForEach(entry => entry.ResetColor());
        }
    }
}
