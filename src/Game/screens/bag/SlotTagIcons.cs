namespace Game;

/// <summary>The first tags of what lies in a slot, along the left edges of a diamond round it.</summary>
public sealed class SlotTagIcons : Component
{
    private const int MaxTagDisplay = 4;
    private const float TagSize = 36;

    /// <summary>From the slot's middle to the corners of the diamond.</summary>
    private const float DiamondRadius = 88;

    private readonly List<TagBasic> shown = [];

    public static SlotTagIcons AddTo(SceneObject slot) => slot.Layer("Tags").Add<SlotTagIcons>();

    /// <summary>Costs nothing while the tags stay the same.</summary>
    public void Follow(IReadOnlyList<TagBasic> tags)
    {
        if (Shows(tags))
            return;
        shown.Clear();
        shown.AddRange(tags);
        Object.Clear();

        // The larger half stands on the upper edge, evenly spaced.
        int count = Math.Min(tags.Count, MaxTagDisplay);
        int upper = (count + 1) / 2;
        for (int index = 0; index < count; index++)
        {
            float along = index < upper ? (index + 1f) / (upper + 1) : (index - upper + 1f) / (count - upper + 1);
            Vector2 place = new Vector2(DungeonInventorySlot.Size / 2)
                + DiamondRadius * new Vector2(along - 1, index < upper ? -along : along);
            tags[index].LoadIconIfNeeded();
            Object.Picture("TagIcon", Zone.Around(place.X, place.Y, TagSize, TagSize)).Show(tags[index].imageUI);
        }
    }

    private bool Shows(IReadOnlyList<TagBasic> tags)
    {
        bool isSame = tags.Count == shown.Count;
        for (int index = 0; isSame && index < tags.Count; index++)
            isSame = tags[index] == shown[index];
        return isSame;
    }
}
