/*
 * Shows one catalog entry enlarged, with its name, effect and unlock condition, above the catalog
 * page. AddTo builds it once and leaves it inactive; Show refills the same parts for each card and
 * switches it on, and Hide switches it off. Whether the entry is unlocked decides between the real
 * texts and a secret. The keyword glossary opens with Show and closes in OnDisabled.
 */
namespace Game;

/// <summary>One card of the collection from close by.</summary>
public sealed class CatalogDetailPopup : Component
{
    public const string CloseName = "CloseDetail";

    private const string Secret = "???";
    private const float PreviewScale = 1.4f;

    /// <summary>
    /// Tint for the picture of an entry that is not unlocked: it hints at the shape while the texts
    /// stay secret.
    /// </summary>
    private static readonly Color Silhouette = new(0.2f, 0.22f, 0.26f);

    public Image itemIcon = null!;
    public Image rarityFrame = null!;
    public Label previewNameText = null!;
    public Label titleText = null!;
    public Label effectText = null!;
    public Label unlockConditionText = null!;

    /// <summary>Where the card comes to rest.</summary>
    private RectNode cardPlace = null!;

    public bool IsShowing => Object.Active;

    public static CatalogDetailPopup AddTo(SceneObject page)
    {
        SceneObject root = page.Layer("Detail");
        root.Active = false;
        return root.Add<CatalogDetailPopup>(popup => popup.LayOut(root));
    }

    public void Show(CatalogEntryData card)
    {
        AudioManager.PlaySfx("UI_Popup");
        CatalogEntryInfo info = card.entry;
        bool isUnlocked = card.state == CatalogEntryState.Unlocked;
        // The popup is reused, so window, picture, tint and frame are set on each call; otherwise
        // the card shown before would shine through.
        CatalogCardUICtrl.WindowFor(info.catalogType).ApplyTo(itemIcon.Rect);
        itemIcon.Show(info.image);
        itemIcon.Color = isUnlocked ? Color.White : Silhouette;
        rarityFrame.Show(CatalogSubPanelCtrl.GetRarityFrame(info.catalogType, info.rarity));
        titleText.Text = previewNameText.Text = isUnlocked ? info.name : Secret;
        // For a locked monster this reads "怪物效果：???", with the label in bold.
        effectText.Text = $"<b>{EffectLabelOf(info.catalogType)}：</b>{(isUnlocked ? info.description : Secret)}";
        unlockConditionText.Text = $"<b>解锁条件：</b>{(isUnlocked ? "已解锁" : Secret)}";
        Object.Active = true;
        // Looks for keywords in the text as displayed, so those of a secret description are not
        // found and not given away.
        List<GlossaryEntry> keywords = KeywordGlossaryRegistry.ResolveFromMarkup(effectText.Text);
        KeywordGlossaryController.Show(keywords, GlossaryAnchor.FromRect(cardPlace), GlossaryPlacement.Above);
    }

    public void Hide()
    {
        AudioManager.PlaySfx("UI_Cancel");
        Object.Active = false;
    }

    /// <summary>
    /// Hide reaches this by switching the object off. Closing the glossary here and not in Hide
    /// also covers the popup going inactive in another way.
    /// </summary>
    protected override void OnDisabled() => KeywordGlossaryController.Close();

    /// <summary>
    /// A kind without an arm of its own gets the general label.
    /// </summary>
    private static string EffectLabelOf(CatalogTypeEnum type) => type switch
    {
        CatalogTypeEnum.Item => "道具效果",
        CatalogTypeEnum.Monster => "怪物效果",
        CatalogTypeEnum.Blessing => "祝福效果",
        CatalogTypeEnum.Engraving => "刻印效果",
        CatalogTypeEnum.Character => "角色介绍",
        _ => "效果",
    };

    private void LayOut(SceneObject root)
    {
        root.Veil(0.78f, Hide);
        cardPlace = root.Box("Place", (90, 760, 1020, 1030)).Rect!;
        SceneObject card = cardPlace.Object.Glass("Card", (0, 0, cardPlace.Width, cardPlace.Height));
        card.Add<RiseIn>();
        // Built at the card's own size and then scaled by 1.4, so 252 x 310 appears as about 353 x
        // 434. Window and name inside can thus use the same coordinates as on the card.
        rarityFrame = card.Picture("Preview", Zone.Around(510, 264, CatalogCardUICtrl.Size.X, CatalogCardUICtrl.Size.Y));
        rarityFrame.Object.LocalScale = new Vector2(PreviewScale);
        itemIcon = rarityFrame.Object.Picture("Icon", Zone.Whole);
        previewNameText = rarityFrame.Object.Label("Name", (6, 245, 240, 60), Lettering.Name.At(32).Shadowed(3).Centered.OnOneLine);
        titleText = card.Label("Title", (110, 506, 800, 64), Lettering.Heading.Gilded.Centered);
        card.Rule(60, 590, 900);
        effectText = card.Label("Effect", (60, 610, 900, 310), Lettering.Body.At(40).Shrinking);
        unlockConditionText = card.Label("Unlock", (60, 936, 900, 50), Lettering.Label.In(Palette.Secondary).Centered);
        card.RoundButton(CloseName, (890, 30, 104, 104), "cancel", Hide).Sounding("");
    }
}
