namespace Game;

/// <summary>Crafts what it can pay for, in the order in which a sensible player would.</summary>
public sealed class WorkshopPlay : HousePlay
{
    /// <summary>The first fifteen runs' worth; whatever is not named comes after them.</summary>
    private static readonly List<string> order =
    [
        "910005", "910020", "910011", "910010", "910015", "910012", "910006", "910016", "930012", "910001", "910021", "910027", "930002",
        "910019", "930009", "910007", "910022", "930005", "910017", "930013", "930016", "910002", "910004", "930006", "910014", "930018",
        "910018", "910008", "910003", "910023", "930000", "910025", "910028", "910009",
    ];

    /// <summary>The one-time recipes that are still to be crafted, locked ones too; the most wanted first.</summary>
    public static IEnumerable<RecipeStatus> Wanted => AlchemyWorkshopManager.Instance.GetAllStatuses()
        .Where(recipe => !recipe.StaticData.Repeatable && !recipe.RuntimeState.IsCompleted)
        .OrderBy(recipe => order.IndexOf(recipe.StaticData.Id) is >= 0 and var rank ? rank : order.Count);

    protected override string House => nameof(GoToAlchemyObjectScript);

    protected override string PanelName => TownUIPanels.alchemyWorkshopPanel;

    protected override bool IsWorthAVisit => Next is not null;

    private static RecipeStaticData? Next => Wanted
        .FirstOrDefault(recipe => recipe.RuntimeState.IsUnlocked && recipe.StaticData.Costs.TrueForAll(cost => cost.IsHeld))?.StaticData;

    protected override bool TryTapInside(AutoPlayer player, BasePanel panel)
    {
        var workshop = (AlchemyWSUIPanelCtrl)panel;
        return !workshop.IsAnimating && Next is { } recipe && workshop.FindSlot(recipe.Id) is { } slot
            && player.TryTapInList(slot.craftButton);
    }
}
