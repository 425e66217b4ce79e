/*
 * Ties a scene object to tutorial locks, given through AddTo; one held lock is enough to hide it.
 * The state is applied when the component is enabled and again when
 * TutorialManager.RefreshTutorialState visits the bind points, inactive ones included.
 */
namespace KelmoroScript.Tutorial;

/// <summary>Hides its object while the tutorial holds one of its locks.</summary>
public sealed class TutorialBindPoint : Component
{
    public TutorialBindTarget target;
    public TutorialLockKey[] hideWhenLocksActive = [];

    /// <summary>
    /// Stays false for an object that was already inactive, so lifting the lock does not switch
    /// that one on.
    /// </summary>
    private bool wasActive;

    public bool ShouldBeHiddenByTutorial => hideWhenLocksActive.Any(TutorialManager.Holds);

    public bool IsHiddenByTutorial => !Object.Active && ShouldBeHiddenByTutorial;

    public static void AddTo(SceneObject part, TutorialBindTarget target, params TutorialLockKey[] locks) =>
        part.Add<TutorialBindPoint>(point =>
        {
            point.target = target;
            point.hideWhenLocksActive = locks;
        });

    /// <summary>Brings back only what it has hidden itself.</summary>
    public void ApplyTutorialHidden(bool hidden)
    {
        if (hidden && Object.Active)
        {
            wasActive = true;
            Object.Active = false;
        }
        else if (!hidden && wasActive)
        {
            wasActive = false;
            Object.Active = true;
        }
    }

    protected override void OnEnabled() => ApplyTutorialHidden(ShouldBeHiddenByTutorial);
}
