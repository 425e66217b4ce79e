/*
 * Spawns the short-lived numbers for changes of hit points. CreatePopupDialog starts one at
 * getHurtShowRoot and CreateHurtPopupAtWorldPos at a given place; both end in
 * CreatePopupAtTargetPosAndPlay, which hangs a label under getHurtShowRoot and runs its flight as
 * a routine of this component. Without that root, or while the component is not running, no number
 * appears.
 */
namespace Game;

/// <summary>The numbers that fly off it.</summary>
public sealed partial class RunningEnemySlotUICtrl
{
    private const float GetHurtPopupDuration = 1;
    private const float GetHurtPopupFadeStartRatio = 0.8f;
    private const float DamagePopupPunchDuration = 0.15f;
    private const float DamagePopupStartScale = 0.75f;
    private const float DamagePopupPeakScale = 1.15f;

    private static readonly Vector3 GetHurtPopupDistance = new(0, 150, 0);
    private static readonly Color LossColor = new(1, 0, 0);
    private static readonly Color GainColor = new(0, 1, 0);

    /// <summary>A change of hit points at a place in the world: a loss red and with a punch, a gain green.</summary>
    public void CreateHurtPopupAtWorldPos(Vector3 worldPos, float change)
    {
        bool isLoss = change < 0;
        // The format rounds to whole numbers and signs them: -12.4 gives "-12" and 3 gives "+3".
        // Zero is not a loss, so it shows a green "0" without a punch.
        SceneObject? popup = CreatePopupAtTargetPosAndPlay(worldPos, $"{change:+0;-0;0}", isLoss ? LossColor : GainColor, scale: 1);
        if (isLoss && popup != null)
            PlayDamagePopupPunch(popup);
    }

    private static void PlayDamagePopupPunch(SceneObject popup)
    {
        // Has to follow the popup's creation, which sets the scale to 1. The number grows from
        // 0.75 to 1.15 in 0.0825 s, then settles at 1 in 0.0675 s.
        popup.LocalScale = new Vector2(DamagePopupStartScale);
        new Sequence()
            .Append(popup.ScaleTo(DamagePopupPeakScale, 0.55f * DamagePopupPunchDuration).WithEase(Ease.Linear))
            .Append(popup.ScaleTo(1, 0.45f * DamagePopupPunchDuration).WithEase(Ease.Linear));
    }

    private void CreatePopupDialog(float change)
    {
        if (getHurtShowRoot != null)
            CreateHurtPopupAtWorldPos(getHurtShowRoot.Position, change);
    }

    private SceneObject? CreatePopupAtTargetPosAndPlay(Vector3 worldPos, string text, Color color, float scale)
    {
        if (getHurtShowRoot == null || !IsRunning)
            return null;
        // Light at the top, so that the pure colour stands out against a dark land.
        Lettering digits = Lettering.Damage.In(Color.Lerp(color, Color.White, 0.75f)).With(style => style with { Foot = color });
        SceneObject popup = getHurtShowRoot.Label("Popup", (0, 0, 400, 120), digits, text).Object;
        popup.Add<CanvasGroup>();
        // The label is laid out relative to the root, so its world position is set afterwards.
        popup.Position = worldPos;
        popup.LocalScale = new Vector2(scale);
        StartRoutine(SimpleUIEffectCollection.PlayPopupAnimation(
            popup, GetHurtPopupDistance, GetHurtPopupDuration, GetHurtPopupFadeStartRatio));
        return popup;
    }
}
