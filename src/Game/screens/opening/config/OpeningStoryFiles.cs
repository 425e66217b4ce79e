/*
 * Turns the story's JSON into an OpeningStoryIntroConfig and offers it as an asset source.
 * ReadConfig first edits the JSON tree, copying the common layout into every page, and only then
 * deserializes it with converters that resolve addresses into sprites and clips. The clips come
 * from TimelineMotions, which also gives the timeline its slides.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Reads the opening story from the content, where pictures and clips are addresses and all pages share one layout.</summary>
public static class OpeningStoryFiles
{
    public static AssetSource Source { get; } =
        AssetSource.Of<OpeningStoryIntroConfig>(() => [Asset.Of(OpeningStoryIntroController.ConfigAddress, ReadConfig)]);

    public static Motions TimelineMotions => ContentFiles.Shared<Motions>("story/opening-story-timeline.json");

    /// <summary>
    /// An address that matches no clip gives null, which leaves a CustomClip effect without its
    /// showcase clip and therefore disabled.
    /// </summary>
    private static JsonSerializerOptions Options { get; } = new(GameJson.Options)
    {
        Converters =
        {
            new Reading<Sprite?>(address => Sprites.Find($"{address}")),
            new Reading<OpeningStoryClip?>(address => Array.Find(TimelineMotions.clips, clip => clip.Address == $"{address}")),
            new Reading<Vector2>(pair => new Vector2(pair[0].GetSingle(), pair[1].GetSingle())),
            new Reading<Color>(hex => $"{hex}"),
        },
    };

    private static OpeningStoryIntroConfig ReadConfig()
    {
        JsonNode file = JsonNode.Parse(ContentFiles.Text($"story/{OpeningStoryIntroController.ConfigAddress}.json"))!;
        JsonObject layout = file["layout"]!.AsObject();
        JsonElement shared = GameJson.Read<JsonElement>(layout["shared"]!);
        // Has to come before the pages take their copies, since a clone does not see later
        // changes.
        foreach (KeyValuePair<string, JsonNode?> place in layout)
            ContentFiles.Complete(place.Value!.AsObject(), shared);
        foreach (JsonNode? page in file["pages"]!.AsArray())
        {
            // Cloned because a JsonNode can have only one parent.
            page!["layout"] = layout.DeepClone();
            // A page without a given text skips the assignment and keeps the default piece, which
            // has no sprite and so gets no caption.
            for (int slot = 1; slot <= OpeningStoryPageTiming.SlotCount; slot++)
                page[$"text{slot}"]?["layout"] = layout[$"text{slot}"]!.DeepClone();
        }

        OpeningStoryIntroConfig config = file.Deserialize<OpeningStoryIntroConfig>(Options)!;
        // Set by hand, as the field is left out of the JSON and the template needs the finished
        // config.
        config.timelineTemplate = OpeningStoryTimeline.TemplateFor(config);
        return config;
    }

    /// <param name="start">From the start of the page.</param>
    /// <param name="fromX">How far beside its place the strip begins.</param>
    public sealed record Slide(float start, float fromX);

    public sealed record Motions(Slide[] slides, OpeningStoryClip[] clips);

    private sealed class Reading<T>(Func<JsonElement, T> read) : JsonConverter<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            read(JsonElement.ParseValue(ref reader));

        /// <summary>
        /// These converters only read; serializing with these options fails on a sprite, clip,
        /// vector or colour.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
