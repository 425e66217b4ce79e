/*
 * Remembers seen entries as keys in CommonMapDataApi, where the presence of a key alone means
 * seen; marking writes just the missing keys and calls SaveDelay once per batch.
 */
namespace NewEntryRevealSystem;

/// <summary>Which entries of which lists the player has seen. Kept in the save, for ever.</summary>
public static class NewEntrySeenStore
{
    public static string SeenKey(string scope, string id) => $"NewEntryRevealV2_{scope}_{id}_Seen";

    /// <summary>
    /// An empty scope or id counts as not unseen, so MarkSeenBatch leaves it out as well.
    /// </summary>
    public static bool IsUnseen(string scope, string id) =>
        !string.IsNullOrEmpty(scope) && !string.IsNullOrEmpty(id) && !CommonMapDataApi.HasKey(SeenKey(scope, id));

    public static void MarkSeen(string scope, string id) => MarkSeenBatch(scope, [id]);

    public static void MarkSeenBatch(string scope, IEnumerable<string> ids)
    {
        List<string> unseen = [.. ids.Where(id => IsUnseen(scope, id))];
        foreach (string id in unseen)
            CommonMapDataApi.SetString(SeenKey(scope, id), "1");
        if (unseen.Count > 0)
            CommonMapDataApi.SaveDelay();
    }
}
