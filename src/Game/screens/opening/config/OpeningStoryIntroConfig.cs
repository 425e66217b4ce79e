using System.Text.Json.Serialization;

namespace Game;

/// <summary>The pages of the opening story and their pace, in real seconds.</summary>
public sealed class OpeningStoryIntroConfig
{
    public float transitionDuration = 0.65f;
    public float stripStagger = 0.25f;
    public float textDelay = 0.25f;
    public float slotGap = 0.15f;
    public float textFadeDuration = 0.7f;
    public float finalFadeDuration = 1.5f;

    /// <summary>How long a page that is all there waits for a tap.</summary>
    public float autoAdvanceDelay = 1.5f;

    [JsonIgnore]
    public Template? timelineTemplate;
    public List<OpeningStoryPage> pages = [];
}
