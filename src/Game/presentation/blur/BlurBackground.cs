using System.Collections;

namespace Game;

/// <summary>
/// An overlay's backdrop: a blurred, darkened picture of the screen, taken anew whenever the overlay is shown.
/// What is drawn after it is never in the picture; the three lists keep out what is drawn before it.
/// </summary>
public sealed class BlurBackground : Component
{
    public float blurSize = 2;
    public int iterations = 3;
    public int downSample = 2;
    public float darken = 0.2f;
    public RevealHideMode revealHideMode;

    /// <summary>The overlay's own contents; they appear when the picture is taken.</summary>
    public List<SceneObject> revealRoots = [];

    /// <summary>Gone for the frame of the picture, and then as they were.</summary>
    public List<SceneObject> hidePanels = [];

    /// <summary>Gone for the frame of the picture, and then shown, even those that were not before.</summary>
    public List<SceneObject> hideButtons = [];

    private readonly List<(SceneObject Object, bool IsActive)> activeStates = [];
    private readonly List<CanvasGroupState> groupStates = [];
    private Routine? capture;

    private BlurBehind Picture => Object.GetOrAdd<BlurBehind>();

    public void Show()
    {
        Hide();
        Picture.Shrink = Math.Max(1, downSample);
        // So far do that many passes over the smaller picture spread a point.
        Picture.Reach = blurSize * Picture.Shrink * MathF.Sqrt(iterations);
        if (darken > 0)
            Picture.Color = new Color(1 - darken, 1 - darken, 1 - darken);
        if (revealRoots.Count + hidePanels.Count + hideButtons.Count == 0)
        {
            Picture.Enabled = true;
            return;
        }
        HideRevealRoots();
        capture = StartRoutine(CaptureAndBlur());
    }

    public void Hide()
    {
        capture?.Stop();
        RestoreAll();
        Picture.Retake();
        Picture.Enabled = false;
    }

    public void RestoreAll()
    {
        foreach ((SceneObject hidden, bool isActive) in activeStates.Where(state => state.Object != null).Reverse())
            hidden.Active = isActive;
        foreach (CanvasGroupState state in Enumerable.Reverse(groupStates))
            state.Apply();
        activeStates.Clear();
        groupStates.Clear();
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled() => Hide();

    // The picture is taken as it is first drawn, which is between two frames.
    private IEnumerator CaptureAndBlur()
    {
        yield return null;
        foreach (SceneObject panel in hidePanels.Where(panel => panel != null))
            Deactivate(panel, comesBack: panel.Active);
        foreach (SceneObject button in hideButtons.Where(button => button != null))
            Deactivate(button, comesBack: true);
        Picture.Enabled = true;
        yield return null;
        RestoreAll();
    }

    private void HideRevealRoots()
    {
        foreach ((int index, SceneObject root) in revealRoots.Index().Where(entry => entry.Item != null))
        {
            if (root.GetAllInChildren<BlurBackground>(includeInactive: true).Contains(this))
                Log.Warning($"BlurBackground: revealRoots[{index}] 不能是 {Name} 的父节点或自身，已跳过");
            else if (revealHideMode == RevealHideMode.SetActive)
                Deactivate(root, comesBack: root.Active);
            else
                FadeOut(root.GetOrAdd<CanvasGroup>());
        }
    }

    private void Deactivate(SceneObject shown, bool comesBack)
    {
        activeStates.Add((shown, comesBack));
        shown.Active = false;
    }

    private void FadeOut(CanvasGroup group)
    {
        groupStates.Add(CanvasGroupState.Of(group));
        new CanvasGroupState(group, alpha: 0, interactable: false, blocksRaycasts: false, ignoreParentGroups: true).Apply();
    }
}
