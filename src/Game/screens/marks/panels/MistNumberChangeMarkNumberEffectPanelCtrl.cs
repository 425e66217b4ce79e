/*
 * Sets an effect, and optionally a type, on the marks picked in the base panel, which uses Change
 * for the preview as well as for the deck. SetThisPanel must come before InitPanel, which builds
 * the title and subtitle from these values.
 */
namespace Game;

/// <summary>Gives the chosen marks an effect, and perhaps a type with it.</summary>
public sealed class MistNumberChangeMarkNumberEffectPanelCtrl : MistNumberOperatePanelBaseCtrl
{
    public const string Address = "changeMarksNumberEffectPanel";

    public NumberEffect changeNumberEffect;
    public NumberType? alsoNumberType;

    /// <summary>Runs once before the first mark is changed; not when none was chosen.</summary>
    public Action? OnBeforeSubmitApply;

    protected override string Title => $"选择{selectCountMax}个刻印改变为{MarkDialogStaticConfig.GetMechanismNameText(changeNumberEffect)}刻印";

    protected override string Subtitle =>
        MarkDialogStaticConfig.GetNumberEffectInfo(changeNumberEffect) is ({ Length: > 0 } name, var rule) ? $"{name}：{rule}" : "";

    protected override string Emblem => "crystal-wand";

    public void SetThisPanel(NumberEffect effect, NumberType? alsoType = null)
    {
        changeNumberEffect = effect;
        alsoNumberType = alsoType;
    }

    protected override void Change(MarkEntity mark)
    {
        mark.numberEffect = changeNumberEffect;
        // Replaces the whole list of types; with null the mark keeps those it has.
        if (alsoNumberType is { } type)
            mark.numberType = [type];
    }

    protected override Task<bool> ApplyAsync(List<MarkChoiceSlotCtrl> chosen)
    {
        // If this throws, no mark has been changed yet; SubmitMark logs the failure and still
        // closes the panel as completed.
        OnBeforeSubmitApply?.Invoke();
        return base.ApplyAsync(chosen);
    }

    [Template(Address)]
    private static void Build(SceneObject root) => root.AsPage().Add<MistNumberChangeMarkNumberEffectPanelCtrl>();
}
