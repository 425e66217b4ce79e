namespace Game;

/// <summary>Explains a thing with a fixed text.</summary>
public sealed class StaticInfoLongPressTooltip : LongPressTooltip
{
    public string tooltipName = "";
    public string tooltipDescription = "";
    public Sprite? tooltipIcon;

    protected override void Explain() => LongPressButton.Explain(tooltipName, tooltipDescription, tooltipIcon);
}
