/*
 * Builds one hidden popup that all cards of a choice share, fills it for the room being held, and
 * places it beside that card. Build runs once with the panel; after that Show and Hide only switch
 * and move the same object.
 */
namespace Game;

/// <summary>Describes a room beside its card, for as long as the card is held.</summary>
public sealed class RoomDescriptionPopup : Component
{
    public const float PopupScreenMargin = 24;
    private const float Width = 640;

    public Label titleText = null!;
    public Label descriptionText = null!;

    public static RoomDescriptionPopup Build(SceneObject parent)
    {
        SceneObject card = parent.Trim("RoomDescription", (0, 0, Width, 200), "ui/card").Object;
        card.Active = false;
        card.Add<SizeFitter>(fitter => fitter.Vertical = FitMode.PreferredSize);
        card.Add<VerticalLayout>(column =>
        {
            // The column sets the size of both labels, so the boxes given to them below are only
            // starting values: 640 less 40 on each side leaves 560 for text.
            column.Padding = new Padding(40, 40, 32, 36);
            column.Spacing = 12;
            column.ControlsWidth = column.ControlsHeight = true;
        });
        return card.Add<RoomDescriptionPopup>(popup =>
        {
            popup.titleText = card.Label("Title", (0, 0, Width, 52), Lettering.Name.Gilded.Left);
            popup.descriptionText = card.Label("Description", (0, 0, Width, 52), Lettering.Body.Left);
        });
    }

    public void Show(RoomSelectParam param, RectNode sourceRect, PopupPlacementDirection direction)
    {
        titleText.Text = param.DisplayName ?? "";
        descriptionText.Text = RoomDescriptionProvider.BuildDescription(param);
        Object.Active = true;
        Object.Position = sourceRect.Object.Position;
        // The popup's height follows its text, so the texts are set and the layout rebuilt before
        // placement measures it. Placed earlier, it would be positioned by the size of the
        // previous description.
        PopupPositionUtility.ForceRebuildLayout(Object.Rect);
        var options = new PopupPlacementOptions { screenMargin = PopupScreenMargin, clampToParentBounds = false };
        PopupPositionUtility.TryPlaceForced(Object.Rect, sourceRect, direction, options, out _);
    }

    public void Hide() => Object.Active = false;
}
