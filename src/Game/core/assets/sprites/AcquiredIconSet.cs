namespace Game;

/// <summary>The pictures that one view holds.</summary>
public sealed class AcquiredIconSet
{
    private List<Held> held = [];
    private List<Held> previous = [];

    public void Acquire(string? address, Action<Sprite?>? onLoaded)
    {
        if (!string.IsNullOrEmpty(address))
            held.Add(new Held(address, onLoaded));
        AddressableSpriteLoader.Instance.AcquireAsync(address, onLoaded);
    }

    /// <summary>Holds this picture in place of all others.</summary>
    public void Set(string? address, Action<Sprite?>? onLoaded)
    {
        BeginRebuild();
        Acquire(address, onLoaded);
        EndRebuild();
    }

    /// <summary>
    /// What is held now goes at <see cref="EndRebuild"/>, so a picture that is acquired again is never unloaded in between.
    /// </summary>
    public void BeginRebuild()
    {
        previous.AddRange(held);
        held = [];
    }

    public void EndRebuild() => Release(ref previous);

    /// <summary>Hands the references over to the caller.</summary>
    public List<string> TakeKeys()
    {
        List<string> keys = [.. held.Select(one => one.Address)];
        held = [];
        return keys;
    }

    public void ReleaseAll() => Release(ref held);

    private static void Release(ref List<Held> references)
    {
        foreach (Held one in references)
            AddressableSpriteLoader.Instance.Release(one.Address, one.OnLoaded);
        references = [];
    }

    private readonly record struct Held(string Address, Action<Sprite?>? OnLoaded);
}
