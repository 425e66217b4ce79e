/*
 * Builds the loading scene: first the audio and startup objects, then the page with the bottle
 * world, the bar, the text and the quit button. LoadingManager.OnStep sets the bar's value, which
 * moves the fill and, through Changed, the world's Awake. The quit button stays hidden until
 * GiveUp shows it.
 */
namespace DailyScript.LoadingScript;

public sealed partial class LoadingManager
{
    [Scene(nameof(SceneName.LoadingScene))]
    private static void Build(Scene scene)
    {
        scene.Create(nameof(AudioManager)).Add<AudioManager>();
        scene.Create(nameof(GameStartupManager)).Add<GameStartupManager>();
        SceneObject page = GameScreen.AddTo(scene).Main;
        BottleWorldView world = BottleWorldView.Build(page, awake: 0);
        page.Add<LoadingManager>(loading =>
        {
            // Replaces the default of 2: at 60 frames a second each step closes 8/60, about 13%,
            // of the remaining way.
            loading.smoothSpeed = 8;
            loading.progressBar = AddTube(page);
            loading.progressBar.Changed = progress => world.Awake = progress;
            loading.progressText = page.Label("ProgressText", (200, 2388, 800, 56), Lettering.Label.In("#E8D6B0").Shadowed(3).Centered);
            loading.quitButton = page.WaxButton("QuitButton", (400, 2470, 400, 108), "退出游戏", App.Current.Quit).Object;
            loading.quitButton.Active = false;
        });
    }

    private static Slider AddTube(SceneObject page)
    {
        page.Piece("start/tube");
        Image amber = page.Piece("start/tube/fill");
        amber.Mode = SpriteMode.Filled;
        amber.Fill = FillMethod.FromLeft;
        // The glow is the slider's handle, so it travels with the amber's end and takes its child
        // disc along.
        Image glow = amber.Object.Box("Glow", Zone.Around(0, 19, 260, 260)).Add<Image>(image =>
        {
            image.Sprite = Shapes.Of(Shape.Glow);
            image.Color = ((Color)"#FFB04A").WithAlpha(0.55f);
            image.RaycastTarget = false;
        });
        glow.Object.Box("End", Zone.Around(130, 130, 18, 38)).Add<Image>(image =>
        {
            image.Sprite = Sprites.Get("ui/disc");
            image.Color = "#FFE9B4";
            image.RaycastTarget = false;
        });
        page.Piece("start/tube/glass");
        return amber.Object.Add<Slider>(bar =>
        {
            bar.Fill = amber.Rect;
            bar.Handle = glow.Rect;
        });
    }
}
