namespace Game;

/// <summary>The town's rings, and the names and words of all that can be tapped in it.</summary>
internal sealed record TownPlan(List<TownPlan.Ring> rings, List<TownPlan.Place> buildings)
{
    public static TownPlan Current => ContentFiles.Shared<TownPlan>("town/buildings.json");

    public Place Of<T>() where T : BaseSceneObjectButton => buildings.Single(place => place.id == typeof(T).Name);

    internal sealed record Ring(int layerIndex, RingLayerController.ReactBehavior reactBehavior);

    /// <param name="id">The name of its class.</param>
    /// <param name="angle">Degrees round its ring at home.</param>
    /// <param name="radius">Units from the ring's centre, before the ring is tilted.</param>
    internal sealed record Place(
        string id, string label, string description, string address = "", int layerIndex = 0, float angle = 0, float radius = 0);
}
