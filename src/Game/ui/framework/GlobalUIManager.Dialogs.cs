/*
 * Opens dialogs on a canvas that is already there or on one made for the occasion, and holds the
 * helpers that panels use too. OpenDialog loads the template, creates the instance and reports it
 * to telemetry; it keeps no register, so the same dialog can be open several times. OpenWrapped
 * first makes a canvas, then runs the opening step, and finally passes the canvas handle to a new
 * holder or releases it. Probes mark the steps for memory measurement and do nothing when that is
 * off.
 */
using System.Runtime.CompilerServices;

namespace KelmoroUIFrameWork;

/// <summary>Opening dialogs, and the steps that they share with panels.</summary>
public sealed partial class GlobalUIManager
{
    public Task<SceneObject?> OpenDialogWithCameraCanvas(string name) => OpenDialogWithTargetCanvas(name, CanvasCamera);

    public Task<SceneObject?> OpenDialogWithOverlayCanvas(string name) => OpenDialogWithTargetCanvas(name, CanvasOverlay);

    /// <summary>Opens a dialog on the main canvas.</summary>
    public Task<SceneObject?> OpenDialogByPath(string name) => OpenDialog(name, UIRoot, NoProbe);

    public async Task<SceneObject?> OpenDialogWithTargetCanvas(string name, SceneObject? targetCanvas)
    {
        Action<string> probe = ProbeOf(name);
        probe("start");
        return IsMissing(targetCanvas, "dialog", name) ? null : await OpenDialog(name, targetCanvas, probe);
    }

    /// <summary>
    /// The dialog is created on the main canvas and moves to the new one only in HandOverDialog,
    /// which is why the lambda ignores its argument.
    /// </summary>
    public Task<SceneObject?> OpenDialogWithHighestCanvas(string name) =>
        OpenWrapped(HighestCanvasController.Address, _ => OpenDialogByPath(name), HandOverDialog);

    public Task<SceneObject?> OpenDialogWithLowestCanvas(string name) =>
        OpenWrapped(LowestCanvasController.Address, _ => OpenDialogWithOverlayCanvas(name), HandOverDialog);

    private static void HandOverDialog(SceneObject dialog, CanvasWrapper wrapper, AssetHandle handle)
    {
        dialog.SetParent(wrapper.Object, keepPlace: false);
        wrapper.SetReleaseHandle(handle);
    }

    /// <summary>Makes a canvas and hands what is opened over to it. The canvas is released again when nothing is opened.</summary>
    private static async Task<T?> OpenWrapped<T>(
        string address, Func<SceneObject, Task<T?>> open, Action<T, CanvasWrapper, AssetHandle> handOver,
        [CallerMemberName] string caller = "")
        where T : EngineObject
    {
        AssetHandle<SceneObject> handle = Assets.Instantiate(address);
        ResourceLifetimeRegistry.RegisterCatalogLoad(handle, $"GlobalUIManager.{caller} wrapper", ResourceLifetimeScope.Feature);
        // Doubles as a flag: while it is not null, the finally block releases the handle, also
        // after an exception. If the dialog is not opened, for example, the release is recorded as
        // "GlobalUIManager.OpenDialogWithHighestCanvas open failed".
        string? failedStep = "instantiate";
        try
        {
            if (await handle is not { } canvas || canvas.Get<CanvasWrapper>() is not { } wrapper)
                return null;

            failedStep = "open";
            T? opened = await open(canvas);
            // The wrapper is tested again because it may have been destroyed during the await.
            // What was opened is then still returned, and the handle is released.
            if (opened == null || wrapper == null)
                return opened;

            // From here the handle belongs to whoever handOver gives it to, so the finally block
            // leaves it alone even if a later step throws.
            failedStep = null;
            handOver(opened, wrapper, handle);
            // Comes after the handover, when the opened object already lies under the wrapper.
            wrapper.AddingOptimizerToChildren();
            return opened;
        }
        finally
        {
            if (failedStep is not null)
                handle.ReleaseBy($"GlobalUIManager.{caller} {failedStep} failed");
        }
    }

    /// <summary>
    /// A canvas that was null from the start passes, and the instance is created with null as its
    /// parent. A reference that is set but compares equal to null is a destroyed object, and gives
    /// null.
    /// </summary>
    private static SceneObject? Instantiate(Template? template, SceneObject? canvas, Action<string> probe)
    {
        // The canvas may have gone with its scene while the template was on its way.
        if (template is null || canvas == null && !ReferenceEquals(canvas, null))
            return null;

        probe("before Instantiate");
        SceneObject instance = template.Create(canvas);
        probe("after Instantiate");
        return instance;
    }

    private static bool IsMissing(SceneObject? targetCanvas, string kind, string name)
    {
        if (targetCanvas == null)
            Log.Error($"Target canvas is null when opening {kind}: {name}");

        return targetCanvas == null;
    }

    /// <summary>
    /// The caller's name is filled in where ProbeOf is called, so a dialog opened through
    /// OpenDialogWithCameraCanvas is logged under OpenDialogWithTargetCanvas. With the probe off,
    /// no message text is built.
    /// </summary>
    private static Action<string> ProbeOf(string name, [CallerMemberName] string caller = "") =>
        RuntimeMemoryProbe.Enabled ? moment => RuntimeMemoryProbe.Log($"GlobalUIManager.{caller} {name} {moment}") : NoProbe;

    private static void NoProbe(string moment) { }

    private async Task<SceneObject?> OpenDialog(string name, SceneObject? canvas, Action<string> probe)
    {
        probe("before LoadAssetAsync");
        Template? template = await EnsureDialogPrefabLoaded(name);
        probe("after LoadAssetAsync");
        SceneObject? dialog = Instantiate(template, canvas, probe);
        if (dialog != null)
            Telemetry.ObserveViewObject(dialog, name);

        return dialog;
    }
}
