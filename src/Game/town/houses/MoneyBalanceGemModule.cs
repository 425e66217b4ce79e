/*
 * Shows three money counters and keeps them in step with the inventory. AddTo builds the counters
 * and remembers their labels and roots. While enabled, the component listens to the
 * InventoryManager, and each change leads to RefreshCounts, which rewrites the labels only when an
 * amount differs from the cached ones. Hiding a counter leaves the others where they are, since
 * their places are fixed when they are built.
 */
namespace Game;

/// <summary>The purse: gold and the two kinds of gems, always up to date. Holding a counter explains its money.</summary>
public sealed class MoneyBalanceGemModule : Component
{
    private const float Gap = 24;

    public Label goldenText = null!;
    public Label secretGemText = null!;
    public Label openGemText = null!;
    public SceneObject goldenRoot = null!;
    public SceneObject secretGemRoot = null!;
    public SceneObject openGemRoot = null!;

    /// <summary>
    /// Looked up again at each enabling. While it is null, the counters show 0.
    /// </summary>
    private InventoryManager? inventoryManager;
    /// <summary>
    /// The amounts last written to the labels. They start as zeros, so OnEnabled forces its
    /// refresh: an empty purse would otherwise count as unchanged and its labels would not be
    /// written.
    /// </summary>
    private (int Golden, int SecretGem, int OpenGem) cached;

    /// <summary>Three counters side by side, in a zone about 76 high.</summary>
    public static MoneyBalanceGemModule AddTo(SceneObject parent, Zone zone)
    {
        SceneObject root = parent.Box("Purse", zone);
        return root.Add<MoneyBalanceGemModule>(purse =>
        {
            purse.goldenText = Counter(root, zone, CurrencyKind.Golden, "#FFEDB0");
            purse.secretGemText = Counter(root, zone, CurrencyKind.SecretGem, "#D9CCFF");
            purse.openGemText = Counter(root, zone, CurrencyKind.OpenGem, "#FFD9C0");
            // The label's parent is the whole counter, so switching it off hides the strip and the
            // icon along with the number.
            purse.goldenRoot = purse.goldenText.Object.Parent!;
            purse.secretGemRoot = purse.secretGemText.Object.Parent!;
            purse.openGemRoot = purse.openGemText.Object.Parent!;
        });
    }

    public void SetShowGolden(bool show) => goldenRoot.Active = show;

    public void SetShowSecretGem(bool show) => secretGemRoot.Active = show;

    public void SetShowOpenGem(bool show) => openGemRoot.Active = show;

    public void RefreshCounts(bool forceUpdate)
    {
        (int Golden, int SecretGem, int OpenGem) counts = inventoryManager == null
            ? default
            : (inventoryManager.GetGolden().collapseNum, inventoryManager.GetSecretGem().collapseNum,
                inventoryManager.GetOpenGem().collapseNum);
        if (counts == cached && !forceUpdate)
            return;
        cached = counts;
        goldenText.Text = $"{counts.Golden}";
        secretGemText.Text = $"{counts.SecretGem}";
        openGemText.Text = $"{counts.OpenGem}";
    }

    protected override void OnEnabled()
    {
        inventoryManager = ServiceLocator.GetService<InventoryManager>();
        if (inventoryManager != null)
            inventoryManager.OnInventoryChanged += OnInventoryChanged;
        RefreshCounts(forceUpdate: true);
    }

    protected override void OnDisabled()
    {
        // The field still holds the manager subscribed to in OnEnabled, so the handler is removed
        // from the same instance and does not pile up when the panel is reopened.
        if (inventoryManager != null)
            inventoryManager.OnInventoryChanged -= OnInventoryChanged;
    }

    private static Label Counter(SceneObject purse, Zone row, CurrencyKind kind, Color color)
    {
        // Three equal widths with two gaps: a row of 1080 gives (1080 - 48) / 3 = 344, so
        // neighbouring counters start 368 apart.
        float width = (row.Width - 2 * Gap) / 3;
        float height = row.Height;
        SceneObject counter = purse.Picture($"{kind}", ((int)kind * (width + Gap), 0, width, height)).Object;
        counter.Trim("Strip", Zone.Inset(height * 0.3f, 8, 0, 8), "ui/counter");
        // The picture is found by adding the kind's number to the id of gold, so the kinds must be
        // numbered in step with the item ids. The same number sets the counter's place in the row.
        counter.Picture("Icon", (0, 0, height, height), $"item/{Currencies.GoldOid + (int)kind}");
        LongPressButton.Bind(counter, counter.Add<CurrencyLongPressTooltip>(tooltip => tooltip.kind = kind));
        return counter.Label("Count", Zone.Inset(height, 0, 24, 0), Lettering.Number.At(44).Outlined(3).In(color).Right.Shrinking);
    }

    /// <summary>
    /// Not forced, because a change to other items leaves these amounts as they were.
    /// </summary>
    private void OnInventoryChanged() => RefreshCounts(forceUpdate: false);
}
