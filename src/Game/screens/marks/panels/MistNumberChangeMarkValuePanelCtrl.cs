/*
 * Adds changeValue, which may be negative, to the picked marks through the base panel's Change.
 */
namespace Game;

/// <summary>Adds to the numbers of the chosen marks; none falls below 0.</summary>
public sealed class MistNumberChangeMarkValuePanelCtrl : MistNumberOperatePanelBaseCtrl
{
    public const string Address = "changeMarksValuePanel";

    public int changeValue;

    protected override string Title => $"选择{selectCountMax}个刻印改变{changeValue}点数";

    protected override string Emblem => "fountain-pen";

    /// <summary>
    /// A 1 changed by -3 becomes 0. A 0 would stay 0, so CanChoose refuses it.
    /// </summary>
    protected override void Change(MarkEntity mark) => mark.markNumber = Math.Max(0, mark.markNumber + changeValue);

    [Template(Address)]
    private static void Build(SceneObject root) => root.AsPage().Add<MistNumberChangeMarkValuePanelCtrl>();
}
