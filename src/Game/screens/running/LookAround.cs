namespace Game;

/// <summary>The magnifying glass of a choice: it lifts the blessings, the bag and the bottle above the panel.</summary>
public static class LookAround
{
    public const string ToggleName = "LookAround";

    /// <param name="content">Gets the toggle, in this zone.</param>
    public static PanelInspectModeController AddTo(SceneObject page, SceneObject content, Zone zone)
    {
        Button toggle = content.RoundButton(ToggleName, zone, "magnifying-glass");
        Image catcher = page.Veil(1);
        return page.Add<PanelInspectModeController>(inspect =>
        {
            inspect.toggleButton = toggle;
            inspect.dimTapCatcher = catcher;
            inspect.maskAlpha = 0.6f;
            inspect.OnInspectStateChanged += toggle.Arm;
        });
    }

    /// <summary>When the panel opens: finds what is to be lifted, and puts away its buttons for using and selling.</summary>
    public static void Prepare(PanelInspectModeController inspect)
    {
        Button? bottle = BattleViews.Screen is { } screen ? screen.openDrawPileBtn : null;
        Component?[] parts = [RogueBuffDisplayPanel.Instance, DungeonInventoryPanel.Instance, bottle, inspect.toggleButton];
        foreach (Component? part in parts)
        {
            if (part != null)
                inspect.AddTarget(part.Object.GetOrAdd<Canvas>());
        }

        if (DungeonInventoryPanel.Instance is { } bag)
            bag.CloseSlidSlot();
        RunningShopPanelCtrl.StopSelling();
    }
}
