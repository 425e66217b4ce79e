/*
 * Follows one press at a time from the pointer going down to its release. With a camera set, each
 * step starts a press, carries on the held one or drops it. A plain clickable is clicked at once,
 * while one that takes long presses is kept in the fields until its release decides between click
 * and long press. TapTarget shares the lookup but starts nothing, and others reach it through
 * World.Picker while this component is enabled.
 */
namespace Game;

/// <summary>Turns presses on things of the world into clicks and long presses, unless a popup is open.</summary>
public sealed class RaycastController : GameManagerBase<RaycastController>, IWorldPicker
{
    public const float LongPressThreshold = 0.2f;

    public Camera? cameraCaster;
    public int clickableLayers2D = World.AllLayers;

    private readonly List<Collider> _hits = [];
    /// <summary>
    /// Set only while a target that takes long presses is held; plain clickables never get here.
    /// </summary>
    private Component? _pressTarget;
    private SceneObject? _pressFeedbackTransform;
    private float _pressStartUnscaledTime;
    private bool _longPressFired;

    /// <summary>Keeps presses from the world until the owner is removed or destroyed.</summary>
    public void AddPopupBlocker(EngineObject owner) => World.Block(owner);

    public void RemovePopupBlocker(EngineObject owner) => World.Unblock(owner);

    public bool IsPopupInputBlocked() => World.IsBlocked;

    public bool IsRaycastBlockedByUI() => IsPopupInputBlocked();

    public Camera? GetCamera() => cameraCaster;

    public SceneObject? TapTarget(Vector2 screenPoint) =>
        cameraCaster != null && !IsPopupInputBlocked() && FindClickable(cameraCaster, screenPoint) is { } target ? target.Object : null;

    protected override void OnEnabled() => World.Picker = this;

    protected override void OnDisabled()
    {
        // Another picker may have taken the place meanwhile, and must not be removed with this
        // one.
        if (ReferenceEquals(World.Picker, this))
            World.Picker = null;
    }

    protected override void OnStep()
    {
        if (cameraCaster == null)
            return;

        Pointer pointer = App.Current.Pointer;
        // Comes first, so that a popup opening during a hold ends the press, and a long press with
        // it, without a click.
        if (IsPopupInputBlocked())
            DropPress();
        else if (pointer.WentDown)
            Press(FindClickable(cameraCaster, pointer.Position));
        else if (_pressTarget != null)
            Hold(_pressTarget, pointer);
        else
            DropPress();
    }

    private Component? FindClickable(Camera camera, Vector2 screenPoint)
    {
        SceneObject? above = App.Current.Interface.TapTarget(screenPoint);
        // Only interface elements on an overlay shield the world; others under the pointer let the
        // press through.
        if (!camera.PixelRect.Contains(screenPoint) || above != null && above.IsOnOverlay())
            return null;

        Vector2 point = camera.ScreenToWorld(screenPoint);
        World.OverlapPoint(point, _hits, clickableLayers2D);
        // The lowest Z wins, and at equal Z the collider whose centre is nearest to the point.
        // Colliders without a clickable component are passed over, so that a thing behind them can
        // still answer.
        return _hits
            .OrderBy(hit => hit.Object.Position.Z)
            .ThenBy(hit => Vector2.DistanceSquared(hit.Bounds.Center, point))
            .SelectMany(hit => hit.Object.Components).Living()
            .FirstOrDefault(component => component is IClickableObject);
    }

    private void Press(Component? target)
    {
        // A press that is still held must end before its fields are overwritten.
        DropPress();
        if (target == null)
            return;

        Log.Info($"[RaycastController] 2D点击: {target.Name}+{target.Object.Layer}");
        if (target is not ILongPressClickable)
        {
            ((IClickableObject)target).OnObjectClicked();
            return;
        }

        _pressTarget = target;
        _pressStartUnscaledTime = Time.UnscaledNow;
        // Must be set before Vibrate, which stays silent without a feedback object.
        _pressFeedbackTransform = target is IPressFeedbackTarget feedback ? feedback.PressFeedbackTransform : null;
        PressFeedback.PressDown(_pressFeedbackTransform);
        Vibrate();
    }

    private void Hold(Component target, Pointer pointer)
    {
        // Fires once per press. Released after 0.1 seconds, the target gets a click; held for 0.3,
        // it gets the start at the first step past 0.2, the end on release, and no click.
        if (!_longPressFired && Time.UnscaledNow - _pressStartUnscaledTime >= LongPressThreshold)
        {
            _longPressFired = true;
            Vibrate();
            ((ILongPressClickable)target).OnLongPressStart();
        }

        if (pointer.IsDown)
            return;

        // Read before DropPress, which resets the flag.
        bool isClick = !_longPressFired && !pointer.WasCancelled;
        // The press is cleared before the click, so that the handler meets a controller with
        // nothing held.
        DropPress(accepted: isClick);
        if (isClick)
            ((IClickableObject)target).OnObjectClicked();
    }

    // A long press that has begun always hears of its end, or what it opened would stay.
    private void DropPress(bool accepted = false)
    {
        // Remembered before the fields are cleared, and told last, so that a handler that causes
        // another DropPress does not hear of the end twice.
        Component? held = _longPressFired ? _pressTarget : null;
        if (_pressFeedbackTransform != null)
            PressFeedback.Release(_pressFeedbackTransform, accepted);
        _pressTarget = null;
        _pressFeedbackTransform = null;
        _longPressFired = false;
        if (held != null)
            ((ILongPressClickable)held).OnLongPressEnd();
    }

    private void Vibrate()
    {
        if (_pressFeedbackTransform != null)
            VibrationController.Instance.Vibrate(HapticType.Light);
    }
}
