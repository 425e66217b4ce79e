namespace Game;

/// <summary>A row of tabs that share one picture: the resting ones are dimmed, the chosen one cannot be tapped.</summary>
public sealed class HouseTabs : Component
{
    private const float Gap = 12;

    private static readonly Color SelectedTabTint = Color.White;
    private static readonly Color UnselectedTabTint = new(0.55f, 0.55f, 0.55f);
    private static readonly Color UnselectedTabHoverTint = new(0.7f, 0.7f, 0.7f);
    private static readonly Color UnselectedTabPressedTint = new(0.85f, 0.85f, 0.85f);
    private static readonly Color UnselectedLabel = new(0.5f, 0.5f, 0.5f);

    public List<Button> buttons = [];

    /// <summary>A tap is silent: whoever is called decides whether it counts.</summary>
    public static HouseTabs AddTo(SceneObject parent, Zone zone, params (string Name, string Text, Action Clicked)[] tabs) =>
        parent.Box("Tabs", zone).Add<HouseTabs>(row =>
        {
            float width = (zone.Width + Gap) / tabs.Length - Gap;
            foreach ((int index, (string name, string text, Action clicked)) in tabs.Index())
            {
                SceneObject tab = row.Object.Plate(name, (index * (width + Gap), 0, width, zone.Height), "ui/tab/on").Object;
                tab.Label("Caption", Zone.Whole, Lettering.Name.At(38).Centered, text);
                row.buttons.Add(tab.AsButton(clicked).Sounding(""));
                // Only the chosen tab is switched off, and to tap it again is no mistake.
                tab.Get<ButtonSkin>()!.refusalSound = "UI_Click_Small";
            }
        });

    public void Select(int chosen)
    {
        foreach ((int index, Button button) in buttons.Index())
            SetTabVisual(button, index == chosen);
    }

    private static void SetTabVisual(Button button, bool isSelected)
    {
        Color resting = isSelected ? SelectedTabTint : UnselectedTabTint;
        Color hovered = isSelected ? SelectedTabTint : UnselectedTabHoverTint;
        Color pressed = isSelected ? SelectedTabTint : UnselectedTabPressedTint;
        button.Look = button.Look with
        {
            Normal = resting,
            Highlighted = hovered,
            Pressed = pressed,
            Selected = hovered,
            Disabled = resting,
        };
        button.Interactable = !isSelected;
        // A control takes up a new look only when its state changes, which it does not while its panel is still opening.
        button.Object.Get<Image>()!.Tint = resting;
        button.Object.GetInChildren<Label>(includeInactive: true)!.Color = isSelected ? Color.White : UnselectedLabel;
    }
}
