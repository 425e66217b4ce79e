using Engine.Testing;

namespace Game;

public static class HeadlessPlay
{
    /// <summary>Lets the simulated player play until something holds; fails when it does not within so many seconds.</summary>
    public static void PlayUntil(this Headless game, AutoPlayer player, Func<bool> condition, float seconds) => game.Until(
        () =>
        {
            if (condition())
                return true;
            player.Step();
            return false;
        },
        seconds);
}
