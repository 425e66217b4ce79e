namespace Game;

/// <summary>A line on a strip of ink with soft ends, over the fight. It drifts, fades and is gone.</summary>
public abstract class DriftingStrip : DialogBase
{
    /// <summary>The longest line that keeps clear of the screen's sides.</summary>
    protected const float MostTextWidth = 1040;

    /// <summary>Of its middle, from the top of the page.</summary>
    protected const float BannerY = 1180;

    private const int SoftEnd = 90;

    public float popupDuration = 0.4f;
    public float popupFadeStartRatio = 0.8f;
    public Vector3 popupDistance = new(0, 24, 0);
    public bool keepsRealTime;

    private Vector3? start;

    /// <summary>Begins its time on the screen anew, with a jolt that answers whoever has caused it again.</summary>
    public void Renew(float duration)
    {
        popupDuration = duration;
        if (start is not { } place)
            return;
        StopRoutines();
        Object.LocalPosition = place;
        PressFeedback.Punch(Object);
        Drift();
    }

    protected override void OnStart()
    {
        start = Object.LocalPosition;
        Drift();
    }

    /// <summary>Makes the root a strip that is as wide as the row of its children.</summary>
    protected static void BuildStrip(SceneObject root, float height)
    {
        root.MadeOf("ui/banner", stopsPointer: false).Rect.AnchoredPosition = new Vector2(0, GameScreen.Size.Y / 2 - BannerY);
        root.Add<CanvasGroup>();
        root.Add<LayoutElement>(element => element.MinHeight = height);
        root.Add<SizeFitter>(fitter => fitter.Horizontal = fitter.Vertical = FitMode.PreferredSize);
        root.Add<HorizontalLayout>(row =>
        {
            row.Padding = new Padding(SoftEnd, SoftEnd, 5, 5);
            row.Spacing = 8;
            row.ChildAlignment = Alignment.MiddleCenter;
            row.ControlsWidth = row.ControlsHeight = true;
        });
    }

    private void Drift() =>
        StartRoutine(SimpleUIEffectCollection.PlayPopupAnimation(Object, popupDistance, popupDuration, popupFadeStartRatio, keepsRealTime));
}
