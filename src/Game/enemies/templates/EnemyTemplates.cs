namespace Game;

/// <summary>An enemy in the scene is the common unit with the enemy's own template as a child.</summary>
public static class EnemyTemplates
{
    public const string Common = "EnemyPrefab";

    /// <summary>Where the fight puts a unit.</summary>
    public static readonly Vector3 Origin = new(0, 4.5f, 0);

    /// <summary>Each enemy's own template, under its id and labelled with its land: "ShadowEnemyPrefab" and so on.</summary>
    public static AssetSource Source { get; } = AssetSource.Of<Template>(() =>
        from card in EnemyCard.All
        select Asset.Of($"{card.Id}", () => new Template($"{card.Id}", root => BuildOwn(root, card)), $"{card.Record.location}{Common}"));

    [Template(Common)]
    private static void BuildUnit(SceneObject root)
    {
        root.LocalPosition = Origin;
        root.Add<NormalEnemyStatus>();
        root.Add<NormalEnemyController>();
        root.Add<RunningEnemySlotUICtrl>();
    }

    // TODO: the enemy's own script, figure and effects.
    private static void BuildOwn(SceneObject root, EnemyCard card) => root.Add<EnemyUniqueScriptBase>();
}
