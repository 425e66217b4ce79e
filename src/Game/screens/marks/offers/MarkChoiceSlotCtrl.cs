namespace Game;

/// <summary>A mark on a panel: a tap chooses it, a hold explains it.</summary>
public sealed class MarkChoiceSlotCtrl : Component
{
    private const float FlyDuration = 0.3f;
    private const float ChosenSize = 1.06f;
    private const float TapKick = 2.4f;

    public DungeonDropNumberShow look = null!;

    // An item is square, and the round highlight of a bead would cut its corners.
    private SceneObject? frame;

    public MarkEntity Mark { get; private set; } = null!;

    public static MarkChoiceSlotCtrl AddTo(SceneObject parent, Zone zone, MarkEntity mark, Action<MarkChoiceSlotCtrl> tapped)
    {
        SceneObject cell = parent.Box("Mark", zone).Add<Image>(touch => touch.Color = Color.Clear).Object;
        SceneObject view = Templates.Create(DungeonDropNumberShow.Address, cell)!;
        view.LocalScale = new Vector2(zone.Width / MarkPose.Diameter);

        MarkChoiceSlotCtrl slot = cell.Add<MarkChoiceSlotCtrl>();
        slot.Mark = mark;
        slot.look = view.Get<DungeonDropNumberShow>()!;
        slot.look.TargetSortingLayer = CanvasOrder.Layer;
        slot.Show(mark);
        if (mark.markType == MarkType.ItemMark)
        {
            slot.frame = cell.Picture("Highlight", Zone.Inset(-zone.Width * 0.09f), "ui/glowing-frame/#F6DC9A").Object;
            slot.frame.Active = false;
        }

        cell.Add<LongPressButton>(press =>
        {
            press.onClick = () => tapped(slot);
            press.onLongPressStart = slot.look.ShowThisMarkInfo;
            press.onLongPressEnd = slot.look.HideThisMarkInfo;
        });
        return slot;
    }

    /// <summary>Shows these values face up, in place of the mark's own.</summary>
    public void Show(MarkEntity values)
    {
        MarkEntity faceUp = values.Copy();
        faceUp.isVisible = true;
        look.Object.Get<MistNumber>()!.Become(faceUp);
    }

    public void SetHighlight(bool isOn)
    {
        if (frame != null)
            frame.Active = isOn;
        else
            look.ShowSelected(isOn);
        look.pose.HandSize = isOn ? ChosenSize : 1;
        look.pose.Kick(isOn ? TapKick : -TapKick);
    }

    /// <summary>Leaves its panel, so that it can fly on when that is closed.</summary>
    public SceneObject Detach(SceneObject panel)
    {
        Object.Get<Image>()!.RaycastTarget = false;
        Object.SetParent(panel.Parent);
        return Object;
    }

    public static Tween Fly(SceneObject mark, Vector3 target, EaseFunction ease) =>
        mark.MoveTo(target, Pace.Seconds(FlyDuration)).WithEase(ease).Unscaled();
}
