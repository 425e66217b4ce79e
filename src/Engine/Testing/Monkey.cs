namespace Engine.Testing;

/// <summary>Does to the game whatever a hand and a window can, without sense or patience.</summary>
public sealed class Monkey(Finger finger, RandomSource whims)
{
    private const float GesturesAFrame = 0.25f;
    private const float AimedShare = 0.75f;
    private const int MostTriesToAim = 40;

    private static readonly (int Width, int Height)[] sizes = [(1200, 2670), (1080, 1920), (456, 1015), (1600, 900), (900, 1200)];

    private static App App => App.Current;

    /// <summary>To be called before each frame of the game.</summary>
    public void Step()
    {
        if (finger.IsBusy || !whims.Chance(GesturesAFrame))
            return;
        Vector2 point = AnyPoint();
        switch (whims.Range(0, 40))
        {
            case 0:
                LookAway();
                break;
            case 1:
                (int width, int height) = whims.Pick(sizes);
                App.Screen.Resize(width, height);
                break;
            case 2:
                App.Pointer.Report(new PointerChange(PointerAction.Scroll, point, Scroll: new Vector2(0, whims.Range(-5f, 5f))));
                break;
            case 3:
                App.Keyboard.Press(whims.Pick([Key.Escape, Key.Enter, Key.Space]));
                break;
            case < 7:
                finger.Hold(point, whims.Range(0.1f, 1.2f));
                finger.LetGo();
                break;
            case < 13:
                finger.Drag(point, AnyPoint());
                break;
            case < 18:
                finger.Tap(point);
                finger.Tap(point);
                break;
            default:
                finger.Tap(point);
                break;
        }
    }

    private void LookAway()
    {
        finger.Withdraw();
        App.LoseFocus();
        App.GainFocus();
    }

    // Mostly at something that answers: blind taps would seldom get far.
    private Vector2 AnyPoint()
    {
        List<Component> listeners = whims.Chance(AimedShare)
            ? [.. App.Scenes.FindAll<Component>().Where(one => one is Control or IPointerClick or IPointerDown or IDrag or Collider)]
            : [];
        whims.Shuffle(listeners);
        return listeners.Take(MostTriesToAim).Select(one => Reach.PointOf(one.Object)).FirstOrDefault(point => point is not null)
            ?? new Vector2(whims.Value() * App.Screen.Width, whims.Value() * App.Screen.Height);
    }
}
