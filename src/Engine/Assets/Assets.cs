namespace Engine;

/// <summary>
/// The catalog: texts (<see cref="string"/>), definitions, pictures, sounds and templates by address or by label,
/// from the sources in <see cref="AppOptions.Assets"/>. A missing asset is an error in the log and never throws.
/// </summary>
public static class Assets
{
    private static readonly GameLocal<AssetCatalog> catalog = new(() => new AssetCatalog(App.Current.Options.Assets));

    private static readonly GameLocal<Sprite> placeholder = new(() => new Sprite("Missing", 96, 96, DrawPlaceholder));

    /// <summary>Reads the lists of all sources, which otherwise happens when each is first asked. Fails if one can't be read.</summary>
    /// <param name="onProgress">Hears the share of the sources that is read.</param>
    public static async Task Initialize(Action<float>? onProgress = null)
    {
        Task[] reads = [.. App.Current.Options.Assets.Select(source => Background.Run(source.Read))];
        for (int i = 0; i < reads.Length; i++)
        {
            await reads[i];
            onProgress?.Invoke((i + 1f) / reads.Length);
        }
    }

    /// <summary>The sources whose entries have changed since they were listed.</summary>
    public static List<AssetSource> CheckForUpdates() => [.. App.Current.Options.Assets.Where(source => source.IsOutdated)];

    /// <summary>Lists these sources anew; what is loaded stays. One that can't be read fails the task and keeps its old list.</summary>
    public static Task Update(IEnumerable<AssetSource> sources) => Task.WhenAll(sources.Select(source => Background.Run(source.ReadAnew)));

    /// <summary>Asks without loading and without an error.</summary>
    public static bool Exists<T>(string address) where T : class => catalog.Value.Find(address, typeof(T)) is not null;

    /// <summary>The addresses of all things of a type, or of those that carry the label.</summary>
    public static IEnumerable<string> Addresses<T>(string? label = null) where T : class =>
        catalog.Value.All(typeof(T)).Where(asset => label is null || asset.Labels.Contains(label)).Select(asset => asset.Address);

    public static AssetHandle<T> Load<T>(string address) where T : class => catalog.Value.Load<T>(address);

    /// <summary>Loads all that carries the label. What fails is left out; a label that nothing carries gives an empty list.</summary>
    public static AssetHandle<IReadOnlyList<T>> LoadAll<T>(string label, Action<T>? onEach = null) where T : class =>
        catalog.Value.LoadAll(label, onEach);

    /// <summary>Loads now and keeps for the rest of the game.</summary>
    public static T? Get<T>(string address) where T : class => catalog.Value.Keep<T>(address);

    /// <summary>The same for a picture that has to be there: a missing one shows as a chequered square.</summary>
    public static Sprite Picture(string address) => Get<Sprite>(address) ?? placeholder.Value;

    /// <summary>Makes an object of a template. Each call has its own handle, whose release destroys the object.</summary>
    public static AssetHandle<SceneObject> Instantiate(string address, SceneObject? parent = null) =>
        catalog.Value.Instantiate(address, parent);

    /// <summary>Releases the handle that yielded this thing.</summary>
    public static void Release(object loaded) => catalog.Value.HandleOf(loaded)?.Release();

    /// <summary>Puts a thing in for this game alone, in place of any of its type at the address.</summary>
    public static void Put<T>(string address, T thing, params IReadOnlyList<string> labels) where T : class =>
        catalog.Value.Put(new Asset(address, thing.GetType(), () => thing) { Labels = labels });

    /// <summary>Makes an address unknown to this game.</summary>
    public static void TakeOut(string address) => catalog.Value.TakeOut(address);

    /// <summary>Lets loads of an address last until the task has ended, unless somebody blocks for them.</summary>
    public static void Delay(string address, Task until) => catalog.Value.Delays[address] = until;

    /// <summary>How many things of a type are loaded.</summary>
    public static int CountLoaded<T>() where T : class => catalog.Value.CountLoaded<T>();

    public static int CountLoadedFonts() => Fonts.Current.LoadedCount;

    private static void DrawPlaceholder(SKCanvas canvas)
    {
        canvas.Clear(SKColors.Magenta);
        using var black = new SKPaint();
        canvas.DrawRect(0, 0, 48, 48, black);
        canvas.DrawRect(48, 48, 48, 48, black);
    }
}
