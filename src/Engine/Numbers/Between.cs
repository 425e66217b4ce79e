namespace Engine;

/// <summary>A number that is drawn anew each time; written <c>0.5f</c> or <c>(0.3f, 0.8f)</c>.</summary>
public readonly record struct Between(float Low, float High)
{
    public static implicit operator Between(float value) => new(value, value);

    public static implicit operator Between((float Low, float High) range) => new(range.Low, range.High);

    public float Draw(RandomSource chance) => chance.Range(Low, High);
}
