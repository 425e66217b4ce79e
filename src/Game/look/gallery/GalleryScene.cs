/*
 * Drives the gallery by its own buttons and checks that turning wraps round and that a tapped
 * sound reaches the speaker.
 */
using Engine.Testing;

namespace Game;

/// <summary>Leafing through the gallery and listening to a sound.</summary>
public sealed class GalleryScene : StepScene
{
    protected override string SceneName => Gallery.SceneName;

    private static Gallery Shown => App.Current.Scenes.Find<Gallery>()!;

    protected override void Build()
    {
        Step("turn to the marks", () => Shown.Show("Marks"));
        Picture("marks");
        Step("go on to the next kind", () => Tap("NextKind"));
        Check("it is another", () => Shown.Kind != "Marks");
        Step("turn back from the first page to the last", () =>
        {
            // Counts on "Backdrops" being the album's first kind: only from index 0 does one page
            // back wrap to the sounds.
            Shown.Show("Backdrops");
            Tap("PreviousPage");
        });
        Check("there are the sounds", () => Shown.Kind == Gallery.SoundsKind);
        Step("play one", () => Tap("UI_Popup"));
        // Waits, because the clip is loaded only after the tap.
        Until("it sounds", () => Shown.Playing?.Name == "UI_Popup");
        Picture("sounds");
    }
}
