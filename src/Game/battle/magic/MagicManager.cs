namespace Game;

/// <summary>Keeps the colours that were played last, as the elements of a spell.</summary>
public sealed class MagicManager : GameManagerBase<MagicManager>
{
    // TODO: building and casting the spell come with the element magic.
    public const int MaxStoredElements = 3;

    private readonly List<ColorType> storedElements = [];

    public event Action<IReadOnlyList<ColorType>>? OnStorageChanged;

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<ColorType> StoredElements => storedElements;

    public void StoreElement(ColorType color)
    {
        if (color == ColorType.None)
            return;
        storedElements.Add(color);
        if (storedElements.Count > MaxStoredElements)
            storedElements.RemoveAt(0);
        OnStorageChanged?.Invoke(storedElements);
    }
}
