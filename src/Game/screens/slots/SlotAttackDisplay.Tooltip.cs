namespace WeaponSystem;

// A finger that rests on the icons is told what each of them does.
public sealed partial class SlotAttackDisplay
{
    private const float LongPressThreshold = 0.2f;
    private const float TooltipMaxWidth = 640;

    public static List<DialogContent> BuildAttackTooltipComposite(SlotAttackInfo attack) => attack.attackType == SlotAttackType.Damage
        ? DialogContent.Entry(PictureOf(attack), "攻击伤害", $"造成<color=#E7B252>{attack.damageValue}</color>点伤害")
        : DialogContent.Entry(PictureOf(attack), attack.debuffDescription?.title, attack.debuffDescription?.content);

    public void OnPointerDown(PointerEvent pointer)
    {
        pressedAt = Time.UnscaledNow;
        Tremble(0.05f, 0.4f, realtime: true);
    }

    public void OnPointerUp(PointerEvent pointer) => HideTooltip();

    public void OnPointerExit(PointerEvent pointer) => HideTooltip();

    protected override void OnDisabled() => HideTooltip();

    protected override void OnStep()
    {
        if (!showsTooltip && Time.UnscaledNow - pressedAt >= LongPressThreshold && Camera.Main is { } camera)
            ShowTooltip(camera);
    }

    private void ShowTooltip(Camera camera)
    {
        showsTooltip = true;
        Vector2 at = camera.WorldToScreen(Object.Position2);
        float height = touch.Size.Y * camera.PixelsPerUnit;
        AudioManager.PlaySfx("UI_Popup");
        UiPresentTool.showInformationDialog(
            icons.ConvertAll(icon => new ObjectInfoData("", null, BuildAttackTooltipComposite(icon.Attack), at, height)),
            options: new InformationDialogOptions { maxWidth = TooltipMaxWidth, useTextAlignment = true, textAlignment = TextAlign.Left });
    }

    private void HideTooltip()
    {
        if (showsTooltip)
            UiPresentTool.closeInformationDialog();
        (pressedAt, showsTooltip) = (null, false);
    }
}
