/*
 * Types each key of the bench in turn and waits for the number of coins that should then exist.
 * The counts build on one another, so the order of the keys matters: 1 leaves one coin, 2 adds
 * five, 3 adds none because its coins are collected, and 0 clears the rest.
 */
namespace Game;

/// <summary>The keys of the <see cref="ObjectFlyAnimatorTester"/>, which also answers to the real keyboard here.</summary>
public sealed class FlyBenchScene : ScreenScene
{
    private const string Coin = "Coin";

    private static int CoinCount => App.Current.Scenes.FindAll<SpriteRenderer>().Count(picture => picture.Name == Coin);

    protected override void Build()
    {
        Step("set up the bench", () =>
        {
            ShowDesk();
            // The bench reaches the animator through its Instance, so one must exist before a key
            // is typed.
            new SceneObject("Flights").Add<ObjectFlyAnimator>();
            new SceneObject("Bench").Add<ObjectFlyAnimatorTester>(
                bench => bench.testPrefab = new Template(Coin, root => root.Show(Sprites.Get("coin/ankh #F6DC9A"), 1)));
        });
        foreach ((string key, int lying) in new[] { ("1", 1), ("2", 6), ("3", 6), ("4", 11), ("5", 11), ("0", 0) })
        {
            Step($"press {key}", () => App.Current.Keyboard.Type(key));
            Pause(0.3f);
            if (key == "4")
                Picture("fly bench");
            Until($"{lying} are left lying", () => CoinCount == lying, 4);
        }
    }
}
