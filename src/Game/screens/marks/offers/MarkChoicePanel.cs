namespace Game;

/// <summary>Offers some marks of which one is taken: a tap arms it, and a button of the panel confirms.</summary>
public abstract class MarkChoicePanel : BasePanel
{
    private const float AppearSeconds = 0.25f;
    private const float AppearStagger = 0.04f;

    public SceneObject markRoot = null!;

    private readonly List<MarkChoiceSlotCtrl> slots = [];

    public IReadOnlyList<MarkChoiceSlotCtrl> Slots => slots;

    public MarkChoiceSlotCtrl? ArmedSlot { get; private set; }

    /// <summary>False while the offers come in, and once the choice is made.</summary>
    public virtual bool CanChoose => HasOpened && !IsDecided;

    public override bool ReleasePrefabOnClose => false;

    protected bool IsDecided { get; private set; }

    private bool HasOpened { get; set; }

    public void ArmSlot(MarkChoiceSlotCtrl slot)
    {
        if (!CanChoose)
            return;

        if (ArmedSlot != null && ArmedSlot != slot)
            ArmedSlot.SetHighlight(false);
        ArmedSlot = slot;
        slot.SetHighlight(true);
        RefreshButtons();
        AudioManager.PlaySfx("UI_Click_Small");
    }

    protected abstract List<MarkEntity> FetchOffers();

    /// <summary>Where offer <paramref name="index"/> of <paramref name="count"/> lies.</summary>
    protected abstract Zone PlaceOf(int index, int count);

    /// <summary>Writes what an offer is below it.</summary>
    protected abstract void Describe(MarkChoiceSlotCtrl slot, Zone place);

    protected abstract void RefreshButtons();

    /// <summary>Makes the armed offer the choice. Null when none is armed, or the choice is made already.</summary>
    protected MarkChoiceSlotCtrl? Commit()
    {
        if (!CanChoose || ArmedSlot == null)
            return null;

        IsDecided = true;
        ArmedSlot.SetHighlight(false);
        return ArmedSlot;
    }

    protected override void OnEnabled()
    {
        World.Block(this);
        BattleViews.OnScreen(screen => screen.OpenMarkShowPanel(true));
        RefreshButtons();
        ShowOffersAsync().Forget();
    }

    protected override void OnDisabled()
    {
        World.Unblock(this);
        BattleViews.OnScreen(screen => screen.OpenMarkShowPanel(false));
    }

    private async Task ShowOffersAsync()
    {
        try
        {
            List<MarkEntity> offers = FetchOffers();
            var appear = new Sequence();
            foreach ((int index, MarkEntity mark) in offers.Index())
            {
                Zone place = PlaceOf(index, offers.Count);
                var slot = MarkChoiceSlotCtrl.AddTo(markRoot, place, mark, ArmSlot);
                slots.Add(slot);
                Describe(slot, place);
                slot.Object.LocalScale = Vector2.Zero;
                _ = appear.Insert(Pace.Seconds(AppearStagger * index),
                    slot.Object.ScaleTo(1, Pace.Seconds(AppearSeconds)).WithEase(Ease.OutBack));
            }

            await appear.Unscaled().BoundTo(this);
        }
        finally
        {
            HasOpened = true;
        }
    }
}
