/*
 * Turns the effects of a storylet into blackboard writes when StoryEngine commits it. Each text
 * value is first given a type by Coerce, then set or added.
 */
using System.Globalization;

namespace Narrative;

/// <summary>Writes what a told storylet changes onto the blackboard.</summary>
public static class EffectApplier
{
    /// <summary>
    /// Effects run in order, so a later one sees the earlier. One without a key or with another op
    /// is passed over silently.
    /// </summary>
    public static void Apply(IBlackboard blackboard, EffectDef?[]? effects)
    {
        foreach (EffectDef? effect in effects ?? [])
        {
            if (effect is { op: "set", key: not null })
                blackboard.Set(effect.key, Coerce(effect.value));
            else if (effect is { op: "add", key: not null })
                Add(blackboard, effect.key, effect.value);
        }
    }

    /// <summary>The number or flag that a text spells, or else the text.</summary>
    public static object? Coerce(string? text)
    {
        // The narrowest type goes first: "5" becomes an int, "3000000000" a long, "true" a flag.
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int number))
            return number;
        if (long.TryParse(text, CultureInfo.InvariantCulture, out long large))
            return large;
        return bool.TryParse(text, out bool flag) ? flag : text;
    }

    private static void Add(IBlackboard blackboard, string key, string? value)
    {
        // Only an int can be added; a long, flag or text is logged and changes nothing.
        if (Coerce(value) is int delta)
            blackboard.Add(key, delta);
        else
            Log.Warning($"[EffectApplier] \"{value}\" can't be added to {key}.");
    }
}
