using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A scene on its way: ready at progress 0.9, standing when it is done. Awaitable.</summary>
public sealed class SceneLoad
{
    private readonly TaskCompletionSource<Scene> completion = new();

    internal SceneLoad(string name) => Name = name;

    public string Name { get; }

    public float Progress { get; internal set; }

    /// <summary>Set to false to hold the finished scene back at progress 0.9.</summary>
    public bool AllowActivation { get; set; } = true;

    public bool IsDone => completion.Task.IsCompleted;

    public Task<Scene> Completion => completion.Task;

    public TaskAwaiter<Scene> GetAwaiter() => completion.Task.GetAwaiter();

    internal void Finish(Scene scene)
    {
        Progress = 1;
        completion.TrySetResult(scene);
    }

    internal void Fail(Exception failure) => completion.TrySetException(failure);
}
