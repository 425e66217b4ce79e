/*
 * Keeps one wheel on the screen and shares it among callers. ShowOrRefreshAsync takes the living
 * instance or awaits the load in progress, then SetInfo sets the texts and restarts both routines.
 * PlayAnimation ends the wheel's life: it clears the shared reference and releases the asset
 * handle. All timing is unscaled, so a halted game does not hold it up.
 */
using System.Collections;

namespace UiTool;

/// <summary>The small turning wheel that says the run has been saved. There is one at most; it runs while the game is paused.</summary>
public sealed class DungeonProgressRecorderCtrl : Component
{
    private const string Owner = nameof(DungeonProgressRecorderCtrl);

    private static readonly GameLocal<DungeonProgressRecorderCtrl?> active = new(() => null);
    private static readonly GameLocal<Task<DungeonProgressRecorderCtrl?>?> loadingTask = new(() => null);

    public SceneObject animatedRoot = null!;
    public CanvasGroup canvasGroup = null!;
    public Label titleText = null!;
    public Label progressText = null!;
    public SceneObject recordIcon = null!;
    public List<Image> iconSegments = [];
    public float fadeInSeconds = 0.18f;
    public float holdSeconds = 1.8f;
    public float fadeOutSeconds = 0.25f;
    public float introScale = 0.96f;
    public float rotationStepDegrees = 90;
    public float rotationStepSeconds = 0.4f;
    public float rotationPauseSeconds = 0.45f;
    public Color recordingIconColor = new(0.69f, 0.73f, 0.75f);
    public Color recordedIconColor = new(0.91f, 0.69f, 0.35f);

    private AssetHandle? instanceHandle;

    public static DungeonProgressRecorderCtrl? Active => active.Value.IfAlive();

    /// <summary>One that is showing begins again with the new texts.</summary>
    public static async Task ShowOrRefreshAsync(string title, string progress)
    {
        // A call that comes during a load awaits the same task instead of making a second wheel. A
        // finished task is replaced, also one that gave null, so a failed load is tried again at
        // the next call.
        if (Active == null && loadingTask.Value is not { IsCompleted: false })
            loadingTask.Value = InstantiateAsync();

        DungeonProgressRecorderCtrl? recorder = Active != null ? Active : await loadingTask.Value!;
        if (recorder != null)
            recorder.SetInfo(title, progress);
    }

    protected override void OnCreated() => active.Value = this;

    /// <summary>
    /// Covers an end from outside, such as that of the scene. After a full animation the handle is
    /// already gone and this does nothing.
    /// </summary>
    protected override void OnDestroyed() => ReleaseHandle(nameof(OnDestroyed));

    private static async Task<DungeonProgressRecorderCtrl?> InstantiateAsync()
    {
        if (GlobalUIManager.Instance.UIRoot is not { } root)
        {
            Log.Warning("[DungeonProgressRecorder] UI root is unavailable.");
            return null;
        }

        AssetHandle<SceneObject> handle = Assets.Instantiate(UniversalUIPanels.dungeonProgressRecorder, root);
        ResourceLifetimeRegistry.RegisterCatalogLoad(handle, $"{Owner}.InstantiateAsync", ResourceLifetimeScope.Transient);
        SceneObject? instance = await handle;
        if (instance != null && instance.Get<DungeonProgressRecorderCtrl>() is { } recorder)
        {
            // From here on the recorder owns the handle and must release it. On the failing path
            // below it has no owner, so it is released there.
            recorder.instanceHandle = handle;
            return recorder;
        }

        handle.ReleaseBy(instance == null ? $"{Owner}.InstantiateAsync failed" : $"{Owner} component missing");
        return null;
    }

    private void SetInfo(string title, string progress)
    {
        titleText.Text = title;
        progressText.Text = progress;
        // The old routines must stop first: a fade-out still running would otherwise release the
        // wheel under its new texts.
        StopRoutines();
        StartRoutine(PlayIconRotationLoop());
        StartRoutine(PlayAnimation());
    }

    private IEnumerator PlayAnimation()
    {
        iconSegments.ForEach(segment => segment.Color = recordingIconColor);
        // The whole showing lasts 0.18 + 1.8 + 0.25 = 2.23 seconds with the default values,
        // counted anew from each refresh.
        yield return Glide.Unscaled(fadeInSeconds, t =>
        {
            canvasGroup.Alpha = Ease.SmoothStep(t);
            animatedRoot.LocalScale = new Vector2(float.Lerp(introScale, 1, Ease.SmoothStep(t)));
        });

        iconSegments.ForEach(segment => segment.Color = recordedIconColor);
        yield return Wait.UnscaledSeconds(holdSeconds);
        yield return Glide.Unscaled(fadeOutSeconds, t => canvasGroup.Alpha = 1 - Ease.SmoothStep(t));
        // Cleared before the release, so that a later call loads a new wheel and does not write to
        // the one that is going.
        active.Value = null;
        ReleaseHandle("ReleaseInstance");
    }

    private IEnumerator PlayIconRotationLoop()
    {
        // Has no end of its own; SetInfo stops it, or it goes with the object. With steps of 90
        // the angle runs 0, 90, 180, 270 and back to 0, and each step eases to the next angle
        // before it rests.
        for (float angle = 0; ; angle = (angle + rotationStepDegrees) % 360)
        {
            yield return Glide.Unscaled(
                rotationStepSeconds, t => recordIcon.LocalRotation = angle + rotationStepDegrees * Ease.SmoothStep(t));
            yield return Wait.UnscaledSeconds(rotationPauseSeconds);
        }
    }

    private void ReleaseHandle(string caller)
    {
        // The field is emptied before the release, so OnDestroyed finds null if the release brings
        // it about, and the handle is given back once.
        AssetHandle? handle = instanceHandle;
        instanceHandle = null;
        handle?.ReleaseOrDefer($"{Owner}.{caller}");
    }

    [Template(UniversalUIPanels.dungeonProgressRecorder)]
    private static void Build(SceneObject root) => root.AsPage().Add<DungeonProgressRecorderCtrl>(recorder =>
    {
        // PlayAnimation fades this outer group. The card has a group of its own, whose 0.85 the
        // fade therefore leaves alone. Neither taps nor the pointer are caught by the wheel.
        recorder.canvasGroup = root.Add<CanvasGroup>(group => group.Interactable = group.BlocksPointer = false);
        SceneObject card = recorder.animatedRoot = root.Glass("Card", (720, 2440, 420, 100));
        card.Add<CanvasGroup>(group => group.Alpha = 0.85f);
        recorder.titleText = card.Label("Title", (108, 8, 296, 44), Lettering.Label);
        recorder.progressText = card.Label("Progress", (108, 50, 296, 42), Lettering.Note.In(Palette.Secondary).OnOneLine);
        recorder.recordIcon = card.Box("Wheel", (24, 18, 64, 64));
        // One picture serves for all four segments, turned by 0, 90, 180 and 270 degrees.
        for (int quarter = 0; quarter < 4; quarter++)
        {
            Image segment = recorder.recordIcon.Picture("Segment", Zone.Whole, "ui/wheel-segment");
            segment.Object.LocalRotation = 90 * quarter;
            recorder.iconSegments.Add(segment);
        }
    });
}
