using System.Collections;

namespace Engine;

/// <summary>
/// Behaviour of a scene object. Its steps: created (once), enabled, started (once, before its first frame),
/// each frame, disabled, destroyed. An override that is missing costs nothing.
/// </summary>
public abstract class Component : EngineObject
{
    private bool enabled = true;

    /// <summary>The object that carries it.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public override string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value || IsDestroyed)
                return;
            enabled = value;
            RefreshRunning();
        }
    }

    /// <summary>Enabled on an active object.</summary>
    public bool IsRunning { get; private set; }

    internal bool IsCreated { get; private set; }

    internal bool IsStarted { get; private set; }

    internal int RoutineCount { get; set; }

    internal ComponentSteps Steps { get; set; }

    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnStart() { }

    /// <summary>Begins right after <see cref="OnStart"/>; nobody waits for its end.</summary>
    protected internal virtual Task OnStartAsync() => Task.CompletedTask;

    protected internal virtual void OnFixedStep() { }

    protected internal virtual void OnStep() { }

    protected internal virtual void OnLateStep() { }

    /// <summary>After all late steps, when nothing else moves any more: for cameras and whatever keeps to another object.</summary>
    protected internal virtual void OnFollowStep() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>Runs an enumerator once a frame while this component runs; its first step runs now.</summary>
    public Routine StartRoutine(IEnumerator steps) => App.Current.Routines.Start(this, steps);

    public void StopRoutines()
    {
        if (RoutineCount > 0)
            App.Current.Routines.StopAll(this);
    }

    public override void Destroy() => App.Current.Objects.Destroy(this, now: false);

    public override void DestroyNow() => App.Current.Objects.Destroy(this, now: true);

    /// <summary>The component has its object, but is not created yet.</summary>
    internal virtual void Attached() { }

    /// <summary>The engine's own part of beginning to run, before <see cref="OnEnabled"/>: no override can forget it.</summary>
    internal virtual void BeganRunning() { }

    /// <summary>The engine's own part of ceasing to run, after <see cref="OnDisabled"/>.</summary>
    internal virtual void CeasedRunning() { }

    /// <summary>A child came, went, moved in order or changed its activity.</summary>
    internal virtual void ChildrenChanged() { }

    internal void BecomeActive()
    {
        Create();
        RefreshRunning();
    }

    internal void Create()
    {
        if (IsCreated || IsDestroyed)
            return;
        IsCreated = true;
        Guard.Run(OnCreated, GetType().Name);
    }

    internal void Start()
    {
        if (IsStarted || !IsRunning || IsDestroyed)
            return;
        IsStarted = true;
        Guard.Run(OnStart, GetType().Name);
        Guard.Run(StartAsync, GetType().Name);

        void StartAsync() => OnStartAsync().Forget(GetType().Name);
    }

    internal void RefreshRunning()
    {
        bool now = enabled && IsCreated && !IsDestroyed && Object.ActiveInHierarchy;
        if (now == IsRunning)
            return;
        IsRunning = now;
        if (now)
        {
            App.Current.Objects.Register(this);
            BeganRunning();
            Guard.Run(OnEnabled, GetType().Name);
        }
        else
        {
            StopRunning();
        }
    }

    internal void StopForGood()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        StopRunning();
    }

    internal void Finish()
    {
        if (!IsCreated)
            return;
        IsCreated = false;
        Guard.Run(OnDestroyed, GetType().Name);
    }

    private void StopRunning()
    {
        App.Current.Objects.Unregister(this);
        StopRoutines();
        Guard.Run(OnDisabled, GetType().Name);
        CeasedRunning();
    }
}
