/*
 * Supplies the base choice flow with a colour test, under which a mark already of the target
 * colour counts as unchanged.
 */
namespace Game;

/// <summary>Gives marks another colour.</summary>
public abstract class ColorBall(ColorType color) : MarkChoiceItem
{
    private const int Picks = 3;

    protected override bool Changes(MarkEntity mark) => mark.colorType != color;

    protected override Task Open(RunningPanelNewCtrl screen, List<MarkEntity> offer) =>
        screen.OpenChangeMarkColorPanel(offer, Picks, color);
}
