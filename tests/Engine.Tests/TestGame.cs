namespace Engine.Tests;

/// <summary>The bare engine.</summary>
public sealed class TestGame(AppOptions? options = null, int width = 1200, int height = 2670)
    : TestHost(options ?? new AppOptions(), width, height);
