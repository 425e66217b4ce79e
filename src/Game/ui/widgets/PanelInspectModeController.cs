/*
 * Switches a panel between choosing and inspecting. Entering lifts the target canvases into the
 * panel's sorting layer, puts the catcher just beneath them, or fades the panel when no mask is
 * used, and then raises the event. Both ways out go through Leave, which restores the targets;
 * ExitInspect adds the fade and the event, while ExitInspectImmediate resets the alpha directly.
 * IsInspecting guards both directions, so repeated calls do nothing.
 */
namespace Game;

/// <summary>Lets the player look around during a choice: the panel dims, and chosen canvases rise above it.</summary>
public sealed class PanelInspectModeController : Component
{
    /// <summary>Fades to <see cref="dimAlpha"/>, unless the tap catcher does the dimming.</summary>
    public CanvasGroup? ownerCanvasGroup;
    public float dimAlpha = 0.35f;
    public float fadeDuration = 0.2f;
    public Button? toggleButton;
    public SceneObject? toggleIconNormal;
    public SceneObject? toggleIconActive;

    /// <summary>Shown while inspecting; a tap on it ends that.</summary>
    public Image? dimTapCatcher;
    public float maskAlpha = 0.3f;
    /// <summary>
    /// Must stay below the targets' orders, 1000 by default, or the mask would cover what it is
    /// meant to reveal.
    /// </summary>
    public int maskSortingOrder = 999;
    public List<InspectTarget> targets = [];

    private Tween? fade;

    public event Action<bool>? OnInspectStateChanged;

    public bool IsInspecting { get; private set; }

    /// <summary>-1 while nothing is lifted.</summary>
    public int HighestLiftedOrder => IsInspecting ? targets.Select(target => target.LiftedOrder).Append(maskSortingOrder).Max() : -1;

    public RectNode? ToggleRect => toggleButton != null ? toggleButton.Object.Rect : null;

    /// <summary>
    /// Decides which of the two dims: with a mask, FadePanelTo does nothing and ownerCanvasGroup
    /// keeps its alpha. A maskAlpha of 0 switches back to fading the panel.
    /// </summary>
    private bool UsesMask => dimTapCatcher != null && maskAlpha > 0;

    /// <summary>
    /// Null and already listed canvases are ignored. A canvas added during inspection rises only at
    /// the next EnterInspect.
    /// </summary>
    public void AddTarget(Canvas? canvas, int liftedSortingOrder = 1000)
    {
        if (canvas != null && !targets.Exists(target => target.Canvas == canvas))
            targets.Add(new InspectTarget(canvas, liftedSortingOrder));
    }

    public void ClearTargets()
    {
        // Restoring has to come before clearing, since the targets hold the only record of the
        // canvases' former sorting.
        if (IsInspecting)
            targets.ForEach(target => target.Restore());
        targets.Clear();
    }

    public void Toggle()
    {
        if (IsInspecting)
            ExitInspect();
        else
            EnterInspect();
    }

    public void EnterInspect()
    {
        if (IsInspecting)
            return;
        // Set before the rest because UpdateToggleIcons and the event's listeners read it.
        IsInspecting = true;
        string? layer = Object.GetInParents<Canvas>() is { } canvas ? canvas.ShownLayer : null;
        targets.ForEach(target => target.Lift(layer));
        if (UsesMask)
        {
            // This target is not kept for a Restore: the catcher is hidden on leaving, so its
            // raised order can stay.
            new InspectTarget(dimTapCatcher!.Object.GetOrAdd<Canvas>(), maskSortingOrder).Lift(layer);
            dimTapCatcher.Color = dimTapCatcher.Color.WithAlpha(maskAlpha);
        }
        FadePanelTo(dimAlpha);
        UpdateToggleIcons();
        Guard.Run(OnInspectStateChanged, true);
    }

    public void ExitInspect()
    {
        if (!Leave())
            return;
        FadePanelTo(1);
        Guard.Run(OnInspectStateChanged, false);
    }

    /// <summary>Without a fade, and without telling anyone.</summary>
    public void ExitInspectImmediate()
    {
        if (!Leave())
            return;
        // A fade still running would go on overwriting the alpha set below.
        fade?.Kill();
        if (ownerCanvasGroup != null)
            ownerCanvasGroup.Alpha = 1;
    }

    public void UpdateToggleIcons()
    {
        if (toggleIconNormal != null)
            toggleIconNormal.Active = !IsInspecting;
        if (toggleIconActive != null)
            toggleIconActive.Active = IsInspecting;
        if (dimTapCatcher != null)
            dimTapCatcher.Object.Active = IsInspecting;
    }

    protected override void OnCreated()
    {
        if (toggleButton != null)
            toggleButton.Clicked += Toggle;
        if (dimTapCatcher != null)
            dimTapCatcher.Object.GetOrAdd<Button>().Clicked += ExitInspect;
        UpdateToggleIcons();
    }

    /// <summary>
    /// Lifted canvases may lie outside the panel, so hiding it would otherwise leave them raised.
    /// </summary>
    protected override void OnDisabled() => ExitInspectImmediate();

    /// <summary>
    /// Returns false when there was nothing to leave, which keeps a second exit from fading or
    /// raising the event again.
    /// </summary>
    private bool Leave()
    {
        if (!IsInspecting)
            return false;
        IsInspecting = false;
        targets.ForEach(target => target.Restore());
        UpdateToggleIcons();
        return true;
    }

    private void FadePanelTo(float alpha)
    {
        if (ownerCanvasGroup == null || UsesMask)
            return;
        fade?.Kill();
        // Unscaled, so the fade also runs while game time is paused.
        fade = ownerCanvasGroup.FadeTo(alpha, fadeDuration).Unscaled();
    }
}
