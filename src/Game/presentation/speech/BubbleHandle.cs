namespace Game;

/// <summary>One line that is being said.</summary>
public sealed class BubbleHandle(SceneObject speaker, EnemySpeechBubbleCtrl ctrl, float avoidanceDistance)
{
    public SceneObject Speaker { get; } = speaker;

    public EnemySpeechBubbleCtrl Ctrl { get; } = ctrl;

    /// <summary>Pixels by which it has stepped back from its speaker to keep clear of other bubbles.</summary>
    public float AvoidanceDistance { get; } = avoidanceDistance;

    public BubblePlacement Placement
    {
        get;
        set
        {
            field = value;
            Ctrl.MoveTo(value);
        }
    }
}
