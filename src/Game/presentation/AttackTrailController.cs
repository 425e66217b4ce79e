namespace Game;

/// <summary>The streak that carries an attack to the enemy.</summary>
public sealed class AttackTrailController : Component
{
    // TODO: the flight and the templates "AttackTrail", "AttackTrail_Red", "_Blue" and "_Yellow" come with the presenter.
    public Task PlayAsync(Vector3 startPos, Vector3 endPos, int colorIndex, float intensity) => Task.CompletedTask;

    public Task PlayUntilArrivalAsync(Vector3 startPos, Vector3 endPos, int colorIndex, float intensity, float arcScale) => Task.CompletedTask;
}
