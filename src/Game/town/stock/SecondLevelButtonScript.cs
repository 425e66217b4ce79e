/*
 * Ties a tab button to a kind of material and to the cellar panel above it. On being enabled it
 * finds the panel among its parents and registers; a tap then asks the panel for the focus, and
 * the panel calls back ShowFocus or HideFocus.
 */
namespace Game;

/// <summary>The cellar's tab for one kind of material.</summary>
public sealed class SecondLevelButtonScript : Component
{
    private const float FadeSeconds = 0.01f;

    public SecondTypeEnum type;

    /// <summary>Chosen when the cellar opens.</summary>
    public bool isPrimary;
    public SimpleButton look = null!;

    /// <summary>
    /// Null until a panel is found; taps are ignored until then.
    /// </summary>
    private StockUIPanelCtrl? panel;

    public static void AddTo(SceneObject parent, Zone zone, SecondTypeEnum kind, string text, bool isPrimary)
    {
        SimpleButton tab = parent.Tab($"Tab_{kind}", zone, text);
        tab.Object.Add<SecondLevelButtonScript>(script =>
        {
            script.type = kind;
            // Has to be set before the tab registers, since the panel reads it only then.
            script.isPrimary = isPrimary;
            script.look = tab;
            tab.Object.Get<Button>()!.Sounding("").Clicked = script.OnClick;
            // Only the chosen tab is switched off, and to tap it again is no mistake.
            tab.Object.Get<ButtonSkin>()!.refusalSound = "";
        });
    }

    public void OnClick()
    {
        if (panel != null && !look.IsChosen)
            panel.changeFocustSecondLevel(this);
    }

    public void ShowFocus() => look.ShowFocus(FadeSeconds);

    public void HideFocus() => look.HideFocus(FadeSeconds);

    protected override void OnEnabled()
    {
        panel = Object.GetInParents<StockUIPanelCtrl>();
        if (panel == null)
            Log.Info("InventoryUINotFound");
        else
            panel.registSecondLevelButton(this);
    }

    protected override void OnDisabled()
    {
        // Leaves the panel it registered with, without searching the parents again.
        if (panel != null)
            panel.UnregistSecondLevelButton(this);
    }
}
