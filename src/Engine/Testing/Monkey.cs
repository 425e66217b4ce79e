namespace Engine.Testing;

/// <summary>Does to the game whatever a hand and a window can, without sense or patience.</summary>
public sealed class Monkey(Finger finger, RandomSource whims)
{
    private const float GesturesAFrame = 0.25f;
    private const float WindowEventsAFrame = 0.012f;
    private const float FidgetsAFrame = 0.08f;
    private const float AimedShare = 0.8f;
    private const int TargetsCompared = 2;

    private static readonly (int Width, int Height)[] sizes = [(1200, 2670), (1080, 1920), (456, 1015), (1600, 900), (900, 1200)];

    private readonly Dictionary<string, int> touches = [];

    /// <summary>The name of something at which it does not aim.</summary>
    public string? Spares { get; init; }

    private static App App => App.Current;

    /// <summary>To be called before each frame of the game.</summary>
    /// <returns>Whether it has begun something.</returns>
    public bool Step()
    {
        // The window does not wait for the end of a gesture.
        if (whims.Chance(WindowEventsAFrame))
            DisturbWindow();
        else if (App.Pointer.IsDown && whims.Chance(FidgetsAFrame))
            Fidget(App.Pointer.Position);
        else if (!finger.IsBusy && whims.Chance(GesturesAFrame))
            Gesture(AnyPoint());
        else
            return false;
        return true;
    }

    public void ResizeWindow()
    {
        (int width, int height) = whims.Pick(sizes);
        App.Screen.Resize(width, height);
    }

    private void DisturbWindow()
    {
        if (whims.Chance(0.5f))
        {
            ResizeWindow();
            return;
        }
        finger.Withdraw();
        App.LoseFocus();
        if (whims.Chance(0.5f))
        {
            App.Pause(true);
            App.Pause(false);
        }
        App.GainFocus();
    }

    // Also in the middle of a press: some popups are there only while it lasts.
    private void Fidget(Vector2 point)
    {
        Vector2 way = new(whims.Range(-5f, 5f), whims.Range(-5f, 5f));
        if (whims.Chance(0.3f))
            App.Keyboard.Press(whims.Pick([Key.Escape, Key.Enter, Key.Space]));
        else if (whims.Chance(0.5f))
            App.Pointer.Report(new PointerChange(PointerAction.Scroll, point, Scroll: way));
        else
            App.Pointer.Report(new PointerChange(PointerAction.Move, point + 4 * way));
    }

    private void Gesture(Vector2 point)
    {
        switch (whims.Range(0, 38))
        {
            case < 2:
                Fidget(point);
                break;
            case < 5:
                finger.Hold(point, whims.Range(0.1f, 1.6f));
                finger.LetGo();
                break;
            case < 11:
                finger.Drag(point, AnyPoint());
                break;
            case < 15:
                finger.Tap(point);
                finger.Tap(point);
                break;
            case < 19:
                // The second lands where something was before the first has had its effect.
                finger.Tap(point);
                finger.Tap(AnyPoint());
                break;
            default:
                finger.Tap(point);
                break;
        }
    }

    // Mostly at something that answers, and rather at what it has seldom touched: blind taps would not get far.
    private Vector2 AnyPoint()
    {
        List<Component> listeners = whims.Chance(AimedShare)
            ? [.. App.Scenes.FindAll<Component>().Where(one => one is Control or IPointerClick or IPointerDown or IDrag or Collider)]
            : [];
        whims.Shuffle(listeners);
        (string name, Vector2? point) = listeners.Where(one => one.Name != Spares)
            .Select(one => (one.Name, Point: Reach.PointOf(one.Object)))
            .Where(target => target.Point is not null).Take(TargetsCompared)
            .OrderBy(target => touches.GetValueOrDefault(target.Name)).FirstOrDefault();
        if (point is null)
            return new Vector2(whims.Value() * App.Screen.Width, whims.Value() * App.Screen.Height);
        touches[name] = touches.GetValueOrDefault(name) + 1;
        return point.Value;
    }
}
