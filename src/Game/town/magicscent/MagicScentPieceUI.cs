/*
 * Builds and paints one scent's card. AddTo creates the parts, wires the button and paints for the
 * first time; after that Show repaints everything from the scent it is given. The locked look is
 * kept here, apart from the data, and overrides the level. A tap goes through Cycle to the
 * caller's cycleLevel, which makes the change; the card itself answers with a punch and a toast,
 * and a new level is painted when Show is called again.
 */
namespace Game;

/// <summary>The card of one scent: a tap turns it up by a level, and out after the last; a hold shows all its levels.</summary>
public sealed class MagicScentPieceUI : Component
{
    public const string HeatIcon = "flat/fire #FFD98A #FF8A3A";

    private static readonly string[] numerals = ["", "I", "II", "III", "IV"];
    private static readonly Color LockedTint = new(0.5f, 0.5f, 0.5f);

    private readonly List<Image> levelDots = [];
    private SceneObject border = null!;
    private SceneObject lockedMask = null!;
    private Image iconImage = null!;
    private Label levelText = null!;
    private Label effectText = null!;
    private Label heatText = null!;
    private LongPressButton press = null!;
    private bool looksLocked;

    public MagicScentData Data { get; private set; } = null!;

    public long DataOid => Data.oid;

    /// <summary>
    /// The first numeral is empty so that a level is its own index: 2 gives II. A level outside 0
    /// to 4 has no entry and is written in digits, so 5 gives 5.
    /// </summary>
    public static string NumeralOf(int level) => numerals.ElementAtOrDefault(level) ?? $"{level}";

    /// <param name="cycleLevel">Answers whether the level has changed.</param>
    public static MagicScentPieceUI AddTo(SceneObject list, MagicScentData scent, MagicScentDetailPopup popup, Func<long, bool> cycleLevel)
    {
        SceneObject root = list.Glass($"Scent_{scent.oid}", (0, 0, 1080, 220));
        return root.Add<MagicScentPieceUI>(card =>
        {
            card.AddParts(root, scent);
            card.press = root.Add<LongPressButton>(press =>
            {
                press.enablePressTremble = true;
                press.onClick = () => card.Cycle(cycleLevel);
                // Data is read when the hold begins, so the popup gets the scent that was shown
                // last, not the one the card was built with.
                press.onLongPressStart = () => popup.Show(card.Data, root.Rect!);
                press.onLongPressEnd = popup.Hide;
            });
            // Show does not read isUnlocked again; from here on the look changes through
            // SetVisualLocked and SetVisualUnlocked.
            card.looksLocked = !scent.isUnlocked;
            card.Show(scent);
        });
    }

    public void Show(MagicScentData scent)
    {
        Data = scent;
        int level = looksLocked ? 0 : scent.selectedLevel;
        iconImage.Color = looksLocked ? LockedTint : Color.White;
        lockedMask.Active = looksLocked;
        press.Enabled = !looksLocked;
        border.Active = level > 0;
        levelText.Text = level > 0 ? $"{NumeralOf(level)}级" : "";
        effectText.Text = level > 0 ? scent.currentDescription : scent.description;
        // An unlit scent shows no heat, and its text takes that room.
        Zone effect = (220, 84, level > 0 ? 630 : 830, 116);
        effect.ApplyTo(effectText.Rect);
        effectText.Color = level > 0 ? Palette.Body : Palette.Secondary;
        // The heat needs an entry for this level: level 2 shows it if heatValues holds two or
        // more.
        heatText.Object.Active = level > 0 && scent.heatValues.Count >= level;
        heatText.Text = $" +{scent.currentHeatValue}";
        // Dots count from 0, so level 2 of 3 lights the dots 0 and 1.
        foreach ((int index, Image dot) in levelDots.Index())
            dot.Sprite = Sprites.Get(index < level ? "ui/level-dot/on" : "ui/level-dot");
    }

    public void SetVisualLocked() => SetLook(isLocked: true);

    public void SetVisualUnlocked() => SetLook(isLocked: false);

    private void SetLook(bool isLocked)
    {
        looksLocked = isLocked;
        Show(Data);
    }

    private void Cycle(Func<long, bool> cycleLevel)
    {
        if (!cycleLevel(DataOid))
            return;
        PressFeedback.Punch(iconImage.Object);
        // cycleLevel must have brought Data up to date by now, as the toast reads the new level
        // from it. A scent that has just gone out is not selected and gets the punch alone.
        if (Data is { isSelected: true, currentDescription: not "" })
            UiPresentTool.showSystemToast($"{Data.name} {NumeralOf(Data.selectedLevel)}: {Data.currentDescription}", 1).Forget();
    }

    private void AddParts(SceneObject root, MagicScentData scent)
    {
        border = root.Trim("Border", Zone.Whole, $"ui/card/{MagicScentPanelCtrl.HeatColor}").Object;
        iconImage = root.Picture("Icon", (24, 25, 170, 170), scent.iconPath);
        root.Label("Name", (220, 22, 300, 54), Lettering.Name, scent.name);
        levelText = root.Label("Level", (500, 22, 160, 54), Lettering.Name.At(38).In(Palette.Brass300).Right);
        foreach (int index in Enumerable.Range(0, scent.maxLevel))
            levelDots.Add(root.Picture("Dot", (680 + 40 * index, 36, 28, 28)));
        effectText = root.Label("Effect", Zone.Whole, Lettering.Card.FromTop.Shrinking);
        heatText = root.Label("Heat", (930, 56, 130, 108), Lettering.Number.At(56).In(MagicScentPanelCtrl.HeatColor).Left);
        // A child of the heat label, so both are hidden together. It starts at 930 - 56 = 874,
        // clear of a lit scent's text, which ends at 220 + 630 = 850.
        heatText.Object.Picture("Flame", (-56, 24, 60, 60), HeatIcon);
        lockedMask = root.Picture("Lock", Zone.Around(109, 110, 130, 130), "catalog/lock").Object;
    }
}
