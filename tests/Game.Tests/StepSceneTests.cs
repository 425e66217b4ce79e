/*
 * Plays the step scenes of the game assembly, each in a fresh TestGame of the small test size.
 * Hand picks the scene names for one hand, and each nested class takes one hand as its theory rows
 * and passes the names to Play.
 */
using Engine.Testing;
using Engine.Tests;

namespace Game.Tests;

/// <summary>Every step scene plays to its end. The rows of one class run one after the other, so the scenes are dealt to several.</summary>
public static class StepSceneTests
{
    private const int Hands = 4;

    /// <summary>
    /// The index modulo Hands decides who plays a scene: First gets 0, 4, 8 and Second 1, 5, 9.
    /// Hands must match the number of nested classes; with 5 hands, index 4 would fall to nobody.
    /// </summary>
    public static TheoryData<string> Hand(int hand) =>
        new(StepScenes.NamesIn(typeof(GameSetup).Assembly).Where((_, index) => index % Hands == hand));

    private static void Play(string name)
    {
        using var game = new TestGame(width: TestHost.SmallWidth, height: TestHost.SmallHeight);
        game.Play(StepScenes.Create(name)!);
    }

    public sealed class First
    {
        [Theory, MemberData(nameof(Hand), 0, MemberType = typeof(StepSceneTests))]
        public void Plays_to_its_end(string name) => Play(name);
    }

    public sealed class Second
    {
        [Theory, MemberData(nameof(Hand), 1, MemberType = typeof(StepSceneTests))]
        public void Plays_to_its_end(string name) => Play(name);
    }

    public sealed class Third
    {
        [Theory, MemberData(nameof(Hand), 2, MemberType = typeof(StepSceneTests))]
        public void Plays_to_its_end(string name) => Play(name);
    }

    public sealed class Fourth
    {
        [Theory, MemberData(nameof(Hand), 3, MemberType = typeof(StepSceneTests))]
        public void Plays_to_its_end(string name) => Play(name);
    }
}
