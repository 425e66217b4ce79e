namespace Game;

/// <summary>Offers some marks of which one is taken: a tap arms it, and a button of the panel confirms.</summary>
public abstract class MarkChoicePanel : BasePanel
{
    private const float AppearSeconds = 0.25f;
    private const float AppearStagger = 0.04f;
    private const float RulesTop = 1620;
    private const float RulesWidth = 960;
    private const float RulesMargin = 40;

    public SceneObject markRoot = null!;
    public Label armedRules = null!;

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
        ShowRules(slot);
        RefreshButtons();
        AudioManager.PlaySfx("UI_Click_Small");
    }

    protected abstract List<MarkEntity> FetchOffers();

    /// <summary>Where offer <paramref name="index"/> of <paramref name="count"/> lies.</summary>
    protected abstract Zone PlaceOf(int index, int count);

    /// <summary>Writes what an offer is below it.</summary>
    protected abstract void Describe(MarkChoiceSlotCtrl slot, Zone place);

    protected abstract void RefreshButtons();

    /// <summary>Adds the place of the offers, and below the buttons the card that says what the armed one does.</summary>
    protected void LayOutOffers(SceneObject content)
    {
        markRoot = content.Layer("Marks");
        SceneObject card = content.Glass("ArmedRules", (120, RulesTop, RulesWidth, 200));
        card.Active = false;
        armedRules = card.Label("Rules", Zone.Inset(RulesMargin), Lettering.Body.FromTop);
    }

    /// <summary>Makes the armed offer the choice. Null when none is armed, or the choice is made already.</summary>
    protected MarkChoiceSlotCtrl? Commit()
    {
        if (!CanChoose || ArmedSlot.IfAlive() is not { } armed)
            return null;

        IsDecided = true;
        armed.SetHighlight(false);
        return armed;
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

    private void ShowRules(MarkChoiceSlotCtrl slot)
    {
        // Each text is a name, and below it the rule.
        List<string[]> rules = [.. MarkTooltip.BuildMarkEffectDescriptions(slot.look.Object.Get<MistNumber>()!, showColorAttribute: false)
            .Select(text => text.Split('\n', 2)).Where(lines => lines.Length == 2)];
        armedRules.Text = string.Join('\n', rules.Select(rule => $"<b><color={Palette.Brass300.ToHex()}>{rule[0]}</color></b>\n{rule[1]}"));
        SceneObject card = armedRules.Object.Parent!;
        card.Active = rules.Count > 0;
        float textHeight = MathF.Ceiling(armedRules.PreferredSize(RulesWidth - 2 * RulesMargin).Y);
        card.Rect!.Place(120, RulesTop, RulesWidth, textHeight + 2 * RulesMargin);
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
