/*
 * Draws one item of a price and colours its amount by whether the cost is held. Setup must follow
 * AddTo before other methods are used, since it supplies the cost and both colours.
 * SetAffordability chooses the lasting baseColor, while SetTempColor paints over it without
 * changing it, so that ResetColor can restore it after a blink.
 */
namespace Game;

/// <summary>One line of a price: the item's picture, and an amount whose colour says whether it can be paid.</summary>
public sealed class CostEntryView : Component
{
    public const float Height = 64;

    private const float AmountLeft = Height + 14;

    public Label amountText = null!;
    public Image iconImage = null!;

    private CostItem cost = null!;
    private Color affordableColor;
    private Color unaffordableColor;
    private Color baseColor;

    public bool IsAffordable => cost.IsHeld;

    public static CostEntryView AddTo(SceneObject parent)
    {
        SceneObject root = parent.Picture("Cost", (0, 0, Height, Height)).Object;
        return root.Add<CostEntryView>(entry =>
        {
            entry.iconImage = root.Picture("Icon", (0, 0, Height, Height));
            entry.amountText = root.Label("Amount", Zone.Inset(AmountLeft, 0, 0, 0), Lettering.Number.At(38).Outlined(4).Left);
        });
    }

    public void Setup(CostItem price, Color affordable, Color unaffordable, string timesSign = "x")
    {
        cost = price;
        affordableColor = affordable;
        unaffordableColor = unaffordable;
        amountText.Text = $"{timesSign}{price.Amount}";
        // Measured only once the text is set, as the width depends on it: a text 50 wide gives 64
        // + 14 + 50 = 128.
        Object.Rect!.Width = AmountLeft + amountText.PreferredSize().X;
        ItemSO item = InventoryManager.CreateEmptyItem(price.Oid);
        iconImage.Show(item.imageUI);
        Object.ExplainOnHold(item.ObjectName, item.description);
        SetAffordability();
    }

    public void SetAffordability()
    {
        baseColor = IsAffordable ? affordableColor : unaffordableColor;
        ResetColor();
    }

    public void SetTempColor(Color color) => amountText.Color = color;

    public void ResetColor() => amountText.Color = baseColor;
}
