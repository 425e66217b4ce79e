namespace Game;

/// <summary>Carries the runner to its lane, or to something that it was sent to, and lets it fall back to the road after a jump.</summary>
public sealed class RunnerBody : Component
{
    /// <summary>The height at which it stands.</summary>
    public const float RestHeight = 1;

    /// <summary>Its row in the world.</summary>
    public const float Row = -7;

    private const float Gravity = 60;
    private const float Speed = 12;

    public float Height { get; set; } = RestHeight;

    /// <summary>Upwards, in units a second.</summary>
    public float Velocity { get; set; }

    /// <summary>It stays there until that is gone.</summary>
    public SceneObject? Errand { get; set; }

    public bool IsDown => Height <= RestHeight && Velocity <= 0;

    protected override void OnStep()
    {
        Velocity = IsDown ? 0 : Velocity - Gravity * Time.Delta;
        Height = MathF.Max(RestHeight, Height + Velocity * Time.Delta);

        Vector2 goal = Errand == null ? new Vector2(PlayerMoveController.Instance.targetPosition.X, Row) : Errand.Position2;
        float distance = Vector2.Distance(Object.Position2, goal);
        if (distance > 0)
            Object.Position2 = Vector2.Lerp(Object.Position2, goal, MathF.Min(1, Speed * Time.Delta / distance));
    }
}
