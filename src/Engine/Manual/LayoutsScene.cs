/*
 * Shows the ways a rectangle gets its place and size, one step for each, stacked down a single
 * canvas. Every step hangs its example in a plate made by Frame, whose top and height are given by
 * hand, so a taller frame means moving those below it. The last frame starts with no height and
 * grows with its text in GrowColumn, and a check then reads the result from the column field.
 */
using Engine.Testing;

namespace Engine.Manual;

/// <summary>Anchors, rows, columns, grids, and rectangles that take the size of what is in them.</summary>
public sealed class LayoutsScene : StepScene
{
    private SceneObject canvas = null!;
    private SceneObject column = null!;

    protected override void Build()
    {
        canvas = NewCanvas();
        Step("hang from anchors", () =>
        {
            SceneObject frame = Frame(60, 300);
            // The box beside it ends at 24 + 240 = 264, so a left margin of 300 leaves a gap of
            // 36.
            frame.Layer("filling").Card("fills, less margins").Rect!.Fill(left: 300, top: 24, right: 24, bottom: 24);
            frame.Box("box", 24, 24, 240, 120).Card("a box", PlainLooks.Wax);
        });
        Step("share a row", () =>
        {
            SceneObject row = Frame(400, 180);
            row.Add<HorizontalLayout>(layout =>
            {
                layout.Padding = 24;
                layout.Spacing = 24;
                layout.ControlsWidth = true;
                layout.ChildAlignment = Alignment.MiddleLeft;
            });
            new SceneObject("fixed", row).Card("240").Add<LayoutElement>(room => room.PreferredWidth = 240);
            // Padding and two gaps take 96 of the 1080 and the fixed card 240. If these two ask
            // for no width of their own, the remaining 744 is split into 248 and 496.
            new SceneObject("one", row).Card("one share").Add<LayoutElement>(room => room.FlexibleWidth = 1);
            new SceneObject("two", row).Card("two shares").Add<LayoutElement>(room => room.FlexibleWidth = 2);
        });
        Step("fill a grid", () =>
        {
            SceneObject grid = Frame(620, 420);
            grid.Add<GridLayout>(layout =>
            {
                // Five cells with their gaps take 946 of the 1080 and a sixth would need 1140, so
                // eight cells make two rows, 364 high in a frame of 420.
                layout.CellSize = new(170);
                layout.Spacing = new(24);
                layout.ChildAlignment = Alignment.MiddleCenter;
            });
            for (int i = 1; i <= 8; i++)
                new SceneObject("cell", grid).Card($"{i}");
        });
        Step("keep a shape", () =>
            Frame(1080, 300).Layer("wide").Card("2 : 1")
                .Add<AspectFitter>(fitter =>
                {
                    fitter.Mode = AspectMode.FitInParent;
                    // In 1080 by 300 the height is the limit, so the card becomes 600 by 300.
                    fitter.Ratio = 2;
                }));
        Step("let a column grow with its text", GrowColumn);
        Check("a forced layout is done at once", () => column.Rect!.Height > 300);
        Picture("layouts");
    }

    private void GrowColumn()
    {
        column = Frame(1420, 0);
        // With the pivot's y at 1 the column grows away from its starting edge and not half to
        // either side.
        column.Rect!.Pivot = new Vector2(0.5f, 1);
        column.Add<VerticalLayout>(layout =>
        {
            layout.Padding = 36;
            layout.Spacing = 24;
            layout.ControlsWidth = true;
            layout.ControlsHeight = true;
        });
        column.Add<SizeFitter>(fitter => fitter.Vertical = FitMode.PreferredSize);
        column.Write("燃烧", 64, TextAlign.Left);
        column.Write("回合结束时受到伤害，伤害等于燃烧的层数。每触发一次，层数减半；层数归零时，燃烧熄灭。", align: TextAlign.Left);
        // Forces the layout now; without it the check that follows could still read the height of
        // 0 from Frame.
        Layout.Rebuild(column.Rect);
    }

    private SceneObject Frame(float top, float height) => canvas.Box("frame", 60, top, 1080, height).Plate(PlainLooks.Ink).Object;
}
