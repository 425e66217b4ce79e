/*
 * Shows one recipe and switches it between an open and a paid look. AddTo builds the row through
 * LayOut, and Bind has to follow before the recipe's state is read. UpdateInteractivity refreshes
 * prices, button and stamp, while PlayPurchaseAnim leads from the open look to the paid one. The
 * panel decides when a craft happens; the row only reports the tap through the callback given to
 * Bind.
 */
namespace Game;

/// <summary>A recipe in the workshop's list: what it does, what it costs, and its button or the stamp that it is done.</summary>
public sealed class AlchemyItemSlotUICtrl : HouseRow
{
    private const float Height = 254;

    private static readonly Color PaidBackgroundTint = new(180 / 255f, 180 / 255f, 180 / 255f);
    private static readonly Color PaidContentTint = new(0.62f, 0.62f, 0.62f);

    public Image backgroundImage = null!;
    public Image iconImage = null!;
    public Label titleText = null!;
    public Label descriptionText = null!;
    public CostRow costs = null!;
    public Button craftButton = null!;
    public SceneObject repeatableBadge = null!;
    public SceneObject completedBadge = null!;

    /// <summary>
    /// Null until Bind, so Id, IsPaid and UpdateInteractivity must not be used before. It is read
    /// afresh each time, and the panel counts on IsPaid turning true right after a successful
    /// craft.
    /// </summary>
    private RecipeStatus status = null!;

    public override string Id => status.StaticData.Id;

    /// <summary>
    /// A repeatable recipe is never paid, however often it has been made.
    /// </summary>
    public bool IsPaid => !status.StaticData.Repeatable && status.RuntimeState.IsCompleted;

    /// <summary>
    /// Sorts ids by number, so that "9" comes before "10"; ids that are no integer go last.
    /// </summary>
    public int SortOid => int.TryParse(Id, out int number) ? number : int.MaxValue;

    private CanvasGroup CostsGroup => costs.Object.GetOrAdd<CanvasGroup>();

    public static AlchemyItemSlotUICtrl AddTo(SceneObject list)
    {
        SceneObject row = NewRow(list, "Recipe", Height);
        return row.Add<AlchemyItemSlotUICtrl>(slot => slot.LayOut(row));
    }

    public void Bind(RecipeStatus recipe, Action<string> onCraft)
    {
        // Comes first, because Id and IsPaid below read it.
        status = recipe;
        titleText.Text = recipe.StaticData.Name is { Length: > 0 } name ? name : Id;
        descriptionText.Text = recipe.StaticData.Description;
        repeatableBadge.Active = recipe.StaticData.Repeatable;
        // Hidden by alpha, not by deactivating, so that PlayPurchaseAnim can fade the same group.
        CostsGroup.Alpha = IsPaid ? 0 : 1;
        CostsGroup.BlocksPointer = !IsPaid;
        ShowPaid(IsPaid ? 1 : 0);
        craftButton.Clicked = () => onCraft(Id);
        costs.BuildCosts(recipe.StaticData.Costs);
        // Comes after BuildCosts, so that the new price entries are the ones checked.
        UpdateInteractivity();
    }

    /// <summary>Too high a price does not disable the button: a tap shows what is lacking.</summary>
    public void UpdateInteractivity()
    {
        costs.UpdateAffordability();
        craftButton.Object.Active = !IsPaid;
        craftButton.Interactable = status.RuntimeState.IsUnlocked && !IsPaid;
        completedBadge.Active = IsPaid;
    }

    public void SetRecipeIcon(Sprite? sprite)
    {
        // A sprite that could not be had leaves the present icon, and a call without a picture to
        // fill does nothing.
        if (iconImage != null && sprite is not null)
            iconImage.Sprite = sprite;
    }

    /// <summary>Pops, greys out and gets its stamp.</summary>
    public Tween PlayPurchaseAnim()
    {
        // Button and prices stop taking input at once, since the paid look arrives only over the
        // next moments.
        craftButton.Interactable = false;
        CostsGroup.BlocksPointer = false;
        CostsGroup.FadeTo(0, 0.2f).WithEase(Ease.InQuad);
        Tween.Run(0.3f, ShowPaid).WithEase(Ease.InQuad).BoundTo(this);
        // Only when the pop ends does the button give way to the stamp.
        return PlayPopAnim().OnComplete(UpdateInteractivity);
    }

    /// <summary>The purse has no counter for what a recipe makes, so the row says what has come.</summary>
    public void AnnounceProduct()
    {
        // An id of 0 or below means that the recipe makes no item, and nothing is announced.
        if (status.StaticData.ProductOid is > 0 and var oid)
            UiPresentTool.showFloatingPopup(craftButton.Object, $"{InventoryManager.CreateEmptyItem(oid).ObjectName} +1", topMost: true);
    }

    /// <summary>
    /// A share of 0 is the open look and 1 the paid one. At 0.5 the content tint is (1 + 0.62) / 2
    /// = 0.81, so a tween can pass through all shades.
    /// </summary>
    private void ShowPaid(float share)
    {
        backgroundImage.Color = Color.Lerp(Color.White, PaidBackgroundTint, share);
        iconImage.Tint = titleText.Tint = descriptionText.Tint = Color.Lerp(Color.White, PaidContentTint, share);
    }

    private void LayOut(SceneObject row)
    {
        HouseWords.Workshop words = HouseWords.All.AlchemyWorkshopPanel;
        // popScale and highlightImage belong to the base row.
        popScale = 1.5f;
        backgroundImage = row.Plate("Plate", Zone.Whole, "house/row");
        iconImage = row.Picture("Icon", (29, 30, 194, 194));
        titleText = row.Label("Title", (254, 14, 740, 60), Lettering.Name.At(44).In(Palette.Brass300).OnOneLine);
        descriptionText = row.Label("Description", (254, 66, 800, 92), Lettering.Card.FromTop.Shrinking);
        costs = CostRow.AddTo(row, (254, 177, 556, CostEntryView.Height));
        // The prices end at 254 + 556 = 810, which leaves 8 before the button; widening either
        // makes them overlap.
        craftButton = row.BrassButton("Craft", (818, 170, 240, 70), words.craft).Sounding("");
        repeatableBadge = row.Picture("Repeatable", (1002, 20, 46, 46), "restore").Object;
        repeatableBadge.ExplainOnHold(words.repeatable, words.repeatableBadge);
        completedBadge = row.Picture("Completed", Zone.Around(924, 198, 236, 84), "house/slip").Object;
        completedBadge.LocalRotation = 5;
        Lettering stamp = Lettering.Name.In("#A32020").Centered.With(style => style with { Font = Lettering.SerifBlack });
        completedBadge.Label("Stamp", Zone.Whole, stamp, words.craftedBadge);
        highlightImage = row.Trim("Highlight", Zone.Whole, "ui/round/30");
        highlightImage.Color = Palette.Brass300;
        highlightImage.Object.Active = false;
    }
}
