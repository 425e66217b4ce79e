/*
 * Builds a parchment sheet on a given page and sizes it to a line of text, keeping the same margin
 * above and below.
 */
namespace Narrative;

/// <summary>A sheet of parchment as high as the line that is told on it.</summary>
public sealed class NarrationPage : Component
{
    private const float Margin = 100;

    public Label text = null!;
    public SceneObject nextMark = null!;

    public static NarrationPage AddTo(SceneObject page)
    {
        SceneObject layer = page.Layer("Narration");
        layer.Add<RiseIn>();
        SceneObject sheet = layer.Trim("Parchment", (90, 860, 1020, 400), "ui/parchment").Object;
        return layer.Add<NarrationPage>(narration =>
        {
            narration.text = sheet.Label("NarrationText", Zone.Inset(80, Margin, 80, Margin), Lettering.Story.At(42).Centered);
            narration.nextMark = NextMark.AddTo(sheet, new Vector2(-84, 66));
        });
    }

    /// <summary>
    /// The width stays as it is and sets where the line wraps; a text 300 high there gives a sheet
    /// of 500.
    /// </summary>
    public void MakeRoomFor(string line) =>
        text.Object.Parent!.Rect!.Place(90, 860, 1020, text.PreferredSize(line, text.Rect.Width).Y + 2 * Margin);
}
