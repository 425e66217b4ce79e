/*
 * Announces achievements through static handlers and animates the card that shows them.
 * SubscribeToEvents ties the handlers to the achievement service; both lead to Announce, which
 * plays a sound and asks UiPresentTool for a toast. On the card itself, Build lays out the parts,
 * SetInfo fills them and starts PlayAnimation, and that routine destroys the card when it has slid
 * out.
 */
using System.Collections;

namespace Game;

/// <summary>
/// Decides about progress steps only; an unlock is announced at either level.
/// </summary>
public enum AchievementNotifyLevel
{
    UnlockOnly = 0,
    ProgressAndUnlock = 1,
}

/// <summary>The card that slides in when an achievement has been reached.</summary>
public sealed class AchievementToast : DialogBase
{
    /// <summary>
    /// Also a marker: SetInfo compares the description with it to tell an unlock from a progress
    /// step.
    /// </summary>
    public const string UnlockedText = "成就已解锁！";

    private static readonly GameLocal<bool> _eventsSubscribed = new(() => false);
    private static readonly GameLocal<AchievementNotifyLevel> notifyLevel = new(() => AchievementNotifyLevel.UnlockOnly);

    public RectNode _toastRect = null!;
    public CanvasGroup _fadeGroup = null!;
    public Label _titleText = null!;
    public Label _descText = null!;
    public Image _iconImage = null!;
    public Label _statusText = null!;
    public float _slideDuration = 0.3f;
    public float _slideOffset = 300;

    public static AchievementNotifyLevel NotifyLevel
    {
        get => notifyLevel.Value;
        set => notifyLevel.Value = value;
    }

    /// <summary>From now on every achievement is announced, in whatever scene it is reached.</summary>
    public static void SubscribeToEvents()
    {
        // A second subscription would announce each unlock twice.
        if (_eventsSubscribed.Value)
            return;
        _eventsSubscribed.Value = true;
        AchievementService.OnUnlocked += OnAchievementUnlocked;
        AchievementService.OnProgressChanged += OnAchievementProgressChanged;
    }

    /// <summary>
    /// Removing a handler that was not added does nothing, so this may be called without a
    /// subscription before it. Afterwards SubscribeToEvents works again.
    /// </summary>
    public static void UnsubscribeFromEvents()
    {
        _eventsSubscribed.Value = false;
        AchievementService.OnUnlocked -= OnAchievementUnlocked;
        AchievementService.OnProgressChanged -= OnAchievementProgressChanged;
    }

    public void SetInfo(string title, string description, float duration, Sprite? icon)
    {
        _titleText.Text = title;
        // An unlock shows its text as the status and leaves the description empty. A description
        // such as "进度: 3/30" stays as it is, under the progress status.
        _statusText.Text = description == UnlockedText ? UnlockedText : "成就进度更新！";
        _descText.Text = description == UnlockedText ? "" : description;
        // Without an icon the card keeps the seal that Build gave it.
        if (icon is not null)
            _iconImage.Sprite = icon;

        // The card lives for two slides and the pause: with _slideDuration 0.3 and a duration of 2
        // that is 2.6 in all.
        StartRoutine(PlayAnimation(duration));
    }

    private static void OnAchievementUnlocked(AchievementUnlockedEvent reached) => Announce(reached.Data, UnlockedText);

    private static void OnAchievementProgressChanged(AchievementProgressEvent progress)
    {
        if (NotifyLevel == AchievementNotifyLevel.ProgressAndUnlock)
            Announce(progress.Data, $"进度: {progress.CurrentStep}/{progress.Data.maxStep}");
    }

    private static void Announce(AchievementData achievement, string description)
    {
        // Without a screen the announcement is dropped, sound included; it is not kept for later.
        if (!GlobalUIManager.Instance.HasScreen)
            return;
        AudioManager.PlaySfx("UI_Popup", volumeScale: 0.5f);
        UiPresentTool.showAchievementToast(achievement.title, description, icon: Sprites.Find($"icon_achievement_{achievement.id}"));
    }

    private IEnumerator PlayAnimation(float showDuration)
    {
        // Read before the first Show moves the card, since all positions are reckoned from it.
        // With _slideOffset 300, arrived 0 lies 300 to the side and transparent, 0.5 lies 150 off
        // at half alpha, and 1 is the resting place.
        Vector2 rest = _toastRect.AnchoredPosition;
        yield return Glide.Unhalted(_slideDuration, t => Show(Ease.SmoothStep(t)));
        yield return Glide.UnhaltedPause(showDuration);
        yield return Glide.Unhalted(_slideDuration, t => Show(1 - Ease.SmoothStep(t)));
        Object.Destroy();

        void Show(float arrived)
        {
            _toastRect.AnchoredPosition = rest + new Vector2(_slideOffset * (1 - arrived), 0);
            _fadeGroup.Alpha = arrived;
        }
    }

    [Template(UniversalUIPanels.achievementToast)]
    private static void Build(SceneObject root) => root.AsPage().Add<AchievementToast>(toast =>
    {
        SceneObject card = root.Trim("Card", (150, 150, 900, 150), "ui/card/#E7B252").Object;
        toast._toastRect = card.Rect!;
        // Starts transparent, so the card does not flash at its resting place before the routine
        // moves it aside.
        toast._fadeGroup = card.Add<CanvasGroup>(group => group.Alpha = 0);
        toast._iconImage = card.Picture("Seal", (24, 20, 110, 110), "seal/laurels #F6DC9A");
        toast._statusText = card.Label("Status", (158, 20, 340, 46), Lettering.Label.In(Palette.Brass400));
        toast._descText = card.Label("Description", (500, 20, 364, 46), Lettering.Note.In(Palette.Secondary).Right);
        toast._titleText = card.Label("Title", (158, 68, 706, 60), Lettering.Name.Shrinking);
    });
}
