/*
 * Holds the running components in one list per frame step, and the objects that wait for their
 * end. Component.RefreshRunning registers a component when it begins to run, which also queues its
 * first start. Destroying has two parts: Destroy marks the target and what it carries at once, so
 * they equal null from then on, and Finish runs the closing callbacks. DestroyPending finishes the
 * waiting ones, after moving timed ones that are due into the same list.
 */
namespace Engine;

/// <summary>Runs the steps of all components and carries out destructions.</summary>
internal sealed class ObjectWorld
{
    private readonly StepList fixedSteps = new(ComponentSteps.Fixed, component => component.OnFixedStep());
    private readonly StepList frameSteps = new(ComponentSteps.Frame, component => component.OnStep());
    private readonly StepList lateSteps = new(ComponentSteps.Late, component => component.OnLateStep());
    private readonly StepList followSteps = new(ComponentSteps.Follow, component => component.OnFollowStep());
    private readonly Queue<Component> toStart = [];
    private readonly List<EngineObject> toDestroy = [];
    private readonly List<(EngineObject Object, double At)> toDestroyLater = [];
    private int lastId;

    public int NextId() => ++lastId;

    public void Register(Component component)
    {
        component.Steps = ComponentStepsOf.Type(component.GetType());
        fixedSteps.Add(component);
        frameSteps.Add(component);
        lateSteps.Add(component);
        followSteps.Add(component);
        // Unregister leaves this queue alone: a component disabled and enabled again before
        // RunStarts is queued twice, and Component.Start ignores the second entry.
        if (!component.IsStarted)
            toStart.Enqueue(component);
    }

    public void Unregister(Component component)
    {
        fixedSteps.Remove(component);
        frameSteps.Remove(component);
        lateSteps.Remove(component);
        followSteps.Remove(component);
    }

    /// <summary>Starts all that began to run since the last frame, also what those starts bring.</summary>
    public void RunStarts()
    {
        while (toStart.TryDequeue(out Component? component))
            component.Start();
    }

    public void RunFixedSteps() => fixedSteps.Run();

    public void RunSteps() => frameSteps.Run();

    public void RunLateSteps() => lateSteps.Run();

    public void RunFollowSteps() => followSteps.Run();

    public void Destroy(EngineObject target, bool now)
    {
        if (target.IsDestroyed)
        {
            // A second call can still hurry a waiting target; taking it off the list keeps
            // DestroyPending from finishing it again. Remove goes by Equals, which compares
            // references, so other destroyed objects do not match.
            if (now && toDestroy.Remove(target))
                Finish(target);
            return;
        }
        if (target is SceneObject sceneObject)
        {
            sceneObject.Leave();
            MarkDestroyed(sceneObject);
        }
        else
        {
            target.IsDestroyed = true;
        }
        if (now)
            Finish(target);
        else
            toDestroy.Add(target);
    }

    public void DestroyLater(EngineObject target, float seconds) =>
        toDestroyLater.Add((target, App.Current.Clock.Now + seconds));

    public void DestroyPending()
    {
        double now = App.Current.Clock.Now;
        // Backwards, so that RemoveAt shifts only entries already seen.
        for (int i = toDestroyLater.Count - 1; i >= 0; i--)
        {
            if (toDestroyLater[i].At > now)
                continue;
            Destroy(toDestroyLater[i].Object, now: false);
            toDestroyLater.RemoveAt(i);
        }
        // One by one: whoever ends may add others to the list, or take them off it.
        while (toDestroy is [var next, ..])
        {
            // Off the list first, so that a DestroyNow from its own callbacks finds nothing to
            // hurry.
            toDestroy.RemoveAt(0);
            Finish(next);
        }
    }

    /// <summary>
    /// Timed destructions are dropped, not carried out; what is already marked gets finished.
    /// </summary>
    public void DestroyAll()
    {
        toDestroyLater.Clear();
        DestroyPending();
    }

    private static void MarkDestroyed(SceneObject target)
    {
        target.IsDestroyed = true;
        foreach (Component component in target.ComponentList)
            component.IsDestroyed = true;
        foreach (SceneObject child in target.ChildList)
            MarkDestroyed(child);
    }

    // All that is disabled, then all that is destroyed: a component may still use its neighbours while it stops.
    private static void Finish(EngineObject target)
    {
        if (target is Component component)
        {
            component.StopForGood();
            component.Finish();
            component.Object.Remove(component);
            return;
        }
        var tree = new List<Component>();
        Collect((SceneObject)target, tree);
        // A component can come here twice, on its own and with its tree; its IsRunning and
        // IsCreated flags let the closing callbacks through once.
        foreach (Component part in tree)
            part.StopForGood();
        foreach (Component part in tree)
            part.Finish();
    }

    /// <summary>
    /// Fills a separate list, parents first, so that callbacks may change the tree while Finish
    /// loops.
    /// </summary>
    private static void Collect(SceneObject target, List<Component> tree)
    {
        tree.AddRange(target.Components);
        foreach (SceneObject child in target.ChildList)
            Collect(child, tree);
    }
}
