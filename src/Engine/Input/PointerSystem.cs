/*
 * Turns queued pointer changes into handler calls on scene objects. Each frame Step drains what
 * Pointer lets through, and Take finds the target under the point, updates hovering and then runs
 * the action. A press settles who hears the release, click and drag, and later moves and the
 * release rely on that choice, kept in the shared event and in clickable. Handlers are looked for
 * from the target upwards, and all of an object's running handlers of that kind are told.
 */
namespace Engine;

/// <summary>Tells the things under the pointer what it does.</summary>
internal sealed class PointerSystem
{
    /// <summary>Pixels that a press may wander and still be a tap.</summary>
    private const float DragThreshold = 10;

    private readonly Pointer pointer = App.Current.Pointer;
    private readonly List<SceneObject> hovered = [];
    private PointerEvent state = new(Pointer.MouseId);
    /// <summary>
    /// The click handler's object found at the press; the release must find the same one for a
    /// click.
    /// </summary>
    private SceneObject? clickable;

    public void Step()
    {
        pointer.BeginFrame();
        // Reading stops before a second press or release in one frame; the rest stays queued for
        // the next.
        while (pointer.TryRead(out PointerChange change))
            Take(change);
    }

    private void Take(PointerChange change)
    {
        if (state.PointerId != change.Id)
        {
            // Exits are told while the old pointer's event is still in place. The new one starts
            // at the change's position, so its first Delta is zero.
            Hover(null);
            state = new PointerEvent(change.Id) { Position = change.Position };
        }
        state.Delta = change.Position - state.Position;
        state.Position = change.Position;
        (state.Target, state.Camera) = PointerHit.At(change.Position);
        // Comes before the action, so an object hears of the pointer entering before it hears of
        // the press.
        Hover(state.Target);
        switch (change.Action)
        {
            case PointerAction.Press:
                Press();
                break;
            case PointerAction.Move:
                Move();
                break;
            case PointerAction.Release:
                Release(isCancelled: false);
                break;
            case PointerAction.Cancel:
                Release(isCancelled: true);
                break;
            case PointerAction.Scroll:
                state.Scroll = change.Scroll;
                Tell<IScroll>(Handler<IScroll>(state.Target), static (one, at) => one.OnScroll(at));
                break;
        }
    }

    private void Press()
    {
        state.PressPosition = state.Position;
        state.IsDragging = false;
        App.Current.Interface.PressedOutside(state.Target);
        clickable = Handler<IPointerClick>(state.Target);
        state.Dragged = Handler<IDrag>(state.Target);
        // Without a down handler the click handler's object takes this role, so that it can still
        // hear of the release.
        state.Pressed = Handler<IPointerDown>(state.Target) ?? clickable;
        Tell<IPointerDown>(state.Pressed, static (one, at) => one.OnPointerDown(at));
    }

    private void Move()
    {
        foreach (SceneObject over in hovered.ToArray())
            Tell<IPointerMove>(over, static (one, at) => one.OnPointerMove(at));
        if (!pointer.IsDown || state.Dragged == null)
            return;
        // A press at (100, 100) moved to (106, 108) has gone exactly 10 and begins the drag; the
        // same move is then also told as OnDrag.
        if (!state.IsDragging && Vector2.Distance(state.Position, state.PressPosition) >= DragThreshold)
            BeginDrag();
        if (state.IsDragging)
            Tell<IDrag>(state.Dragged, static (one, at) => one.OnDrag(at));
    }

    private void BeginDrag()
    {
        state.IsDragging = true;
        // Each refusal passes the drag to the next handler above. If all refuse, Dragged ends as
        // null but IsDragging stays true, so no click follows.
        while (state.Dragged != null && !state.Dragged.GetAll<IDrag>().Any(handler => handler.TakesDrag(state)))
            state.Dragged = Handler<IDrag>(state.Dragged.Parent);
        // What was pressed inside a list that now scrolls is let go without a click.
        if (state.Pressed != state.Dragged)
            LetGo();
        Tell<IDrag>(state.Dragged, static (one, at) => one.OnBeginDrag(at));
    }

    private void Release(bool isCancelled)
    {
        // Decided before LetGo, whose handlers may change the objects that this looks at.
        bool isClick = !isCancelled && !state.IsDragging && clickable != null && clickable == Handler<IPointerClick>(state.Target);
        LetGo();
        if (isClick)
        {
            // Noted before the handlers run, since they may take the target away; Pointer then
            // ignores a quick second press there.
            pointer.NoteClick(clickable!);
            Tell<IPointerClick>(clickable, static (one, at) => one.OnPointerClick(at));
        }
        if (state.IsDragging)
        {
            // The drop comes before the drag's end, and both while Dragged is still set, so the
            // receiver can see what was dropped.
            if (!isCancelled)
                Tell<IDrop>(Handler<IDrop>(state.Target), static (one, at) => one.OnDrop(at));
            Tell<IDrag>(state.Dragged, static (one, at) => one.OnEndDrag(at));
        }
        state.IsDragging = false;
        state.Dragged = clickable = null;
        if (state.PointerId != Pointer.MouseId)
            Hover(null);
    }

    private void LetGo()
    {
        Tell<IPointerUp>(state.Pressed, static (one, at) => one.OnPointerUp(at));
        // Cleared so that a release after a drag has begun does not tell OnPointerUp twice.
        state.Pressed = null;
    }

    private void Hover(SceneObject? target)
    {
        // Runs backwards because entries are removed on the way. Going from one button to its
        // neighbour in the same panel, the first button is left, the panel stays hovered and the
        // second button is entered.
        for (int i = hovered.Count - 1; i >= 0; i--)
        {
            SceneObject old = hovered[i];
            if (target is not null && target.IsWithin(old))
                continue;
            hovered.RemoveAt(i);
            Tell<IPointerExit>(old, static (one, at) => one.OnPointerExit(at));
        }
        for (SceneObject? at = target; at is not null; at = at.Parent)
        {
            if (hovered.Contains(at))
                continue;
            hovered.Add(at);
            Tell<IPointerEnter>(at, static (one, pointer) => one.OnPointerEnter(pointer));
        }
    }

    /// <summary>The nearest object from there upwards that has a running handler of the kind.</summary>
    private static SceneObject? Handler<T>(SceneObject? from) where T : class
    {
        for (SceneObject? at = from; at is not null; at = at.Parent)
        {
            foreach (Component component in at.ComponentList)
            {
                if (component is T && component.IsRunning)
                    return at;
            }
        }
        return null;
    }

    private void Tell<T>(SceneObject? target, Action<T, PointerEvent> tell) where T : class
    {
        if (target == null)
            return;
        // Handlers may add and remove components.
        for (int i = 0; i < target.Components.Count; i++)
        {
            // Checked just before each call, so a handler stopped by an earlier one is passed
            // over.
            if (target.Components[i] is not T handler || !target.Components[i].IsRunning)
                continue;
            // A failing handler is logged, and the remaining ones are still told.
            try
            {
                tell(handler, state);
            }
            catch (Exception failure)
            {
                Log.Error($"[{handler.GetType().Name}] {typeof(T).Name} of {target} failed", failure);
            }
        }
    }
}
