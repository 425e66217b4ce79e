/*
 * Keeps a game's settings as one JSON object in memory and in preferences.json. The static methods
 * pass on to the Store of the current game, which reads the file when it is created and afterwards
 * works on Values alone. Set and Delete only mark a change; Save, called directly or by the app's
 * Saving event, writes it with a checksum through DataFolder, which also keeps a copy to restore
 * from.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// Small values that last: the player's settings and the like. They reach the disk with <see cref="Save"/> and
/// when the game loses focus.
/// </summary>
public static class Preferences
{
    private static readonly GameLocal<Store> store = new(() => new Store());

    /// <summary>
    /// Looks at the name only: it can be true for a text while GetInt still returns its fallback.
    /// </summary>
    public static bool Has(string key) => store.Value.Values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) => Get(key, otherwise);

    public static float GetFloat(string key, float otherwise = 0) => Get(key, otherwise);

    public static string GetString(string key, string otherwise = "") => Get(key, otherwise);

    public static void SetInt(string key, int value) => store.Value.Set(key, value);

    public static void SetFloat(string key, float value) => store.Value.Set(key, value);

    public static void SetString(string key, string value) => store.Value.Set(key, value);

    public static void Delete(string key) => store.Value.Delete(key);

    /// <summary>There were settings, but they could not be read.</summary>
    public static bool WereLost => store.Value.WereLost;

    /// <summary>Writes all changes to the disk now.</summary>
    public static void Save() => store.Value.Save();

    // A value of another kind counts as absent.
    private static T Get<T>(string key, T otherwise) =>
        store.Value.Values.TryGetPropertyValue(key, out JsonNode? node) && node is JsonValue value && value.TryGetValue(out T? found)
            ? found : otherwise;

    private sealed class Store
    {
        private static readonly JsonSerializerOptions readable =
            new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

        /// <summary>
        /// Throws on broken UTF-8 instead of putting in replacement characters, so that Parse
        /// rejects damaged text that carries no checksum.
        /// </summary>
        private static readonly UTF8Encoding strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

        private readonly string file = App.Current.Data.PathOf("preferences.json");
        private bool isChanged;

        public Store()
        {
            Values = Read();
            App.Current.Saving += Save;
        }

        public JsonObject Values { get; }

        public bool WereLost { get; private set; }

        public void Set(string key, JsonNode value)
        {
            Values[key] = value;
            isChanged = true;
        }

        /// <summary>
        /// The |= keeps an earlier unsaved change marked when the key is absent and Remove returns
        /// false.
        /// </summary>
        public void Delete(string key) => isChanged |= Values.Remove(key);

        public void Save()
        {
            if (!isChanged)
                return;
            try
            {
                App.Current.Data.Write(file, JsonChecksum.AddTo(JsonSerializer.SerializeToUtf8Bytes(Values, readable)));
                // Reached only after a successful write, so after a failure the next Save tries
                // again.
                isChanged = false;
            }
            catch (Exception failure) when (DataFolder.IsFileTrouble(failure))
            {
                Log.Error("[Preferences] The settings could not be written", failure);
            }
        }

        /// <summary>
        /// Falls back on the copy, then on an empty object. WereLost is set only if a file was
        /// there and neither could be used. If the file could not be opened, WereLost stays false,
        /// and Write refuses to replace it, so each Save of a change logs an error.
        /// </summary>
        private JsonObject Read() => App.Current.Data.ReadSound(file, Parse, lost: () => WereLost = true) ?? [];

        private static JsonObject? Parse(byte[] contents)
        {
            try
            {
                string text = strict.GetString(JsonChecksum.TakeFrom(contents));
                // A name that occurs twice is a fault. Valid JSON of another kind, such as [1],
                // becomes null here and is rejected below.
                var root = JsonNode.Parse(text, documentOptions: new JsonDocumentOptions { AllowDuplicateProperties = false }) as JsonObject;
                // Nodes are decoded only when they are first asked for. Writing them out once finds every fault now.
                root?.ToJsonString();
                return root ?? throw new JsonException("The text holds no names with values.");
            }
            catch (Exception failure)
                when (failure is JsonException or ArgumentException or InvalidOperationException or InvalidDataException)
            {
                Log.Error("[Preferences] The settings could not be read", failure);
                // Null tells ReadSound that the contents are damaged: it moves the file aside and
                // tries the copy, which comes through Parse as well.
                return null;
            }
        }
    }
}
