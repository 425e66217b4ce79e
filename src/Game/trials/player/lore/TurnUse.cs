namespace Game;

/// <summary>The marks that one turn uses: whole ones for a plan, fractions for the usual turn of a deck.</summary>
public sealed class TurnUse
{
    private const int HighestLowValue = 2;

    private readonly float[] colors = new float[Enum.GetValues<ColorType>().Length];
    private readonly float[] overloadedColors = new float[Enum.GetValues<ColorType>().Length];
    private readonly float[] effects = new float[(int)Enum.GetValues<NumberType>().Max() + 1];
    private readonly float[] effectPoints = new float[(int)Enum.GetValues<NumberType>().Max() + 1];

    /// <summary>An average over many turns, in which a condition may hold at times.</summary>
    public bool IsUsual { get; init; }

    public float Marks { get; private set; }
    public float Points { get; private set; }
    public float YellowPoints { get; private set; }
    public float LowMarks { get; private set; }
    public float Overloads { get; private set; }
    public float MarksWithEffect { get; private set; }

    public float Yellow => colors[(int)ColorType.Yellow];
    public float Red => colors[(int)ColorType.Red];
    public float Blue => colors[(int)ColorType.Blue];

    public float Overloaded(ColorType color) => overloadedColors[(int)color];

    public float Count(NumberType effect) => effects[(int)effect];

    public float PointsOf(NumberType effect) => effectPoints[(int)effect];

    /// <summary>How often a count reaches what is needed.</summary>
    public float AtLeast(float count, int needed) => count >= needed ? 1 : IsUsual ? MathF.Pow(count / needed, needed) : 0;

    /// <summary>How often marks are overloaded and all of them have this colour.</summary>
    public float Cast(ColorType color) => AtLeast(Overloaded(color), 1) * (1 - AtLeast(Overloads - Overloaded(color), 1));

    /// <param name="times">How often in a turn it is used.</param>
    /// <param name="overloaded">The share of these times in which it is overloaded.</param>
    public void Add(ColorType? color, NumberType effect, float value, float times, float overloaded)
    {
        float points = times * value * (1 + overloaded);
        Marks += times;
        Points += points;
        YellowPoints += color == ColorType.Yellow ? points : 0;
        LowMarks += value <= HighestLowValue ? times * (1 - overloaded) : 0;
        Overloads += times * overloaded;
        colors[(int)(color ?? ColorType.None)] += times;
        overloadedColors[(int)(color ?? ColorType.None)] += times * overloaded;
        AddEffect(effect, times, value);
    }

    public void AddEffect(NumberType effect, float times, float value)
    {
        MarksWithEffect += effect == NumberType.Normal ? 0 : times;
        effects[(int)effect] += times;
        effectPoints[(int)effect] += times * value;
    }

    public void Clear()
    {
        Marks = Points = YellowPoints = LowMarks = Overloads = MarksWithEffect = 0;
        Array.Clear(colors);
        Array.Clear(overloadedColors);
        Array.Clear(effects);
        Array.Clear(effectPoints);
    }
}
