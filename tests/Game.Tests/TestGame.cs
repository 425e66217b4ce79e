using Engine.Tests;

namespace Game.Tests;

/// <summary>The game with all its content, before any scene is loaded.</summary>
public sealed class TestGame(AppOptions? options = null, int width = 1200, int height = 2670)
    : TestHost(GameSetup.Complete(options ?? new AppOptions()), width, height);
