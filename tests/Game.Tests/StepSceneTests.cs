using Engine.Testing;
using Engine.Tests;

namespace Game.Tests;

public sealed class StepSceneTests
{
    public static TheoryData<string> Names => new(StepScenes.NamesIn(typeof(GameSetup).Assembly));

    [Theory]
    [MemberData(nameof(Names))]
    public void Plays_to_its_end(string name)
    {
        using var game = new TestGame(width: TestHost.SmallWidth, height: TestHost.SmallHeight);
        game.Play(StepScenes.Create(name)!);
    }
}
