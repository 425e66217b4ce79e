/*
 * Builds a picture scene in three steps on one canvas and ends with the picture "sprites". The
 * first step lays out seven captioned cells through Show, where a callback changes one Image away
 * from its plain lantern look. The second adds a ColorWheel, which supplies its own triangles
 * instead of a sprite. The third places a ghost and its glow with PlainLooks.Thing rather than on
 * the canvas.
 */
using Engine.Testing;

namespace Engine.Manual;

/// <summary>How a picture fits its place, light around it, and graphics made of triangles.</summary>
public sealed class SpritesScene : StepScene
{
    protected override void Build()
    {
        SceneObject canvas = NewCanvas();
        Step("fit one picture in every way", () =>
        {
            Show(canvas, 0, "simple", _ => { });
            Show(canvas, 1, "in shape", image => image.PreserveAspect = true);
            Show(canvas, 2, "tinted", image => image.Color = "#7FD6FF");
            Show(canvas, 3, "sliced", image =>
            {
                image.Sprite = Drawings.Plate;
                image.Mode = SpriteMode.Sliced;
            });
            Show(canvas, 4, "tiled", image =>
            {
                image.Sprite = Drawings.Plate;
                image.Mode = SpriteMode.Tiled;
            });
            Show(canvas, 5, "from below", image =>
            {
                image.Mode = SpriteMode.Filled;
                image.Fill = FillMethod.FromBottom;
                image.FillAmount = 0.6f;
            });
            Show(canvas, 6, "clockwise", image =>
            {
                image.Mode = SpriteMode.Filled;
                image.Fill = FillMethod.Clockwise;
                image.FillAmount = 0.6f;
            });
        });
        Step("draw triangles", () => canvas.Box("wheel", 450, 1020, 300, 300).Add<ColorWheel>());
        Step("let a thing of the world glow", () =>
        {
            PlainLooks.Thing("ghost", Drawings.Ghost, 0, -7, order: 1);
            // The glow shares the ghost's position, and Blend.Add makes it brighten what lies
            // behind instead of covering it.
            PlainLooks.Thing("glow", Glow.Of(Drawings.Ghost, 120), 0, -7, color: "#5FA8FF").Material = new Material(Blend.Add);
        });
        Picture("sprites");
    }

    /// <summary>
    /// The lantern is set before the callback runs, so a callback may replace the sprite, as the
    /// sliced and tiled cells do.
    /// </summary>
    private static void Show(SceneObject canvas, int place, string name, Action<Image> set)
    {
        // Integer division gives the row and the remainder the column, three to a row: place 4
        // stands at x 60 + 380 = 440 and y 100 + 460 = 560.
        SceneObject cell = canvas.Box(name, 60 + place % 3 * 380, 100 + place / 3 * 460, 320, 300);
        set(cell.Add<Image>(image => image.Sprite = Drawings.Lantern));
        cell.Box("name", 0, 310, 320, 60).Write(name);
    }

    private sealed class ColorWheel : MeshGraphic
    {
        private const int Sides = 48;
        private static readonly Gradient Rim = new("#FF5A4A", "#E7B252", "#57DA82", "#5FA8FF", "#FF5A4A");

        protected override void Fill(Mesh mesh)
        {
            int middle = mesh.Add(Vector2.Zero, Color.White);
            // Running up to and including Sides adds 49 rim points: the last lies on the first and
            // closes the wheel, at the gradient's end, whose colour equals its start.
            for (int side = 0; side <= Sides; side++)
            {
                (float sin, float cos) = MathF.SinCos(MathF.Tau * side / Sides);
                int corner = mesh.Add(new Vector2(cos, sin) * Rect.Size / 2, Rim.At(side / (float)Sides));
                // In the first pass corner - 1 is the middle itself, so that triangle has no area;
                // the later 48 fill the wheel.
                mesh.Triangle(middle, corner - 1, corner);
            }
        }
    }
}
