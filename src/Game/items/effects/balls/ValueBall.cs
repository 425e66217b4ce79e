/*
 * Leaves Changes at the base default of true, so one modifiable mark makes it usable.
 */
namespace Game;

/// <summary>Raises the numbers of marks.</summary>
public abstract class ValueBall(int raise) : MarkChoiceItem
{
    private const int Picks = 2;

    protected override Task Open(RunningPanelNewCtrl screen, List<MarkEntity> offer) =>
        screen.OpenChangeMarksValuePanel(offer, Picks, raise);
}
