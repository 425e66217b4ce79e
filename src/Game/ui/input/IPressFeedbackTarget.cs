namespace Game;

/// <summary>An <see cref="ILongPressClickable"/> of which a part gives way under the finger.</summary>
public interface IPressFeedbackTarget
{
    SceneObject? PressFeedbackTransform { get; }
}
