/*
 * Gives other code a view of the marks in the hand and in the slots, and holds the scene object
 * that hand marks hang under. The mark lists come from MarkDeckService and are empty unless a room
 * is initialized, while the count and the search by uid walk the container's children directly.
 */
namespace KelmoroScript.DeckSystem;

/// <summary>The parent of the marks that lie in the hand.</summary>
public sealed class MarkDeckUIController : GameManagerBase<MarkDeckUIController>
{
    public SceneObject? mistNumberContainer;

    public SceneObject Container => mistNumberContainer != null ? mistNumberContainer : Object;

    /// <summary>
    /// Counts every direct child, with or without a MistNumber on it.
    /// </summary>
    public int HandMarkCount => Container.Children.Count;

    public List<MistNumber> HandMarks => MarkDeckService.InstanceOrNull is { IsInitialized: true } deck ? deck.GetHandMistNumbers() : [];

    public List<MistNumber> EquippedMarks =>
        MarkDeckService.InstanceOrNull is { IsInitialized: true } deck ? deck.GetEquippedMistNumbers() : [];

    public List<SceneObject> GetHandMarks() => HandMarks.ConvertAll(mark => mark.Object);

    public List<SceneObject> GetEquippedMarks() => EquippedMarks.ConvertAll(mark => mark.Object);

    /// <summary>Marks in slots are not found.</summary>
    public SceneObject? FindMarkByUid(int uid) =>
        Container.Children.FirstOrDefault(child => child.Get<MistNumber>() is { } mark && mark.uid == uid);
}
