/*
 * Replaces the types of the picked marks with changeNumberTypes, which must be filled before
 * InitPanel builds the texts. Unlike the base, its ApplyAsync closes the panel first and awaits
 * each change, so CompletionTask ends only after the last one.
 */
namespace Game;

/// <summary>Gives the chosen marks a type. They fly home first, and change there one after the other.</summary>
public sealed class MistNumberChangeMarkNumberTypePanelCtrl : MistNumberOperatePanelBaseCtrl
{
    public const string Address = "changeMarksNumberTypePanel";

    public List<NumberType> changeNumberTypes = [];

    protected override string Title =>
        $"选择{selectCountMax}个刻印改变为{string.Join(",", changeNumberTypes.Select(MarkDialogStaticConfig.GetMechanismNameText))}";

    protected override string Subtitle => string.Join("\n", changeNumberTypes
        .Select(MarkDialogStaticConfig.GetNumberTypeInfo).Where(type => type.name != "").Select(type => $"{type.name}：{type.rule}"));

    protected override string Emblem => "fairy-wand";

    protected override void Change(MarkEntity mark) => mark.numberType = NumberTypeSemantics.Normalize(changeNumberTypes);

    protected override async Task<bool> ApplyAsync(List<MarkChoiceSlotCtrl> chosen)
    {
        await Guard.RunAsync(() => CloseAndFlyHomeAsync(chosen));
        // TakeWhile is evaluated before each mark, not once for the list, so when the run ends
        // midway the remaining marks are left alone.
        foreach (MarkChoiceSlotCtrl slot in chosen.TakeWhile(_ => GameManager.InstanceOrNull is { IsRunTerminating: false }))
            await ChangeInDeckAsync(slot.Mark);
        return true;
    }

    [Template(Address)]
    private static void Build(SceneObject root) => root.AsPage().Add<MistNumberChangeMarkNumberTypePanelCtrl>();
}
