namespace Game;

/// <summary>
/// What screens are written with. Each call adds a named child in a <see cref="Zone"/> and answers with the component that shows it.
/// Texts and pictures let the pointer through; plates, veils and controls stop it.
/// </summary>
public static partial class Theme
{
    private const float SheetHeight = 2550;

    /// <summary>Makes the root of a panel as large as the designs, in the middle of whatever canvas it is put on.</summary>
    public static SceneObject AsPage(this SceneObject root)
    {
        RectNode page = root.GetOrAdd<RectNode>();
        page.AnchorMin = page.AnchorMax = new Vector2(0.5f);
        page.Size = GameScreen.Size;
        return root;
    }

    /// <summary>An empty child.</summary>
    public static SceneObject Box(this SceneObject parent, string name, Zone zone) =>
        zone.ApplyTo(new SceneObject(name, parent).Add<RectNode>()).Object;

    public static Label Label(this SceneObject parent, string name, Zone zone, Lettering lettering, string text = "")
    {
        Label label = parent.Box(name, zone).Add<Label>(one =>
        {
            one.Text = text;
            one.RaycastTarget = false;
        });
        lettering.ApplyTo(label);
        return label;
    }

    /// <summary>A picture in its own shape, as large as fits. Without an address it is empty until it is given a sprite.</summary>
    public static Image Picture(this SceneObject parent, string name, Zone zone, string? address = null) =>
        parent.Box(name, zone).Add<Image>(image =>
        {
            image.Show(address is null ? null : Sprites.Get(address));
            image.PreserveAspect = true;
            image.RaycastTarget = false;
        });

    /// <summary>Gives a picture another sprite; none leaves it empty, where a bare image would turn white.</summary>
    public static void Show(this Image picture, Sprite? sprite) => picture.Sprite = sprite ?? Sprite.Nothing;

    /// <summary>
    /// A material such as "ui/well" that fills its zone; its corners keep their size. One with a grain that must not stretch
    /// is asked for in its size: "ui/parchment@1080x220".
    /// </summary>
    public static Image Plate(this SceneObject parent, string name, Zone zone, string address) => parent.Box(name, zone).MadeOf(address);

    /// <summary>A plate that only adorns, such as a frame or a glow: the pointer passes through it.</summary>
    public static Image Trim(this SceneObject parent, string name, Zone zone, string address) =>
        parent.Box(name, zone).MadeOf(address, stopsPointer: false);

    /// <summary>Makes the object itself a plate.</summary>
    public static Image MadeOf(this SceneObject target, string address, bool stopsPointer = true) =>
        target.Add<Image>(image =>
        {
            image.Sprite = Sprites.Get(address);
            image.Mode = SpriteMode.Sliced;
            image.RaycastTarget = stopsPointer;
        });

    /// <summary>A card of ink glass, on which rules stand.</summary>
    public static SceneObject Glass(this SceneObject parent, string name, Zone zone) => parent.Plate(name, zone, "ui/card").Object;

    /// <summary>A line of brass below a heading.</summary>
    public static Image Rule(this SceneObject parent, float x, float y, float width) => parent.Trim("Rule", (x, y, width, 4), "ui/rule");

    /// <summary>A small number on a dark pill, which grows to the left with it. The pill is the label's parent.</summary>
    public static Label Pill(this SceneObject parent, string name, Zone zone, string text = "")
    {
        Image pill = parent.Trim(name, zone, "ui/pill");
        pill.Rect.Pivot = new Vector2(1, 0.5f);
        zone.ApplyTo(pill.Rect);
        pill.Object.Add<LayoutElement>(element => element.MinWidth = zone.Width);
        pill.Object.Add<SizeFitter>(fitter => fitter.Horizontal = FitMode.PreferredSize);
        pill.Object.Add<HorizontalLayout>(row =>
        {
            row.Padding = new Padding(10, 10, 0, 0);
            row.ChildAlignment = Alignment.MiddleCenter;
            row.ControlsWidth = true;
        });
        Lettering digits = Lettering.Number.At(MathF.Max(32, zone.Height * 0.72f)).Outlined(0);
        return pill.Object.Label("Text", (0, 0, zone.Width, zone.Height), digits, text);
    }

    /// <summary>Dims all that lies behind a page, out to the bars. It fades in, unless it is to hide all.</summary>
    public static Image Veil(this SceneObject page, float strength = 0.7f, Action? tapped = null)
    {
        float beyond = GameScreen.WidestSize.X - GameScreen.Size.X;
        Image veil = page.Box("Veil", Zone.Inset(-beyond)).Add<Image>(image => image.Color = Palette.Ink950.WithAlpha(strength));
        if (strength < 1)
            veil.Object.Add<RiseIn>(fade =>
            {
                fade.distance = 0;
                fade.seconds = 0.18f;
            });
        if (tapped is not null)
            veil.Object.Add<Button>(button =>
            {
                button.Clicked = tapped;
                button.Look = Unchanging;
            });

        return veil;
    }

    /// <summary>A veil over a blurred picture of what lies behind the page.</summary>
    public static Image BlurredVeil(this SceneObject page, float strength)
    {
        page.Box("Blur", Zone.Inset(GameScreen.Size.X - GameScreen.WidestSize.X)).Add<BlurBackground>(blur =>
        {
            blur.blurSize = 1.3f;
            blur.downSample = 4;
            blur.darken = 0;
        });
        return page.Veil(strength);
    }

    /// <summary>A whole page of ink glass with title and close button; answers with the box for its content.</summary>
    /// <param name="height">A lower sheet stands in the middle of the page.</param>
    public static SceneObject Sheet(this SceneObject page, string title, Action close, float height = SheetHeight)
    {
        float spare = SheetHeight - height;
        page.BlurredVeil(0.82f);
        SceneObject sheet = page.Box("Sheet", Zone.Inset(0, spare / 2, 0, spare / 2));
        sheet.Add<RiseIn>();
        sheet.Plate("Glass", (24, 60, 1152, height), "ui/sheet");
        sheet.Label("Title", (220, 92, 760, 120), Lettering.Title, title);
        sheet.Rule(60, 228, 1080);
        sheet.RoundButton("Close", (1048, 100, 104, 104), "cancel", close).Sounding("UI_Cancel");
        return sheet.Box("Content", (60, 250, 1080, 2260 - spare));
    }
}
