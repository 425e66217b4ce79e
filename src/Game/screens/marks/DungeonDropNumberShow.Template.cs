/*
 * Builds the object tree that the look needs and hands its renderers to the component. Build adds
 * a MistNumber and then the look, while AddTo adds the look alone. Pose lies under the mark and
 * Body under Pose, so that springing and trembling each have an object of their own.
 */
namespace Game;

public sealed partial class DungeonDropNumberShow
{
    public const string Address = "MarkLook";

    /// <summary>A mark to look at, for lists and offers; <see cref="MistNumber.Become"/> fills it.</summary>
    [Template(Address)]
    public static void Build(SceneObject mark)
    {
        mark.Add<MistNumber>(number => number.numberEffect = NumberEffect.Default);
        AddTo(mark);
    }

    /// <summary>The look alone, which no search for marks finds.</summary>
    public static DungeonDropNumberShow AddTo(SceneObject mark)
    {
        // Comes to 0.539 units, which puts the type icon at the lower right and the effect icon at
        // the lower left, inside the rim.
        const float IconOffset = 0.7f * MarkPose.Diameter / 2;
        SceneObject pose = mark.At("Pose");
        SceneObject body = pose.At("Body");
        return mark.Add<DungeonDropNumberShow>(look =>
        {
            look.sortingGroup = mark.Add<SortingGroup>(group => group.Order = RestingOrder);
            look.pose = pose.Add<MarkPose>();
            look.body = body;
            look.highlight = body.At("Highlight").Show(null, 0).Object;
            look.background = body.At("Face").Show(GetBackgroundByColor(ColorType.None), 1);
            look.contentSprite = body.At("Picture").Show(null, 2);
            look.markValueText = body.At("Value").Print("", Lettering.Number, 5);
            look.typeIcon = body.At("Type", IconOffset, -IconOffset).Show(null, 6);
            look.effectIcon = body.At("Effect", -IconOffset, -IconOffset).Show(null, 6);
            look.highlight.Active = false;
        });
    }
}
