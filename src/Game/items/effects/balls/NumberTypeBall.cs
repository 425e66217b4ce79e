namespace Game;

/// <summary>Gives marks a number type in place of their own.</summary>
public abstract class NumberTypeBall(NumberType type, int picks = 2) : MarkChoiceItem
{
    protected override bool Changes(MarkEntity mark) => !mark.numberType.Contains(type);

    protected override Task Open(RunningPanelNewCtrl screen, List<MarkEntity> offer) =>
        screen.OpenChangeMarkNumberTypePanel(offer, picks, [type]);
}
