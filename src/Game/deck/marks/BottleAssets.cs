/*
 * Reads the bottles from a content file and turns each entry into a MarkContainerSO, listed under
 * its id as text. The catalog gets ToDefinition as a method to call, not a finished bottle.
 */
namespace Game;

/// <summary>The bottles of the content as entries of the catalog, each at its oid.</summary>
public static class BottleAssets
{
    public static AssetSource Source { get; } = AssetSource.Of<MarkContainerSO>(() =>
        ContentFiles.Shared<Entry[]>("items/bottles.json").Select(bottle => Asset.Of($"{bottle.id}", bottle.ToDefinition)));

    internal sealed record Entry(
        int id, string name, string description, string resourceShortageHint, Dictionary<ColorType, int[]> marks,
        NumberEffect? lastMarkEffect)
    {
        /// <summary>
        /// Uids are handed out in reading order, so moving a number in the content can change them.
        /// Bottles whose ids end in the same digit share their uids.
        /// </summary>
        public MarkContainerSO ToDefinition()
        {
            // The marks of bottle 310002 are 2001, 2002 and so on.
            int uid = id % 10 * 1000;
            List<MarkEntity> all =
            [
                .. from color in marks
                   from number in color.Value
                   select new MarkEntity { uid = ++uid, colorType = color.Key, markNumber = number },
            ];
            // Only the last mark can have an effect of its own; an entry needs at least one mark,
            // or this throws.
            all[^1].numberEffect = lastMarkEffect ?? NumberEffect.Default;
            return new MarkContainerSO
            {
                oId = id, ObjectName = name, description = description, resourceShortageHint = resourceShortageHint, MarkEntities = all,
                imageUI = Sprites.Get($"{id}"), highResImage = $"{id}",
            };
        }
    }
}
