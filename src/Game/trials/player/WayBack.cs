namespace Game;

/// <summary>Out of whatever somebody else has opened and the <see cref="AutoPlayer"/> has no business in.</summary>
public static class WayBack
{
    private static readonly string[] words = ["Cancel", "Close", "Resume", "Back", "Return", "Veil"];

    public static void Try(AutoPlayer player)
    {
        List<Button> buttons = [.. App.Current.Scenes.FindAll<Button>().Where(button => button.IsRunning)];
        if (!words.Any(word => player.TryTapAny(buttons.Where(button => button.Name.Contains(word)))))
            player.Finger.Tap(new Vector2(App.Current.Screen.Width / 2, 1));
    }
}
