using Art;
using SkiaSharp;

namespace Game;

/// <summary>
/// The game's pictures by address; the shelves in <c>src/Art/Shelves</c> list them. Asking costs nothing: a picture is drawn or
/// read in the background, at the latest when it is first seen. Its shadow and glow reach beyond the rectangle that it is given.
/// </summary>
public static class Sprites
{
    public const float PixelsPerUnit = 100;
    private const int HoldMilliseconds = 500;
    private const int PixelsSentAFrame = 500_000;
    private const string Placeholder = "square-coin/help #FF4FD8";

    private static readonly GameLocal<Dictionary<string, Sprite>> known = new(() => []);

    /// <summary>
    /// The pixels that were asked for. A large picture lives only while somebody holds it, and would be gone before it is seen.
    /// </summary>
    private static readonly GameLocal<Dictionary<Sprite, Task>> fetched = new(() => []);

    /// <summary>Serves the pictures to whoever loads them through the catalog.</summary>
    public static AssetSource Source { get; } = AssetSource.Of<Sprite>(
        () => Album.All.Select(picture => AssetOf(picture.Address)),
        address => Album.Find(address) is null ? null : AssetOf(address));

    /// <summary>How many pictures were asked for here, past the catalog.</summary>
    public static int Count => known.Value.Count;

    /// <summary>An unknown address is an error in the log and a placeholder on the screen.</summary>
    public static Sprite Get(string address)
    {
        if (Find(address) is { } sprite)
            return sprite;
        Log.Error($"There is no picture with the address \"{address}\".");
        return known.Value[address] = Get(Placeholder);
    }

    /// <summary>
    /// Drawn for exactly this size in canvas pixels: finer than slicing for what has grain or sheen, sharper for what is
    /// enlarged.
    /// </summary>
    public static Sprite Get(string address, float width, float height) => Get($"{address}@{width:0}x{height:0}");

    /// <summary>Null when nothing has that address.</summary>
    public static Sprite? Find(string address)
    {
        if (!known.Value.TryGetValue(address, out Sprite? sprite))
        {
            if (Album.Find(address) is not { } picture)
                return null;
            known.Value[address] = sprite = SpriteOf(picture);
        }
        // Most are asked for long before they are seen, as the pressed look of a button is. A failure comes again when it is drawn.
        if (App.Current.Screen.IsWatched && !fetched.Value.ContainsKey(sprite))
            fetched.Value[sprite] = Task.Run(Album.Find(sprite.Name)!.Image);
        return sprite;
    }

    /// <summary>Ends when the picture can be shown without waiting for its pixels; at once where nobody watches.</summary>
    public static Task FetchAsync(string address) =>
        Find(address) is { } sprite && fetched.Value.TryGetValue(sprite, out Task? pixels) && !pixels.IsCompleted
            ? Background.Run(() => Task.WhenAny(pixels))
            : Task.CompletedTask;

    /// <summary>Sends pictures to the graphics side, a few a frame: a panel that brought them all at once would stall.</summary>
    public static async Task SendAheadAsync(params string[] addresses)
    {
        Screen screen = App.Current.Screen;
        if (!screen.IsWatched)
            return;
        float scale = MathF.Min(screen.Width / GameScreen.Size.X, screen.Height / GameScreen.Size.Y);
        int sentPixels = 0;
        foreach (Sprite sprite in addresses.Select(Find).OfType<Sprite>().ToList())
        {
            int pixels = sprite.Width * sprite.Height;
            if (sentPixels > 0 && sentPixels + pixels > PixelsSentAFrame)
            {
                await Time.NextFrame();
                sentPixels = 0;
            }
            await FetchAsync(sprite.Name);
            Guard.Run(() => sprite.SendAhead(scale * PixelsPerUnit / sprite.PixelsPerUnit));
            sentPixels += pixels;
        }
        if (sentPixels > 0)
            await Time.NextFrame();
    }

    /// <summary>The same for all that an object is about to show for the first time, with its letters and shaders.</summary>
    public static async Task SendAheadAsync(SceneObject shown)
    {
        var sent = new HashSet<Visual>();
        // Lists fill themselves in their first frame.
        for (int pass = 0; pass < 2 && App.Current.Screen.IsWatched && shown != null; pass++)
            await SendAheadAsync(shown.GetAllInChildren<Visual>().Where(sent.Add).ToList());
    }

