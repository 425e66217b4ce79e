namespace Engine;

/// <summary>Components that take part in one step of the frame, in the order they came; safe to change while it runs.</summary>
internal sealed class StepList(ComponentSteps kind, Action<Component> step)
{
    private readonly List<Component?> members = [];
    private int gone;

    /// <summary>Takes the component if it has this step.</summary>
    public void Add(Component component)
    {
        if (component.Steps.HasFlag(kind))
            members.Add(component);
    }

    public void Remove(Component component)
    {
        int index = component.Steps.HasFlag(kind) ? members.IndexOf(component) : -1;
        if (index < 0)
            return;
        members[index] = null;
        gone++;
    }

    public void Run()
    {
        // Newcomers of this frame wait for the next one.
        int count = members.Count;
        for (int i = 0; i < count; i++)
        {
            // One that came after this frame's starts must not step unstarted.
            members[i]?.Start();
            if (members[i] is { IsRunning: true, IsDestroyed: false } component)
                Step(component);
        }
        if (gone > 0)
        {
            members.RemoveAll(member => member is null);
            gone = 0;
        }
    }

    private void Step(Component component)
    {
        try
        {
            step(component);
        }
        catch (Exception failure)
        {
            Log.Error($"[{component.GetType().Name}] A step of {component} failed", failure);
        }
    }
}
