namespace Game;

/// <summary>The numbers that fly off it.</summary>
public sealed partial class RunningEnemySlotUICtrl
{
    private const float PopupSeconds = 1;
    private const float PopupFadeStart = 0.8f;
    private const float PopupPunchSeconds = 0.15f;

    private static readonly Vector3 PopupWay = new(0, 150, 0);
    private static readonly Color LossColor = new(1, 0, 0);
    private static readonly Color GainColor = new(0, 1, 0);

    /// <summary>A change of hit points at a place in the world: a loss red and with a punch, a gain green.</summary>
    public void CreateHurtPopupAtWorldPos(Vector3 worldPos, float change)
    {
        if (CreatePopup(worldPos, $"{change:+0;-0;0}", change < 0 ? LossColor : GainColor, scale: 1) is not { } popup || change >= 0)
            return;
        popup.LocalScale = new Vector2(0.75f);
        new Sequence()
            .Append(popup.ScaleTo(1.15f, 0.55f * PopupPunchSeconds).WithEase(Ease.Linear))
            .Append(popup.ScaleTo(1, 0.45f * PopupPunchSeconds).WithEase(Ease.Linear));
    }

    private void CreateHurtPopup(float change)
    {
        if (getHurtShowRoot != null)
            CreateHurtPopupAtWorldPos(getHurtShowRoot.Position, change);
    }

    private SceneObject? CreatePopup(Vector3 worldPos, string text, Color color, float scale)
    {
        if (getHurtShowRoot == null || !IsRunning)
            return null;
        // Light at the top, so that the pure colour stands out against a dark land.
        Lettering digits = Lettering.Damage.In(Color.Lerp(color, Color.White, 0.75f)).With(style => style with { Foot = color });
        SceneObject popup = getHurtShowRoot.Label("Popup", (0, 0, 400, 120), digits, text).Object;
        popup.Add<CanvasGroup>();
        (popup.Position, popup.LocalScale) = (worldPos, new Vector2(scale));
        StartRoutine(SimpleUIEffectCollection.PlayPopupAnimation(popup, PopupWay, PopupSeconds, PopupFadeStart));
        return popup;
    }
}
