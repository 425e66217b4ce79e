using Engine.Testing;

namespace Game;

/// <summary>A step scene on an empty <see cref="GameScreen"/>, in which panels, dialogs and toasts open as they do in the game.</summary>
public abstract class ScreenScene : StepScene
{
    public const string EmptyScreen = nameof(EmptyScreen);

    protected override string SceneName => EmptyScreen;

    /// <summary>The frame of the camera's canvas.</summary>
    protected static SceneObject Page => GlobalUIManager.Instance.CanvasCamera!;

    /// <summary>Lays the wooden desk behind all else.</summary>
    protected static void ShowDesk() => new SceneObject("Desk").Add<SpriteRenderer>(desk =>
    {
        desk.Sprite = Sprites.Get("ui/wood/dark", 420, 910);
        desk.Order = -200;
        desk.Object.LocalScale = new Vector2(3);
    });

    /// <summary>Puts the finger on an element and leaves it there.</summary>
    public static void Press(SceneObject target) => App.Current.Pointer.Report(new PointerChange(PointerAction.Press, target.ToScreen()));

    public static void Release() => App.Current.Pointer.Report(new PointerChange(PointerAction.Release, App.Current.Pointer.Position));

    [Scene(EmptyScreen)]
    private static void BuildEmptyScreen(Scene scene) => GameScreen.AddTo(scene);
}
