/*
 * Builds the template that holds the veil, the light and one host object for each timeline. Add
 * gives a host its Timeline with clips and then the controller, which registers itself with the
 * presenter. The clips are functions of a progress from 0 to 1 that end in Fade or Flood, and
 * these switch the shared pictures on and off by their strength. The entries from three sides
 * share one timeline, as track groups named after the side.
 */
namespace Game;

/// <summary>What the timelines of a run show. They share one veil and one light, which are there only while they can be seen.</summary>
public static class RoomTimelines
{
    public const string Address = "RoomTimelines";

    /// <summary>
    /// The order counts twice: it gives the index for PlayTrackGroup, and the side from which the
    /// light comes in AddEntries.
    /// </summary>
    private static readonly string[] sides = ["Left", "Middle", "Right"];

    [Template(Address)]
    private static void Build(SceneObject root)
    {
        GameScreen.AddCanvas(root, CanvasMode.Overlay, CanvasOrder.Overlay);
        SceneObject page = new SceneObject("Page", root).AsPage();
        Image veil = page.Veil(1);
        Image light = page.Picture("Light", Zone.Around(600, 960, 1500, 1500), "ui/glow");
        light.Color = Palette.Brass300;
        veil.Object.Active = light.Object.Active = false;

        // A restored run is in the middle of its land already.
        if (!GameInfoManager.IsRestoringDungeonRun)
            AddOpening(page, veil);
        // Half a sine wave: clear at both ends, and fully dark at 0.25 s.
        Add<ChooseRoomTimelineCtrl>(root, timeline => timeline.Add("Veil", 0, 0.5f, t => Fade(veil, MathF.Sin(t * MathF.PI))));
        Add<RoomPortalEnterTimelineCtrl>(root, timeline => timeline.Add("Light", 0, 0.5f, t => Flood(light, Ease.InQuad(t))));
        Add<RoomPortalExitTimelineCtrl>(root, timeline => timeline.Add("Light", 0, 0.5f, t => Flood(light, 1 - Ease.OutCubic(t))));
        Add<EnterRoomTimelineCtrl>(root, timeline => AddEntries(timeline, light), sides);
    }

    /// <summary>The land comes out of the dark, and signs with its name.</summary>
    private static void AddOpening(SceneObject page, Image veil)
    {
        string land = RoomConfigLoader.GetEnemyLocationConfig(GamePlayInfo.Current.CurrentGameData.CurrentLocation)?.locationName ?? "";
        Label name = page.Label("LandName", (100, 1480, 1000, 200), Lettering.Result, land);
        name.Object.Active = false;
        // The name fades in until 0.4 s, stands until 1.2 s and is gone at 1.5 s, while its size
        // settles from 1.2 to 1 over the whole time.
        Add<OpeningRoomTimelineBaseCtrl>(page, timeline => timeline
            .Add("Veil", 0, 0.8f, t => Fade(veil, 1 - Ease.InQuad(t)))
            .Add("Name", 0, 0.4f, t => Fade(name, Ease.OutCubic(t)))
            .Add("Name", 1.2f, 0.3f, t => Fade(name, 1 - t))
            .Add("NameSize", 0, 1.5f, t => name.Object.LocalScale = new Vector2(float.Lerp(1.2f, 1, Ease.OutCubic(t)))));
    }

    private static void AddEntries(Timeline timeline, Image light)
    {
        // Read once while building, before a clip has moved the light; each entry ends on this
        // point.
        Vector2 middle = light.Rect.AnchoredPosition;
        foreach ((int index, string side) in sides.Index())
        {
            // The index 0, 1, 2 gives a start of -394, 0 or +394 from the middle, shrinking to 0.
            timeline.Add($"{side}/Place", 0, 0.6f, t => light.Rect.AnchoredPosition = middle + new Vector2((index - 1) * 394 * (1 - t), 0));
            timeline.Add($"{side}/Light", 0, 0.6f, t => Flood(light, 0.6f * MathF.Sin(t * MathF.PI)));
        }
    }

    private static void Add<T>(SceneObject parent, Action<Timeline> addClips, params string[] groups) where T : TimelineBaseCtrl, new()
    {
        // The clips must be there before the controller, whose OnCreated takes up this Timeline
        // and looks through its tracks for the groups.
        var host = new SceneObject(typeof(T).Name, parent);
        addClips(host.Add<Timeline>());
        host.Add<T>(controller => controller.trackGroups = [.. groups.Select(group => new TimelineBaseCtrl.TrackGroup(group))]);
    }

    private static void Flood(Image light, float strength)
    {
        Fade(light, strength);
        // The light grows as it brightens: strength 0 gives scale 1, 0.6 gives 4 and 1 gives 6.
        light.Object.LocalScale = new Vector2(1 + 5 * strength);
    }

    private static void Fade(Graphic part, float alpha)
    {
        part.Color = part.Color.WithAlpha(alpha);
        // The small threshold also catches the end of a sine, which is not exactly zero in
        // floating point.
        part.Object.Active = alpha > 0.001f;
    }
}
