using System.Collections;

namespace Game;

/// <summary>Tells a tap from a hold, also while the game is paused. A hold is never a click as well.</summary>
public sealed class LongPressButton : Component, IPointerDown, IPointerUp, IPointerExit
{
    public const float DefaultLongPressThreshold = 0.2f;
    public const float DefaultPressTrembleIntensity = 3;
    public const float DefaultPressTrembleDuration = 0.4f;

    /// <summary>Seconds that an explanation stays at least, unless something else is pressed: else a slow tap would seem lost.</summary>
    private const float ShortestLook = 0.6f;

    // All marks feel alike under the finger, whatever their screen has set.
    private const float MistNumberLongPressThreshold = 0.2f;
    private const float MistNumberPressTrembleIntensity = 3;
    private const float MistNumberPressTrembleDuration = 0.4f;

    private static readonly GameLocal<(Rect Box, Canvas? Canvas)> source = new(() => default);

    public float holdTime = DefaultLongPressThreshold;
    public bool enablePressTremble;

    /// <summary>A press that slips off before it has become a hold is neither a tap nor a hold.</summary>
    public bool abandonsOnExit;

    /// <summary>The button itself when absent.</summary>
    public SceneObject? pressTrembleTarget;
    public float pressTrembleIntensity = DefaultPressTrembleIntensity;
    public float pressTrembleDuration = DefaultPressTrembleDuration;

    /// <summary>At the press, and again when it becomes a hold.</summary>
    public bool vibrates;
    public Action? onLongPressStart;
    public Action? onLongPressEnd;
    public Action? onClick;

    /// <summary>Whether a hold has something to show now. Where it has not, a slow press is a tap.</summary>
    public Func<bool> canBeHeld = static () => true;
    public bool manageInteractionTint;
    public List<Graphic> tintTargets = [];
    public Color pressedTint = new(0.784f, 0.784f, 0.784f);

    private readonly List<(Graphic Target, Color Color)> untinted = [];
    private bool isPointerDown;
    private bool isLongPressTriggered;
    private float triggeredAt;
    private Routine? holdTimer;

    /// <summary>The middle of what was held last, in pixels of the screen.</summary>
    public static Vector2 CurrentScreenPosition => source.Value.Box.Center;

    public static float CurrentSourceHeight => source.Value.Box.Height;

    public static Canvas? CurrentSourceCanvas => source.Value.Canvas;

    private bool HasBeenSeen => Time.UnscaledNow - triggeredAt >= ShortestLook;

    /// <summary>Lets a receiver hear of the taps and holds on an object.</summary>
    public static LongPressButton Bind(SceneObject target, ILongPressButtonEvent receiver)
    {
        if (target.Get<Graphic>() is { } face)
            face.RaycastTarget = true;

        LongPressButton button = target.GetOrAdd<LongPressButton>();
        button.onLongPressStart += receiver.OnStartLongPress;
        button.onLongPressEnd += receiver.OnEndLongPress;
        button.onClick += receiver.OnClick;
        if (receiver is IPressFeedbackTarget feedback)
        {
            button.pressTrembleTarget = feedback.PressFeedbackTransform;
            button.vibrates = true;
        }
        return button;
    }

    /// <summary>Opens the information popup next to what is held, with the cards of its keywords.</summary>
    public static void Explain(string title, string description, Sprite? icon = null)
    {
        AudioManager.PlaySfx("UI_Popup");
        UiPresentTool.showInformationDialogWithGlossary(
            new ObjectInfoData(title, icon, description, CurrentScreenPosition, CurrentSourceHeight), oid: 0);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        LetGo();
        isPointerDown = true;
        SceneObject trembling = pressTrembleTarget != null ? pressTrembleTarget : Object;
        if (enablePressTremble && trembling.ActiveInHierarchy)
            StartRoutine(
                UITrembleEffect.TrembleDecayRealtime(trembling, pressTrembleIntensity * TrembleUnitOf(trembling), pressTrembleDuration));

        Vibrate();
        ApplyTint();
        holdTimer = StartRoutine(Hold());
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        // A list that begins to scroll lets go of what was pressed in it: that is no tap.
        bool isClick = isPointerDown && !isLongPressTriggered && !pointer.IsDragging && !App.Current.Pointer.WasCancelled;
        if (isLongPressTriggered && !HasBeenSeen)
        {
            RestoreTint();
            holdTimer = StartRoutine(EndWhenSeen());
            return;
        }
        LetGo();
        if (isClick)
            Guard.Run(onClick);
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        if (abandonsOnExit && !isLongPressTriggered)
            LetGo();
    }

    public void TriggerLongPress()
    {
        if (!isPointerDown || isLongPressTriggered || onLongPressStart is null || !canBeHeld())
            return;

        CalculateAndStoreSourceInfo();
        isLongPressTriggered = true;
        triggeredAt = Time.UnscaledNow;
        Vibrate();
        Guard.Run(onLongPressStart);
    }

    /// <summary>Ends the press without a click.</summary>
    public void EndLongPress()
    {
        bool wasHeld = isLongPressTriggered;
        ResetState();
        if (wasHeld)
            Guard.Run(onLongPressEnd);
    }

    public void ResetState() => isPointerDown = isLongPressTriggered = false;

    public void CalculateAndStoreSourceInfo() => source.Value = (ScreenBox(), Object.RootCanvas());

    protected override void OnCreated()
    {
        onClick ??= static () => Log.Info("[LongPressButton] 单击触发！");
        if (Object.GetInParents<DungeonDropNumberShow>() is not { } mark)
            return;

        holdTime = MistNumberLongPressThreshold;
        enablePressTremble = true;
        pressTrembleIntensity = MistNumberPressTrembleIntensity;
        pressTrembleDuration = MistNumberPressTrembleDuration;
        if (pressTrembleTarget == null)
            pressTrembleTarget = mark.Object;
    }

    protected override void OnDisabled() => LetGo();

    /// <summary>The tremble counts pixels; in the open world a hundred of them are one unit.</summary>
    private static float TrembleUnitOf(SceneObject target) => target.Parent != null && target.Parent.Rect != null ? 1 : 0.01f;

    private Rect ScreenBox()
    {
        if (Object.Rect is { } rect)
            return rect.ScreenRect();

        return Object.Get<Collider>() is { } collider && Object.ViewCamera() is { } camera
            ? collider.Bounds.Transform(camera.WorldToScreenMatrix)
            : Rect.Around(Object.ToScreen(), new Vector2(100));
    }

    private void Vibrate()
    {
        if (vibrates)
            VibrationController.Instance.Vibrate(HapticType.Light);
    }

    private IEnumerator Hold()
    {
        yield return Wait.UnscaledSeconds(holdTime);
        TriggerLongPress();
    }

    private IEnumerator EndWhenSeen()
    {
        while (!HasBeenSeen && !App.Current.Pointer.WentDown)
            yield return null;
        EndLongPress();
    }

    private void ApplyTint()
    {
        foreach (Graphic target in tintTargets.Where(target => manageInteractionTint && target != null).Distinct())
        {
            untinted.Add((target, target.Color));
            target.Color *= pressedTint;
        }
    }

    private void LetGo()
    {
        holdTimer?.Stop();
        RestoreTint();
        EndLongPress();
    }

    private void RestoreTint()
    {
        foreach ((Graphic target, Color color) in untinted)
            target.Color = color;

        untinted.Clear();
    }
}
