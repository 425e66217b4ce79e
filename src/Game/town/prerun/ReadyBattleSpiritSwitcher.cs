/*
 * Shows the chosen spirit and lets the arrows choose its neighbour. A step does not redraw the new
 * spirit itself: it hands the choice to SpiritManager, whose OnSelectionChanged leads back to
 * RefreshCurrent. Choices made elsewhere reach the display by the same way while this component is
 * enabled.
 */
namespace Game;

/// <summary>Steps through the spirits that have come; the one that is shown goes along.</summary>
public sealed class ReadyBattleSpiritSwitcher : Component
{
    public Label spiritNameText = null!;
    public Image spiritIcon = null!;
    public SceneObject nothingTips = null!;
    public Button previousButton = null!;
    public Button nextButton = null!;

    private List<SpiritCollecData> availableSpirits = [];

    public event Action<SpiritCollecData>? OnSpiritChanged;

    public SpiritCollecData? CurrentSpirit { get; private set; }

    /// <summary>-1 while nobody is chosen, so that the next one is the first.</summary>
    private int CurrentIndex => SpiritSelectionService.GetCurrentIndex(availableSpirits, CurrentSpirit);

    public SpiritCollecData? RefreshCurrent()
    {
        availableSpirits = SpiritSelectionService.GetAvailableSpirits();
        CurrentSpirit = SpiritSelectionService.GetCurrentSpirit(availableSpirits);
        spiritNameText.Text = CurrentSpirit?.name ?? "未选择精灵";
        spiritNameText.Object.Active = CurrentSpirit is not null;
        spiritIcon.Show(CurrentSpirit is null ? null : Sprites.Find(CurrentSpirit.iconPath));
        nothingTips.Active = CurrentSpirit is null;
        // With nobody chosen the index is -1: previous is off, and next is on as soon as there is
        // one spirit (-1 < 0), but off for an empty list (-1 < -1 fails).
        previousButton.Interactable = CurrentIndex > 0;
        nextButton.Interactable = CurrentIndex < availableSpirits.Count - 1;
        return CurrentSpirit;
    }

    /// <returns>Whether another spirit goes along now. The row stops at both ends.</returns>
    public bool SwitchSpiritByDirection(int direction)
    {
        RefreshCurrent();
        // Positions outside the list yield null and end the step, so neither end needs a check of
        // its own: from -1, a step back asks for -2 and finds nobody.
        if (availableSpirits.ElementAtOrDefault(CurrentIndex + direction) is not { } target
            || !SpiritManager.Instance.SelectSingleSpirit(target.oid))
            return false;
        PressFeedback.Punch(spiritIcon.Object);
        EquipmentSelectionToast.ShowEquipped(target.name);
        Guard.Run(OnSpiritChanged, target);
        return true;
    }

    protected override void OnCreated()
    {
        previousButton.Clicked = () => SwitchSpiritByDirection(-1);
        nextButton.Clicked = () => SwitchSpiritByDirection(1);
    }

    protected override void OnEnabled()
    {
        // The event belongs to the type and not to an instance, so it would hold on to this
        // component if OnDisabled did not unsubscribe.
        SpiritManager.OnSelectionChanged += OnSelectionChanged;
        RefreshCurrent();
    }

    protected override void OnDisabled() => SpiritManager.OnSelectionChanged -= OnSelectionChanged;

    private void OnSelectionChanged(List<long> selected) => RefreshCurrent();
}
