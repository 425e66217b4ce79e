using Engine.Tests;

namespace Game.Tests.Fixtures;

/// <summary>
/// The game with all its content and its save, before any scene is loaded. <see cref="StartUp.LoadAll"/> brings in the tables.
/// </summary>
public sealed class TestGame : TestHost
{
    public TestGame(AppOptions? options = null, int width = Screen.DesignWidth, int height = Screen.DesignHeight)
        : base(GameSetup.Complete(options ?? new AppOptions()), width, height)
    {
        SaveController.Load();
        DataMgr.HasToldEverything = true;
    }
}
