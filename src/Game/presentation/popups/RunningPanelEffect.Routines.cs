using System.Collections;

namespace Game;

// Routines that are stopped together, or that replace each other.
public sealed partial class RunningPanelEffect
{
    public void StartManagedCoroutine(string key, IEnumerator routine)
    {
        _activeCoroutines.TryAdd(key, []);
        _activeCoroutines[key].Add(StartRoutine(routine));
    }

    /// <summary>The latest first.</summary>
    public void StopManagedCoroutines(string key)
    {
        if (!_activeCoroutines.Remove(key, out List<Routine>? group))
            return;
        foreach (Routine routine in Enumerable.Reverse(group))
            routine.Stop();
    }

    /// <summary>An object runs one such routine at a time.</summary>
    public void UICoroutineChangeCheck(SceneObject mainUI, IEnumerator routine)
    {
        activeAnimations.GetValueOrDefault(mainUI)?.Stop();
        activeAnimations[mainUI] = StartRoutine(routine);
    }
}
