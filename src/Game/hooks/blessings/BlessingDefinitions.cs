namespace BuffSystem;

/// <summary>
/// The blessings of the content as assets, each at its number. Only one whose effect class exists carries its faction's label,
/// so no run offers a blessing that would do nothing.
/// </summary>
public static class BlessingDefinitions
{
    public static AssetSource Source { get; } = AssetSource.Of<RogueBuffBase>(() =>
        from file in ContentFiles.In("blessings")
        from written in ContentFiles.Entries(file, "blessings")
        let entry = GameJson.Read<Entry>(written)
        let effect = Scripts<RogueLogic>.Find(entry.RogueLogic)
        let label = GameInfoManager.convertBuffTypeToBuffLable(entry.RogueType)
        select Asset.Of($"{entry.Id}", () => Make(entry, effect), effect is null ? [] : [label]));

    private static RogueBuffBase Make(Entry entry, Type? effect) => new()
    {
        oId = entry.Id,
        ObjectName = entry.Name,
        imageUI = Sprites.Find($"icon_buff_{entry.Id}"),
        highResImage = $"icon_buff_{entry.Id}",
        rogueType = entry.RogueType,
        rogueLogicType = entry.RogueLogicType,
        buffRarity = entry.BuffRarity,
        rogueLogic = (RogueLogic)Activator.CreateInstance(effect ?? typeof(RogueLogic))!,
        maxStacks = 1,
        CurrentStacks = 1,
    };

    private sealed record Entry(
        int Id, string Name, BuffType RogueType, BuffLogicType RogueLogicType, RogueBuffRarity BuffRarity, string RogueLogic);
}
