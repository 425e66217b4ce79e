namespace Persistence;

public static class ItemIdUtil
{
    private static readonly GameLocal<LongIdGenerator> generator =
        new(() => new LongIdGenerator(LongIdGenerator.GetOrCreateNode("ItemUniqueId")));

    /// <summary>An id that no owned item has, even if the clock was set back since it was stored.</summary>
    public static long NewId()
    {
        while (true)
        {
            long id = generator.Value.Next();
            if (UserItemDataApi.Get(id) is null)
                return id;
        }
    }
}
