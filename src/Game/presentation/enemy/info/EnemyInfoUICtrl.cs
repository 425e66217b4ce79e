/*
 * Lays out one entry of the info list by hand, from top to bottom. AddTo makes the row with its
 * bar and icon, and InitEnemyInfoSlot fills it. Each text is placed by Write, which returns its
 * lower end, and that value becomes the top of whatever follows. The last value sets the height of
 * the row, so the list's layout can stack rows of different heights.
 */
namespace Game;

/// <summary>One entry of the enemy's info panel: icon, title and text, and below them the entries that it holds.</summary>
public sealed class EnemyInfoUICtrl : Component
{
    /// <summary>An entry of this title lies in the mist.</summary>
    public const string LockedTitle = "???";

    private const float Margin = 20;
    private const float IconLeft = 28;
    private const float IconSize = 84;
    /// <summary>
    /// 28 + 84 + 20 = 132; the texts of sub-entries start at 132 + 48 + 12 = 192.
    /// </summary>
    private const float TextLeft = IconLeft + IconSize + Margin;
    private const float SubIconSize = 48;
    private const float SubTextLeft = TextLeft + SubIconSize + 12;
    private const float SubGap = 16;

    public Image sectionBar = null!;
    public Image iconBG = null!;
    public Image iconPic = null!;

    private float Width => Object.Rect!.Width;

    public static EnemyInfoUICtrl AddTo(SceneObject list, float width)
    {
        SceneObject row = list.Trim("Entry", (0, 0, width, IconSize), "ui/field").Object;
        return row.Add<EnemyInfoUICtrl>(entry =>
        {
            // The right inset of width - 15 leaves a strip from 8 to 15, so the bar is 7 wide at
            // the left edge.
            entry.sectionBar = row.Box("Section", Zone.Inset(8, 14, width - 15, 14)).Add<Image>(bar => bar.RaycastTarget = false);
            entry.iconBG = row.Picture("Ground", (IconLeft, Margin, IconSize, IconSize));
            entry.iconPic = entry.iconBG.Object.Picture("Icon", Zone.Inset(8));
        });
    }

    /// <summary>Fills it, once, and makes it as high as its texts.</summary>
    public void InitEnemyInfoSlot(EnemyDescription data, EnemyInfoPanelCtrl panel)
    {
        // Labels and sub-entries are added and not replaced, so a second call would lay new texts
        // over the old ones.
        sectionBar.Color = ColorOf(data.section);
        iconBG.Show(EnemyInfoPanelCtrl.GetBackgroundSprite(data.iconType));
        iconBG.Color = data.section == EnemyInfoSection.Action ? Color.White : Palette.Ink950;
        iconPic.Show(IconOf(data, panel));
        if (data.title == LockedTitle)
            AddMist();

        float bottom = Write(data.title, Lettering.Name.Gilded, TextLeft, Margin - 4);
        // The row never ends above its icon: a text that stops at 90 is raised to 20 + 84 = 104,
        // which makes the row 124 high.
        bottom = MathF.Max(Write(data.content, Lettering.Card, TextLeft, bottom), Margin + IconSize);
        foreach (EnemyDescription sub in data.subDescriptions)
            bottom = AddSubEntry(sub, IconOf(sub, panel), bottom + SubGap);
        Object.Rect!.Size = new Vector2(Width, bottom + Margin);
    }

    /// <summary>
    /// A named icon wins; with an empty name, or one that Find has no sprite for, the icon type
    /// decides.
    /// </summary>
    private static Sprite? IconOf(EnemyDescription entry, EnemyInfoPanelCtrl panel) =>
        (entry.iconName is { Length: > 0 } address ? Sprites.Find(address) : null) ?? panel.GetIconSprite(entry.iconType);

    private static Color ColorOf(EnemyInfoSection section) => section switch
    {
        EnemyInfoSection.Action => Palette.Wax400,
        EnemyInfoSection.Status => Palette.Glass400,
        EnemyInfoSection.Basic => Palette.Brass400,
        _ => "#B57BFF",
    };

    private void AddMist()
    {
        Image mist = Object.Picture("Mist", Zone.Inset(16, 4, 4, 4), "land/mist");
        mist.PreserveAspect = false;
        mist.Color = Palette.Glass200.WithAlpha(0.55f);
    }

    private float AddSubEntry(EnemyDescription sub, Sprite? icon, float top)
    {
        // Half the gap above the entry, less half the rule's own height of 2, puts the line in the
        // middle of the gap.
        Object.Trim("Rule", (TextLeft, top - SubGap / 2 - 1, Width - TextLeft - Margin, 2), "ui/fade/sideways").Color = Palette.Ink500;
        Object.Picture("Icon", (TextLeft, top + 2, SubIconSize, SubIconSize)).Show(icon);
        float bottom = Write(sub.title, Lettering.Name.At(36), SubTextLeft, top + 2);
        return Write(sub.content, Lettering.Card.In(Palette.Secondary), SubTextLeft, bottom);
    }

    /// <summary>Sets a text out to the right margin, and answers with where it ends.</summary>
    private float Write(string text, Lettering lettering, float left, float top)
    {
        // An empty text gets no label and takes no room, so the next one moves up into its place.
        if (text == "")
            return top;
        // The width must be known before the height, as the text wraps to it. In a row 968 wide a
        // main text gets 968 - 132 - 20 = 816.
        float width = Width - left - Margin;
        Label label = Object.Label("Text", Zone.Whole, lettering.FromTop, text);
        float height = MathF.Ceiling(label.PreferredSize(width).Y);
        label.Rect.Place(left, top, width, height);
        return top + height;
    }
}
