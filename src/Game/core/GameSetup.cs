namespace Game;

/// <summary>What the program, the tests and the bench need to start the game.</summary>
public static class GameSetup
{
    public const string Title = "瓶中迷宫";

    public const string FirstScene = nameof(SceneName.LoadingScene);

    public static string Version { get; } = typeof(GameSetup).Assembly.GetName().Version!.ToString(3);

    /// <summary>For trials that nobody hears.</summary>
    public static AppOptions WithoutMusic(this AppOptions options) =>
        options with { Assets = [SoundAssets.SilentTunes, .. options.Assets] };

    /// <summary>The wished options with those that the game fixes.</summary>
    public static AppOptions Complete(AppOptions options) => options with
    {
        Assemblies = [typeof(GameSetup).Assembly],
        SortingLayers = ["Default", "UIObject", "UIObject_Higher"],
        Assets =
        [
            ContentFiles.Texts,
            StaticTableTexts.Source,
            DefinitionAssets.Items,
            DefinitionAssets.Pools,
            DefinitionAssets.TimedBuffs,
            DefinitionAssets.Spirits,
            SoundAssets.SourceFor(options.DataFolder),
            BlessingDefinitions.Source,
            Sprites.Source,
            ColorSetting.Source,
            Materials.Source,
            Backdrop.Source,
            BottleAssets.Source,
            EnemyCard.Tables,
            EnemyTemplates.Source,
            OpeningStoryFiles.Source,
        ],
    };
}
