/*
 * Puts a button for one catalog kind on the page, and on a click has CatalogSubPanelCtrl load that
 * kind; the page in turn calls ShowFocus to mark the active button.
 */
namespace Game;

/// <summary>Turns the collection to the page of its kind.</summary>
public sealed class CatalogTypeButtonScript : Component
{
    public CatalogTypeEnum catalogType;

    private CatalogSubPanelCtrl parentPanel = null!;

    public static CatalogTypeButtonScript AddTo(CatalogSubPanelCtrl page, float x, CatalogTypeEnum type, string text, string motif)
    {
        // CollectionScene finds the button by this name, for example "MonsterPage".
        Button button = page.Object.GlassButton($"{type}Page", (x, 446, 344, 104), text).WithCaptionAt(38).Sounding("");
        Zone.Inset(76, 0, 16, 0).ApplyTo(button.Caption().Rect);
        button.Object.Picture("Glyph", Zone.Around(124, 52, 58, 58), $"flat/{motif}");
        return button.Object.Add<CatalogTypeButtonScript>(kind =>
        {
            kind.catalogType = type;
            kind.parentPanel = page;
            button.Clicked = kind.OnClick;
        });
    }

    public void ShowFocus(bool isFocused) => Object.Get<Button>()!.Arm(isFocused);

    private void OnClick()
    {
        // A click on the current kind would only rebuild the same cards, so it does nothing.
        if (parentPanel.CurrentType == catalogType)
            return;
        AudioManager.PlaySfx("Mat_Paper");
        parentPanel.LoadCatalog(catalogType);
    }
}
