namespace Game;

/// <summary>Takes holds, and is felt under the finger: a part of it gives way, with a light vibration.</summary>
public interface IPressFeedbackTarget
{
    SceneObject? PressFeedbackTransform { get; }
}
