namespace UIEffects;

/// <summary>Fades labels in as if a soft edge passed over them. However it ends, they are back in their own colours.</summary>
public sealed class TMPDirectionalFadeReveal : TextPlayback
{
    public const float DefaultNormalizedSpeed = 1.5f;
    public const float DefaultSoftness = 0.15f;
    private const float Tiny = 1e-4f;

    /// <summary>What <see cref="PlayAsync()"/> reveals; the label on the same object when there are none.</summary>
    public List<Label> Targets { get; set; } = [];

    public TMPFadeRevealDirection Direction { get; set; }

    /// <summary>On the screen, y upwards.</summary>
    public Vector2 CustomDirection { get; set; } = -Vector2.UnitY;

    /// <summary>The share of the text that is revealed each second.</summary>
    public float NormalizedSpeed
    {
        get;
        set => field = MathF.Max(0.01f, value);
    } = DefaultNormalizedSpeed;

    /// <summary>The width of the edge as a share of the whole way.</summary>
    public float Softness
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    } = DefaultSoftness;

    /// <summary>The edge jumps over the empty space between labels.</summary>
    public bool CompressInterTextGaps { get; set; } = true;

    public float PlaybackDuration => (Softness + 1) / NormalizedSpeed;

    private Vector2 Way => Vector2.Normalize(Direction switch
    {
        TMPFadeRevealDirection.BottomToTop => new(0, 1),
        TMPFadeRevealDirection.LeftToRight => new(1, 0),
        TMPFadeRevealDirection.RightToLeft => new(-1, 0),
        TMPFadeRevealDirection.TopLeftToBottomRight => new(1, -1),
        TMPFadeRevealDirection.TopRightToBottomLeft => new(-1, -1),
        TMPFadeRevealDirection.BottomLeftToTopRight => new(1, 1),
        TMPFadeRevealDirection.BottomRightToTopLeft => new(-1, 1),
        TMPFadeRevealDirection.Custom when CustomDirection.LengthSquared() > Tiny => CustomDirection,
        _ => new(0, -1),
    });

    public Task PlayAsync() => PlayAsync(Targets.Count > 0 ? Targets : Object.GetAll<Label>());

    public Task PlayAsync(IEnumerable<Label?> playbackTargets)
    {
        Reset();
        Layout.RebuildAll();
        List<Corner[]> texts =
            [.. playbackTargets.Where(label => label != null).Distinct().Select(CornersOf!).Where(text => text.Length > 0)];
        if (texts.Count == 0)
            return Task.CompletedTask;
        List<(float Start, float End)> stretches = Stretches(texts);
        float whole = MathF.Max(Tiny, stretches.Sum(stretch => stretch.End - stretch.Start));
        Corner[] corners = [.. texts.SelectMany(text => text).Select(corner => corner with { At = Covered(stretches, corner.At) / whole })];
        float edge = MathF.Max(Softness, Tiny);
        return Play(PlaybackDuration, progress => Show(corners, float.Lerp(-edge, 1, progress), edge))
            .OnKill(() => Show(corners, float.PositiveInfinity, edge))
            .Completion;
    }

    private static void Show(Corner[] corners, float front, float edge)
    {
        foreach ((Label label, int character, int index, Color color, float at) in corners)
        {
            if (label != null && character < label.Characters.Length)
                label.ColorsOf(character)[index] = color.WithAlpha(color.A * Math.Clamp((edge + front - at) / edge, 0, 1));
        }
    }

    /// <summary>How much of the stretches lies before a point.</summary>
    private static float Covered(List<(float Start, float End)> stretches, float at) =>
        stretches.Sum(stretch => Math.Clamp(at, stretch.Start, stretch.End) - stretch.Start);

    /// <summary>The parts of the way on which there is text, in order and without overlaps.</summary>
    private List<(float Start, float End)> Stretches(List<Corner[]> texts)
    {
        var stretches = new List<(float Start, float End)>();
        foreach ((float start, float end) in texts.Select(text => (text.Min(corner => corner.At), text.Max(corner => corner.At))).Order())
        {
            if (stretches.Count > 0 && (!CompressInterTextGaps || start <= stretches[^1].End))
                stretches[^1] = (stretches[^1].Start, MathF.Max(stretches[^1].End, end));
            else
                stretches.Add((start, end));
        }
        return stretches;
    }

    private Corner[] CornersOf(Label label)
    {
        var corners = new List<Corner>();
        for (int character = 0; character < label.Characters.Length; character++)
        {
            for (int index = 0; index < 4 && label.Characters[character].IsVisible; index++)
            {
                float at = Vector2.Dot(label.Object.ToScreen(label.CornersOf(character)[index]), Way);
                corners.Add(new Corner(label, character, index, label.ColorsOf(character)[index], at));
            }
        }
        return [.. corners];
    }

    /// <summary>One corner of a visible character, with its own colour and its place along the way.</summary>
    private readonly record struct Corner(Label Label, int Character, int Index, Color Color, float At);
}
