/*
 * Times a press on the icons and opens a dialog about the slot's attacks when the finger stays.
 * OnPointerDown stamps the time, OnStep compares it with the clock and ShowAttackTooltip opens the
 * dialog once. Release, leaving, disabling and a rebuild of the icons end in HideAttackTooltip,
 * which forgets the press, so that only a new one can open the dialog again.
 */
namespace WeaponSystem;

// A finger that rests on the icons is told what each of them does.
public sealed partial class SlotAttackDisplay
{
    private const float LongPressThreshold = 0.2f;
    private const float LongPressTrembleIntensity = 0.05f;
    private const float LongPressTrembleDuration = 0.4f;
    private const float AttackTooltipMaxWidth = 640;

    public static List<DialogContent> BuildAttackTooltipComposite(SlotAttackInfo attack) => attack.attackType == SlotAttackType.Damage
        ? DialogContent.Entry(PictureOf(attack), "攻击伤害", $"造成<color=#E7B252>{attack.damageValue}</color>点伤害")
        : DialogContent.Entry(PictureOf(attack), attack.debuffDescription?.title, attack.debuffDescription?.content);

    public void OnPointerDown(PointerEvent pointer)
    {
        pressedAt = Time.UnscaledNow;
        Tremble(LongPressTrembleIntensity, LongPressTrembleDuration, realtime: true);
    }

    public void OnPointerUp(PointerEvent pointer) => HideAttackTooltip();

    public void OnPointerExit(PointerEvent pointer) => HideAttackTooltip();

    protected override void OnDisabled() => HideAttackTooltip();

    protected override void OnStep()
    {
        // Without a press pressedAt is null, which makes the comparison false. A press at 10.0
        // opens the dialog at the first step from 10.2 on, by unscaled time.
        if (!showsTooltip && Time.UnscaledNow - pressedAt >= LongPressThreshold && Camera.Main is { } camera)
            ShowAttackTooltip(camera);
    }

    private void ShowAttackTooltip(Camera camera)
    {
        showsTooltip = true;
        Vector2 at = camera.WorldToScreen(Object.Position2);
        float height = touch.Size.Y * camera.PixelsPerUnit;
        var options = new InformationDialogOptions
        {
            maxWidth = AttackTooltipMaxWidth, useTextAlignment = true, textAlignment = TextAlign.Left,
        };
        AudioManager.PlaySfx("UI_Popup");
        UiPresentTool.showInformationDialog(
            attacks.ConvertAll(attack => new ObjectInfoData("", null, BuildAttackTooltipComposite(attack), at, height)),
            options: options);
    }

    private void HideAttackTooltip()
    {
        // Short taps and rebuilds come here too, so only a dialog that this display has opened is
        // closed.
        if (showsTooltip)
            UiPresentTool.closeInformationDialog();
        pressedAt = null;
        showsTooltip = false;
    }
}