    private static async Task SendAheadAsync(List<Visual> visuals)
    {
        var part = new HashSet<Visual>();
        int sentPixels = 0;
        foreach (Visual visual in visuals)
        {
            part.Add(visual);
            if (visual is not Image image || image.Sprite is not { HeldImage: null } sprite)
                continue;
            await FetchAsync(sprite.Name);
            sentPixels += sprite.Width * sprite.Height;
            if (sentPixels < PixelsSentAFrame)
                continue;
            await PractiseAsync(part);
            sentPixels = 0;
        }
        await PractiseAsync(part);
    }

    private static async Task PractiseAsync(HashSet<Visual> part)
    {
        using (SKPicture grains = App.Current.Drawing.RecordGrains(part))
            App.Current.Screen.Practise(grains);
        part.Clear();
        await Time.NextFrame();
    }

    /// <summary>A child that shows a piece of a screen at the place where it was drawn. The pointer passes through it.</summary>
    public static Image Piece(this SceneObject parent, string address, string? name = null)
    {
        Picture picture = Album.Find(address) ?? Album.Find(Placeholder)!;
        return parent.Box(name ?? address.Split('/')[^1], picture.X, picture.Y, picture.Width, picture.Height)
            .Add<Image>(image =>
            {
                image.Sprite = Get(address);
                image.RaycastTarget = false;
            });
    }

    /// <summary>Places a piece in the world, under a parent that stands at the world's origin.</summary>
    public static SpriteRenderer Stand(this SceneObject parent, string address, int order)
    {
        Picture picture = Album.Find(address) ?? Album.Find(Placeholder)!;
        return new SceneObject(address.Split('/')[^1],
            parent)
        { LocalPosition = WorldPoint(picture.X + picture.Width / 2, picture.Y + picture.Height / 2) }
            .Show(Get(address), order);
    }

    /// <summary>The point of the world that is seen at a pixel of the screen, counted from its upper left.</summary>
    public static Vector3 WorldPoint(float x, float y) =>
        new Vector3(x - GameScreen.Size.X / 2, GameScreen.Size.Y / 2 - y, 0) / PixelsPerUnit;

    /// <summary>
    /// Lets the memory of large pictures go, except of those that every room needs. Those that are still seen fetch their pixels
    /// back before anything has freed them.
    /// </summary>
    public static void ReleaseLarge()
    {
        if (App.Current.Screen.IsWatched)
            HoldForAMomentAsync([.. known.Value.Values.Select(sprite => sprite.HeldImage), .. fetched.Value.Values]).Forget();
        ReleaseAll(sprite => sprite.Width * sprite.Height > Picture.LargePixels && !IsInEveryRoom(sprite));
    }

    /// <summary>Lets go in the same way of the enemies, blessings and items that a run has shown; the next one meets others.</summary>
    public static void ReleasePassing() => ReleaseAll(sprite => Album.Find(sprite.Name) is { IsPassing: true });

    public static void Release(Sprite sprite)
    {
        sprite.Release();
        fetched.Value.Remove(sprite);
    }

    // Or a collection before the next drawing takes the new backdrop too, which is then read again in the middle of a frame.
    private static async Task HoldForAMomentAsync(object?[] pixels)
    {
        await Time.After(HoldMilliseconds);
        GC.KeepAlive(pixels);
    }

    private static void ReleaseAll(Func<Sprite, bool> isMeant)
    {
        foreach (Sprite sprite in known.Value.Values.Where(isMeant))
            Release(sprite);
    }

    // An event's parchment is cut to the length of its story.
    private static bool IsInEveryRoom(Sprite sprite) =>
        sprite.Name.StartsWith("fight/") || sprite.Name.StartsWith("ui/") && !sprite.Name.StartsWith("ui/parchment@");

    private static Asset AssetOf(string address) => Asset.Of(address, () => Find(address));

    private static Sprite SpriteOf(Picture picture)
    {
        (int sides, int ends) = picture.BorderPixels;
        return new Sprite(picture.Address, picture.PixelWidth, picture.PixelHeight, picture.Image, PixelsPerUnit * picture.Density)
        {
            Pivot = new Vector2(picture.Pivot.X, picture.Pivot.Y),
            Border = new Edges(sides, ends, sides, ends),
            Bleed = picture.BleedPixels,
            Blend = picture.IsAdded ? Blend.Add : Blend.Normal,
        };
    }
}
