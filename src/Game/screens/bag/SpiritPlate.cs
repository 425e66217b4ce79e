namespace Game;

/// <summary>The spirit of the run. It waits beyond the right edge, and slides in for as long as one of its effects plays.</summary>
public sealed class SpiritPlate : Component
{
    private const float SlideSeconds = 0.3f;
    private const float SlideOffset = 350;

    public Image spiritIconImage = null!;

    private Label nameText = null!;
    private CanvasGroup fade = null!;
    private Vector2 shownAt;
    private Routine? slide;

    public static SpiritPlate AddTo(SceneObject page)
    {
        SceneObject root = page.Trim("Spirit", (846, 140, 330, 124), "ui/card/#CBA6FF").Object;
        return root.Add<SpiritPlate>(plate =>
        {
            plate.spiritIconImage = root.Picture("Icon", (14, 14, 96, 96));
            plate.nameText = root.Label("Name", (122, 10, 196, 104), Lettering.Name.At(38).Gilded.Shrinking);
            plate.fade = root.Add<CanvasGroup>();
            plate.shownAt = root.Rect!.AnchoredPosition;
            plate.ShowSlidOut(1);
        });
    }

    /// <summary>Shows the spirit with which the run began: another may have been chosen in town since.</summary>
    public void RefreshSpiritIcon()
    {
        SpiritCollecData? spirit = GamePlayInfo.Current.Spirits is [var along, ..] ? SpiritCollecService.Find(along.oId) : null;
        spiritIconImage.Show(spirit is null ? null : Sprites.Get(spirit.iconPath));
        spiritIconImage.Enabled = spirit is not null;
        nameText.Text = spirit?.name ?? "";
    }

    public Task SlideInAsync()
    {
        RefreshSpiritIcon();
        return Slide(from: 1, to: 0);
    }

    public Task SlideOutAsync() => Slide(from: 0, to: 1);

    private Task Slide(float from, float to)
    {
        slide?.Stop();
        slide = StartRoutine(Glide.Unhalted(SlideSeconds, t => ShowSlidOut(float.Lerp(from, to, Ease.SmoothStep(t)))));
        return slide.Completion;
    }

    // Out of the page it is hidden: a wide window shows what lies beside it.
    private void ShowSlidOut(float share)
    {
        Object.Rect!.AnchoredPosition = shownAt + new Vector2(SlideOffset * share, 0);
        fade.Alpha = share < 1 ? 1 : 0;
    }
}
