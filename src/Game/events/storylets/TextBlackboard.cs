/*
 * Gives typed access to a store that knows only texts. Set turns a value into text and TryGet
 * parses it back, both in the invariant culture, so a save does not depend on the device's
 * language. A derived class supplies Read and Write, which get the key with the prefix already on
 * it.
 */
using System.Globalization;

namespace Narrative;

/// <summary>A blackboard over a store of texts. Flags are kept as 1 and 0; a value that can't be read counts as absent.</summary>
public abstract class TextBlackboard(string prefix) : IBlackboard
{
    public long Now => (long)(Time.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    public NarrativeSaveMode SaveMode { get; set; } = NarrativeSaveMode.Queued;

    public virtual int PendingSaveCount => 0;

    public bool TryGet<T>(string key, out T value) where T : IParsable<T>
    {
        value = default!;
        if (Read(prefix + key) is not { } text)
            return false;
        // Makes a stored flag parsable: "1" becomes "True", any other whole number "False", and
        // text such as "true" stays as it is.
        string plain = typeof(T) == typeof(bool) && int.TryParse(text, CultureInfo.InvariantCulture, out int flag) ? $"{flag == 1}" : text;
        if (T.TryParse(plain, CultureInfo.InvariantCulture, out value!))
            return true;
        Log.Warning($"[{GetType().Name}] \"{text}\" under {key} is no {typeof(T).Name}.");
        return false;
    }

    public void Set<T>(string key, T value) => Write(prefix + key, value switch
    {
        bool flag => flag ? "1" : "0",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    });

    /// <summary>
    /// A value that is absent or unreadable counts as 0, so adding 1 to it stores 1.
    /// </summary>
    public int Add(string key, int delta)
    {
        int sum = (TryGet(key, out int known) ? known : 0) + delta;
        Set(key, sum);
        return sum;
    }

    public T GetScoped<T>(string key, string scope, T defaultValue) where T : IParsable<T> =>
        TryGet(Scoped(key, scope), out T value) ? value : defaultValue;

    public void SetScoped<T>(string key, T value, string scope) => Set(Scoped(key, scope), value);

    /// <summary>
    /// Nothing to do unless a derived class queues its writes.
    /// </summary>
    public virtual void FlushSaveQueue() { }

    public virtual void ClearSaveQueue() { }

    /// <summary>
    /// The scope is just part of the key: "seen.A" in Global is "Global.seen.A", and a plain TryGet
    /// with that key finds it too.
    /// </summary>
    protected static string Scoped(string key, string scope) => $"{scope}.{key}";

    /// <summary>
    /// Has to return null for an absent key, as that alone makes TryGet report nothing without a
    /// warning.
    /// </summary>
    protected abstract string? Read(string fullKey);

    protected abstract void Write(string fullKey, string text);
}
