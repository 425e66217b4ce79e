/*
 * Picks a random number of candidates on creation, switches those on and the others off.
 */
namespace Game;

/// <summary>Shows some of its decorations, others each time that the place is built.</summary>
public sealed class RandomChildActivator : Component
{
    public List<SceneObject?> candidates = [];
    public int minVisible = 2, maxVisible = 5;

    protected override void OnCreated()
    {
        int most = Math.Clamp(maxVisible, 0, candidates.Count);
        // Both bounds are clamped to the candidates there are: a single one is shown even though
        // minVisible is 2.
        int shown = Chance.Looks.Range(Math.Clamp(minVisible, 0, most), most + 1);
        List<SceneObject?> shuffled = [.. candidates];
        Chance.Looks.Shuffle(shuffled);
        foreach ((int place, SceneObject? decoration) in shuffled.Index())
        {
            if (decoration != null)
                decoration.Active = place < shown;
        }
    }
}
