namespace Narrative;

/// <summary>A blackboard in the device's preferences, written through at once.</summary>
public sealed class PlayerPrefsBackedBlackboard() : TextBlackboard("bb.")
{
    protected override string? Read(string fullKey) => Preferences.Has(fullKey) ? Preferences.GetString(fullKey) : null;

    protected override void Write(string fullKey, string text)
    {
        Preferences.SetString(fullKey, text);
        Preferences.Save();
    }
}
