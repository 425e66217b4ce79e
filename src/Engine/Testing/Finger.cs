using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Engine.Testing;

/// <summary>Taps, holds and drags like a player: one gesture after the other, each as soon as its target can be reached.</summary>
public sealed class Finger
{
    /// <summary>Longer than anything takes to tell a hold from a tap.</summary>
    public const float HoldSeconds = 0.8f;

    private const float DragSeconds = 0.195f;
    private const float WheelSeconds = 0.5f;

    private readonly Queue<(string Name, IEnumerator Steps)> gestures = [];

    public bool IsBusy => gestures.Count > 0;

    /// <summary>What the next gesture is about.</summary>
    public string WaitsFor => gestures.TryPeek(out (string Name, IEnumerator Steps) next) ? next.Name : "";

    /// <summary>Whether some object of the name would answer a tap now.</summary>
    public static bool CanTap(string name) => Reach.Find(name) is not null;

    /// <summary>Whether the object would answer a tap now.</summary>
    public static bool CanTap(SceneObject target) => Reach.PointOf(target) is not null;

    public void Tap(string name) => gestures.Enqueue(($"a tap on \"{name}\"", TapSteps(() => Reach.Find(name))));

    public void Tap(SceneObject target) => gestures.Enqueue(($"a tap on {target}", TapSteps(() => Reach.PointOf(target))));

    /// <summary>Taps the middle of an object at once, also when it is switched off.</summary>
    public void Poke(SceneObject target) => Tap(Reach.MiddleOf(target));

    public void Tap(Vector2 point) => gestures.Enqueue(($"a tap at {point}", TapSteps(() => point)));

    /// <summary>
    /// Presses an object and stays down: the gesture is over after so many real seconds, the press at <see cref="LetGo"/>.
    /// </summary>
    public void Hold(SceneObject target, float seconds = HoldSeconds) =>
        gestures.Enqueue(($"a hold on {target}", HoldSteps(() => Reach.PointOf(target), seconds)));

    public void Hold(string name, float seconds = HoldSeconds) =>
        gestures.Enqueue(($"a hold on \"{name}\"", HoldSteps(() => Reach.Find(name), seconds)));

    public void Hold(Vector2 point, float seconds) => gestures.Enqueue(($"a hold at {point}", HoldSteps(() => point, seconds)));

    public void LetGo() => gestures.Enqueue(("letting go", LetGoSteps()));

    /// <summary>Presses one object, moves to the middle of another and lets go there.</summary>
    public void Drag(SceneObject from, SceneObject to) => Drag(from, () => Reach.MiddleOf(to));

    /// <summary>The same to a point of the screen.</summary>
    public void Drag(SceneObject from, Func<Vector2> to) =>
        gestures.Enqueue(($"a drag of {from}", DragSteps(() => Reach.PointOf(from), to)));

    public void Drag(Vector2 from, Vector2 to) => gestures.Enqueue(($"a drag from {from}", DragSteps(() => from, () => to)));

    /// <summary>Forgets all gestures; a press that is under way is taken away, as by the system.</summary>
    public void Withdraw()
    {
        gestures.Clear();
        Report(PointerAction.Cancel, App.Current.Pointer.Position);
    }

    /// <summary>Turns the wheel over the middle of an object, downwards when negative, and waits until a list has followed.</summary>
    public void Wheel(SceneObject over, float notches) => gestures.Enqueue(($"the wheel over {over}", WheelSteps(over, notches)));

    /// <summary>Does what comes next; to be called before each frame of the game.</summary>
    public void Step()
    {
        // A frame reads one press or release, and taps in a row make as many: a lag would never be caught up.
        if (App.Current.Pointer.IsBehind)
            return;
        if (gestures.TryPeek(out (string Name, IEnumerator Steps) gesture) && !gesture.Steps.MoveNext())
            gestures.Dequeue();
    }

    private static IEnumerator TapSteps(Func<Vector2?> find)
    {
        Vector2? point;
        while (!IsFree(point = find()))
            yield return null;
        Report(PointerAction.Move, point.Value);
        Report(PointerAction.Press, point.Value);
        yield return null;
        Report(PointerAction.Release, point.Value);
    }

    private static IEnumerator HoldSteps(Func<Vector2?> find, float seconds)
    {
        Vector2? point;
        while (!IsFree(point = find()))
            yield return null;
        Report(PointerAction.Move, point.Value);
        Report(PointerAction.Press, point.Value);
        for (float end = Time.UnscaledNow + seconds; Time.UnscaledNow < end;)
            yield return null;
    }

    private static IEnumerator WheelSteps(SceneObject over, float notches)
    {
        App.Current.Pointer.Report(new PointerChange(PointerAction.Scroll, Reach.MiddleOf(over), Scroll: new Vector2(0, notches)));
        for (float end = Time.UnscaledNow + WheelSeconds; Time.UnscaledNow < end;)
            yield return null;
    }

    private static IEnumerator LetGoSteps()
    {
        Report(PointerAction.Release, App.Current.Pointer.Position);
        yield return null;
    }

    private static IEnumerator DragSteps(Func<Vector2?> from, Func<Vector2> to)
    {
        Vector2? start;
        while (!IsFree(start = from()))
            yield return null;
        Report(PointerAction.Move, start.Value);
        Report(PointerAction.Press, start.Value);
        for (float begun = Time.UnscaledNow, share = 0; share < 1;)
        {
            yield return null;
            share = MathF.Min(1, (Time.UnscaledNow - begun) / DragSeconds);
            Report(PointerAction.Move, Vector2.Lerp(start.Value, to(), share));
        }
        yield return null;
        Report(PointerAction.Release, to());
    }

    // Each gesture is meant by itself, and no half of a double click.
    private static bool IsFree([NotNullWhen(true)] Vector2? point) => point is { } place && !App.Current.Pointer.IsDoubleOfGone(place);

    private static void Report(PointerAction action, Vector2 at) => App.Current.Pointer.Report(new PointerChange(action, at));
}
