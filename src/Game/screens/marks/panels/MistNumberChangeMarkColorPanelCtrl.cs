/*
 * Gives the base panel a colour change, which it applies to a copy for the preview and to the
 * deck's mark on submit. Set changeColorType before InitPanel, which reads the title once; marks
 * already of that colour are refused.
 */
namespace Game;

/// <summary>Dyes the chosen marks.</summary>
public sealed class MistNumberChangeMarkColorPanelCtrl : MistNumberOperatePanelBaseCtrl
{
    public const string Address = "changeMarksColorPanel";

    public ColorType changeColorType;

    protected override string Title => changeColorType switch
    {
        ColorType.Yellow => $"选择{selectCountMax}个刻印改变为黄色刻印",
        ColorType.Red => $"选择{selectCountMax}个刻印改变为红色刻印",
        ColorType.Blue => $"选择{selectCountMax}个刻印改变为蓝色刻印",
        _ => $"选择{selectCountMax}个刻印改变颜色",
    };

    protected override string Emblem => "eyedropper";

    protected override void Change(MarkEntity mark) => mark.colorType = changeColorType;

    [Template(Address)]
    private static void Build(SceneObject root) => root.AsPage().Add<MistNumberChangeMarkColorPanelCtrl>();
}
