/*
 * Drives a stack of nested enumerators, the innermost on top, until one yields something to wait
 * for. Run advances the stack and is also the first step; Step checks that the stored wait is over
 * before it calls Run again. Finishing, failing and stopping all lead to End, which settles the
 * result once. Disposal is put off while a step is under way, so that a routine can stop itself.
 */
using System.Collections;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// An enumerator that is stepped once a frame. It may yield null (next frame), a <see cref="Wait"/>, a task,
/// another routine or an enumerator. Awaiting it always ends: true when it finished, false when it was stopped.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> steps = new();
    private TaskCompletionSource<bool>? completion;
    private bool? finished;
    private bool isStepping;
    private long steppedInFrame;
    private object? waitingFor;

    internal Routine(Component host, IEnumerator first)
    {
        Host = host;
        steps.Push(first);
    }

    public bool IsRunning => finished is null;

    public Task<bool> Completion
    {
        get
        {
            // Created on first use. A routine that ended earlier gets its stored result at once,
            // since End had no source to complete.
            if (completion is null)
            {
                completion = new TaskCompletionSource<bool>();
                if (finished is { } result)
                    completion.SetResult(result);
            }
            return completion.Task;
        }
    }

    internal Component Host { get; }

    public TaskAwaiter<bool> GetAwaiter() => Completion.GetAwaiter();

    /// <summary>Ends it here; its finally blocks run.</summary>
    public void Stop() => End(false);

    internal void Step(bool isEndOfFrame)
    {
        if (!IsRunning || isStepping)
            return;
        bool waitsForEndOfFrame = ReferenceEquals(waitingFor, Wait.EndOfFrame);
        // The end-of-frame pass takes only routines that yielded Wait.EndOfFrame, the normal pass
        // only the others. The frame check holds for the normal pass alone: a routine started in
        // frame 7 isn't stepped again by it in 7, but if it yields EndOfFrame it can still go on
        // at the end of 7.
        if (waitsForEndOfFrame != isEndOfFrame || !isEndOfFrame && steppedInFrame == Time.Frame || !IsWaitOver())
            return;
        Run();
    }

    /// <summary>Goes on until something must be waited for.</summary>
    internal void Run()
    {
        isStepping = true;
        steppedInFrame = Time.Frame;
        try
        {
            while (IsRunning && steps.TryPeek(out IEnumerator? top))
            {
                if (!top.MoveNext())
                {
                    steps.Pop();
                    (top as IDisposable)?.Dispose();
                    continue;
                }
                if (top.Current is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }
                waitingFor = top.Current;
                // A task or routine that is already over costs no frame: the loop goes straight
                // on. A Wait or null leaves the loop even if its condition holds, so Seconds(0)
                // lasts until the next frame.
                if (waitingFor is not (Task or Routine) || !IsWaitOver())
                    break;
            }
        }
        catch (Exception failure)
        {
            Log.Error($"[{Host.GetType().Name}] A routine failed", failure);
            End(false);
        }
        isStepping = false;
        if (!IsRunning)
            DisposeSteps();
        else if (steps.Count == 0)
            End(true);
    }

    private bool IsWaitOver()
    {
        switch (waitingFor)
        {
            case Wait wait:
                return IsOver(wait);
            // A faulted or cancelled task counts as over too: the fault is logged and the routine
            // goes on.
            case Task task:
                if (task.IsFaulted)
                    Log.Error($"[{Host.GetType().Name}] A task that a routine waited for failed", task.Exception!);
                return task.IsCompleted;
            case Routine other:
                return !other.IsRunning;
            default:
                return true;
        }
    }

    private bool IsOver(Wait wait)
    {
        try
        {
            return wait.IsOver();
        }
        catch (Exception failure)
        {
            Log.Error($"[{Host.GetType().Name}] The condition that a routine waited for failed", failure);
            End(false);
            return false;
        }
    }

    private void End(bool result)
    {
        if (!IsRunning)
            return;
        // Set before anything else, so that finally blocks and continuations run from here find
        // the routine ended, and a second End returns at once.
        finished = result;
        Host.RoutineCount--;
        // An enumerator can't be disposed inside its own step: Run does it on the way out.
        if (!isStepping)
            DisposeSteps();
        completion?.TrySetResult(result);
    }

    private void DisposeSteps()
    {
        while (steps.TryPop(out IEnumerator? top))
        {
            try
            {
                (top as IDisposable)?.Dispose();
            }
            catch (Exception failure)
            {
                Log.Error($"[{Host.GetType().Name}] Stopping a routine failed", failure);
            }
        }
    }
}
