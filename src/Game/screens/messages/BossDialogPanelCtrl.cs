namespace Game;

/// <summary>The strip of a toast, and of what an enemy intends or has done.</summary>
public sealed class BossDialogPanelCtrl : DriftingStrip
{
    /// <summary>How far above the banners the toasts begin: between the heading of a choice and its cards.</summary>
    public const float ToastHeight = BannerY - 622;

    private const float IconSize = 64;

    public Image bossIcon = null!;
    public Label dialog = null!;

    public void setInfo(Sprite? icon, string text, float durationInput)
    {
        bossIcon.Show(icon);
        bossIcon.Object.Active = icon is not null;
        popupDuration = durationInput;

        // A long text grows smaller before it takes a second line, which would reach into the next strip.
        dialog.Text = text;
        float fitting = dialog.Style.Size * MostTextWidth / MathF.Max(dialog.PreferredSize().X, MostTextWidth);
        float size = MathF.Max(Lettering.SmallestSize, MathF.Floor(fitting));
        dialog.Style = dialog.Style with { Size = size, LineHeight = size + 6 };
        CompositeContentRenderer.FixSize(dialog.Object, CompositeContentRenderer.MeasureTextElement(dialog, text, MostTextWidth));
    }

    [Template(BossRelatedDialog.SkillDialog)]
    [Template(BossRelatedDialog.BossDialog)]
    private static void Build(SceneObject root) => root.Add<BossDialogPanelCtrl>(strip =>
    {
        BuildStrip(root, height: 76);
        strip.bossIcon = root.Picture("Icon", (0, 0, IconSize, IconSize));
        CompositeContentRenderer.FixSize(strip.bossIcon.Object, new Vector2(IconSize));
        strip.dialog = root.Label("Text", Zone.Whole, Lettering.Label.At(40).Shadowed().Centered);
    });
}
