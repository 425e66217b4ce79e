/*
 * Lays out three texts with linked keywords, holds each in turn and checks that the glossary cards
 * appear without covering the info popup. Then it opens the detail popup of a collection item,
 * where the cards must come without a hold and go when the popup is closed.
 */
namespace Game;

/// <summary>Keywords of every kind, explained while their text is held, wherever it stands.</summary>
public sealed class GlossaryScene : ScreenScene
{
    private const int Bomb = 230007;

    /// <summary>
    /// With no panel found this is the default rectangle of zero width, so the steps read a width
    /// above 0 as shown and equality with default as gone.
    /// </summary>
    private static Rect Cards => App.Current.Scenes.Find<KeywordGlossaryPanel>() is { } panel ? panel.Object.Rect!.ScreenRect() : default;

    protected override void Build()
    {
        Step("lay out texts", () =>
        {
            StartUp.LoadAll();
            ShowDesk();
            Text("types", (60, 1900, 200, 200), "boom", "lucky");
            Text("spells", (500, 1900, 200, 200), "overload", "steamcast", "bufftag:Golden");
            Text("items", (940, 60, 200, 200), "items:220009,220010");
        });
        foreach (string name in (string[])["types", "spells", "items"])
        {
            Step($"hold {name}", () => Hold(name));
            Check("the cards leave the popup free", () =>
                Cards.Width > 0 && !Cards.Overlaps(UiPresentTool.CurrentInfoPanelRect!.ScreenRect()));
            Picture(name);
            Step("let go", LetGo);
            // Waiting here keeps the cards of one text from being taken for those of the next.
            Until("the cards are gone", () => Cards == default);
        }
        Step("look at an item of the collection", () => CatalogDetailPopup.AddTo(Page).Show(
            new CatalogEntryData(DataMgr.CatalogEntry.All.Single(row => row.oid == Bomb), CatalogEntryState.Unlocked)));
        Pause(0.5f);
        Check("its keyword is explained at once", () => Cards.Width > 0);
        Picture("collection");
        Step("put it back", () => Tap(CatalogDetailPopup.CloseName));
        Until("the cards go with it", () => Cards == default);
    }

    /// <summary>
    /// Each key serves both as the link's id and as its visible text, so the raw key is what
    /// appears on the glass.
    /// </summary>
    private static void Text(string name, Zone zone, params string[] keys) =>
        Page.Glass(name, zone).ExplainOnHold(
            "关键词", string.Join('、', keys.Select(key => $"<color=#B57BFF><link=\"{key}\">{key}</link></color>")));
}
