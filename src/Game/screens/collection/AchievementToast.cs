using System.Collections;

namespace Game;

/// <summary>The card that slides in when an achievement has been reached.</summary>
public sealed class AchievementToast : DialogBase
{
    public const string UnlockedText = "成就已解锁！";

    // TODO: listens to the achievements, once they can be reached.
    public RectNode _toastRect = null!;
    public CanvasGroup _fadeGroup = null!;
    public Label _titleText = null!;
    public Label _descText = null!;
    public Image _iconImage = null!;
    public Label _statusText = null!;
    public float _slideDuration = 0.3f;
    public float _slideOffset = 300;

    public void SetInfo(string title, string description, float duration, Sprite? icon)
    {
        _titleText.Text = title;
        _statusText.Text = description == UnlockedText ? UnlockedText : "成就进度更新！";
        _descText.Text = description == UnlockedText ? "" : description;
        if (icon is not null)
            _iconImage.Sprite = icon;

        StartRoutine(PlayAnimation(duration));
    }

    private IEnumerator PlayAnimation(float showDuration)
    {
        Vector2 rest = _toastRect.AnchoredPosition;
        yield return Glide.Over(_slideDuration, t => Show(Ease.SmoothStep(t)));
        yield return Wait.Seconds(showDuration);
        yield return Glide.Over(_slideDuration, t => Show(1 - Ease.SmoothStep(t)));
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
        toast._fadeGroup = card.Add<CanvasGroup>(group => group.Alpha = 0);
        toast._iconImage = card.Picture("Seal", (24, 20, 110, 110), "seal/laurels #F6DC9A");
        toast._statusText = card.Label("Status", (158, 20, 340, 46), Lettering.Label.In(Palette.Brass400));
        toast._descText = card.Label("Description", (500, 20, 364, 46), Lettering.Note.In(Palette.Secondary).Right);
        toast._titleText = card.Label("Title", (158, 68, 706, 60), Lettering.Name.Shrinking);
    });
}
