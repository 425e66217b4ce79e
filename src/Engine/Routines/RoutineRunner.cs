/*
 * Keeps the routines and the pending conditions, and moves them on when StepFrame and
 * StepEndOfFrame are called. In StepFrame the routines go first, so a condition that one of them
 * makes true completes its task in the same frame. Ended routines stay listed until the
 * end-of-frame pass has gone through, which keeps the indices valid during a pass.
 */
using System.Collections;

namespace Engine;

/// <summary>Steps all routines and completes the tasks that wait for a frame or a condition.</summary>
internal sealed class RoutineRunner
{
    private readonly List<Routine> routines = [];
    private readonly List<(Func<bool> Condition, TaskCompletionSource Source)> conditions = [];

    public Routine Start(Component host, IEnumerator steps)
    {
        var routine = new Routine(host, steps);
        // Counted before the check, because Stop takes one off again through End.
        host.RoutineCount++;
        if (host == null || !host.IsRunning)
        {
            Log.Warning($"[{host!.GetType().Name}] A routine was started on {host}, which does not run");
            routine.Stop();
            return routine;
        }
        routines.Add(routine);
        routine.Run();
        return routine;
    }

    public void StopAll(Component host)
    {
        // Indexed, since a finally block or continuation run by Stop may start routines and so
        // grow the list.
        for (int i = 0; i < routines.Count; i++)
        {
            if (ReferenceEquals(routines[i].Host, host))
                routines[i].Stop();
        }
    }

    public Task NextFrame()
    {
        long now = Time.Frame;
        return Until(() => Time.Frame > now);
    }

    public Task Until(Func<bool> condition)
    {
        var source = new TaskCompletionSource();
        conditions.Add((condition, source));
        return source.Task;
    }

    public void StepFrame()
    {
        StepRoutines(isEndOfFrame: false);
        CheckConditions();
    }

    public void StepEndOfFrame() => StepRoutines(isEndOfFrame: true);

    private void StepRoutines(bool isEndOfFrame)
    {
        // Routines started during the pass had their first step in Start and wait for the next
        // pass.
        int count = routines.Count;
        for (int i = 0; i < count; i++)
            routines[i].Step(isEndOfFrame);
        if (isEndOfFrame)
            routines.RemoveAll(routine => !routine.IsRunning);
    }

    private void CheckConditions()
    {
        // Continuations run inline and may wait for more: those wait for the next frame.
        int count = conditions.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            (Func<bool> condition, TaskCompletionSource source) = conditions[i];
            // What still waits moves to the front: if only the second of three is unmet, it goes
            // to index 0 and two entries from index 1 on are removed.
            if (!Holds(condition, source))
                conditions[kept++] = (condition, source);
        }
        conditions.RemoveRange(kept, count - kept);
    }

    private static bool Holds(Func<bool> condition, TaskCompletionSource source)
    {
        try
        {
            if (!condition())
                return false;
            source.TrySetResult();
        }
        catch (Exception failure)
        {
            source.TrySetException(failure);
        }
        return true;
    }
}
