namespace Engine.Tests;

/// <summary>The bare engine.</summary>
public sealed class TestGame(AppOptions? options = null, int width = Screen.DesignWidth, int height = Screen.DesignHeight)
    : TestHost(options ?? new AppOptions(), width, height);
