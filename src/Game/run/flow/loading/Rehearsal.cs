using System.Collections.Concurrent;
using System.Reflection;
using Engine.Testing;
using SkiaSharp;

namespace Game;

/// <summary>
/// Whatever happens for the first time stalls its frame: code and shaders are compiled, pictures drawn and sent to the graphics side.
/// So while the player signs in, a second game fights on a thread of its own, and the first run's loading screen draws what it showed.
/// A third one walks through the other screens unseen, which compiles their code and reads their texts.
/// </summary>
public sealed class Rehearsal
{
    private const float StepSeconds = 0.1f;
    private const float LongestFightSeconds = 180;
    private const float LongestWaitSeconds = 6;
    private const int FramesAtOnce = 2;
    private const int BlurAfterMilliseconds = 100;

    private static readonly GameLocal<Rehearsal?> running = new(() => null);

    private readonly ConcurrentQueue<SKPicture> frames = [];
    private readonly CancellationTokenSource end = new();
    private readonly CancellationTokenSource quit = new();
    private readonly TaskCompletionSource tables = new();
    private readonly Task fight;
    private readonly Task walk;

    private Rehearsal(int width, int height)
    {
        fight = Task.Factory.StartNew(() => Play(new RecordingScreen(width, height, frames.Enqueue)), TaskCreationOptions.LongRunning);
        walk = Task.Factory.StartNew(Walk, TaskCreationOptions.LongRunning);
    }

    /// <summary>In the order in which a player can first meet them.</summary>
    private static IEnumerable<StepScene> Tour =>
    [
        new SettingsScene(), new TownWalkScene(), new HatchScene(), new RunningMenuScene(), new BlessingChoiceScene(),
        new CombatMapScene(), new RoomCardsScene(), new MarkChoiceScene(), new MarkPanelsScene(), new SettlementScene(),
        new ShopScene(), new EventRoomScene(), new CollectionScene(),
    ];

    /// <summary>Does nothing where nobody would see a stall.</summary>
    public static void Begin()
    {
        App app = App.Current;
        if (!app.Screen.IsWatched || running.Value is not null)
            return;
        // The first tap sounds, and would wait for it.
        Task.Run(() => SoundAssets.Book).Forget();
        running.Value = new Rehearsal(app.Screen.Width, app.Screen.Height);
        running.Value.fight.Forget();
        running.Value.walk.Forget();
        app.Quitting += running.Value.Quit;

        // The wipe comes before that loading screen. It covers nothing yet, and goes with the scene.
        new SceneObject("Wipe ahead").Show(Sprite.White, order: 0).Material = new Material(Shaders.DiagonalWipe);
        BlurAheadAsync().Forget();
    }

    /// <summary>To be awaited behind a loading screen; it takes time only once.</summary>
    public static async Task CatchUpAsync(Action everyFrame)
    {
        if (running.Value is not { } rehearsal)
            return;
        float deadline = Time.UnscaledNow + LongestWaitSeconds;
        for (; !(rehearsal.fight.IsCompleted && rehearsal.frames.IsEmpty) && Time.UnscaledNow < deadline; await Time.NextFrame())
        {
            for (int i = 0; i < FramesAtOnce && rehearsal.frames.TryDequeue(out SKPicture? frame); i++)
            {
                using (frame)
                    App.Current.Screen.Practise(frame);
            }
            everyFrame();
        }
        rehearsal.End();
    }

    // A recording has no pixels to blur. This one is taken of the loading screen, once that has been seen, and is never shown.
    private static async Task BlurAheadAsync()
    {
        await Time.After(BlurAfterMilliseconds);
        Canvas canvas = new SceneObject("Blur ahead").Add<Canvas>(canvas => canvas.Mode = CanvasMode.Overlay);
        canvas.Object.Layer("Blur").Add<BlurBehind>(blur =>
        {
            blur.Color = Color.Clear;
            blur.RaycastTarget = false;
        });
    }

    private void End()
    {
        end.Cancel();
        Task.WaitAny(fight);
        frames.Clear();
    }

    private void Quit()
    {
        quit.Cancel();
        End();
        Task.WaitAny(walk);
    }

    private static Headless NewGame() => new(GameSetup.Complete(new AppOptions { Seed = 1 }));

    // A step that fails only shortens the walk; the tests answer for the scenes.
    private void Walk()
    {
        // Or both games would read the tables, each for itself.
        Task.WaitAny(tables.Task, fight);
        foreach (StepScene scene in Tour.TakeWhile(_ => !quit.IsCancellationRequested))
        {
            using Headless game = NewGame();
            for (var player = new StepPlayer(scene, game.Finger, _ => { }); !player.IsOver && !quit.IsCancellationRequested; game.Step())
                player.Advance();
        }
    }

    private void Play(Screen screen)
    {
        using Headless game = NewGame();
        game.App.Screen = screen;
        StartUp.LoadAll();
        tables.SetResult();
        Task script = FightAsync(game.Finger);
        while (!script.IsCompleted && !end.IsCancellationRequested && Time.UnscaledNow < LongestFightSeconds)
            game.Step(seconds: StepSeconds);
        if (!end.IsCancellationRequested && (!script.IsCompletedSuccessfully || game.App.Log.ErrorCount > 0))
            throw new InvalidOperationException("The rehearsal did not reach its end without an error.", script.Exception);
    }

    // A look into the bottle, the largest blow, then by hand to the enemy's end, its drops and the next room.
    private static async Task FightAsync(Finger finger)
    {
        await BattleArena.StartAsync(new BattlePlan { HealthPoints = 999, AttackPower = 5000, Energy = 99 });
        finger.Tap(MarkBottleDrawAnimator.ButtonName);
        await Time.Until(() => !finger.IsBusy);
        await Time.After(1000);
        finger.Tap("Close");
        await Time.Until(() => !finger.IsBusy);

        BattleArena.Enemy.BasicData.SetMaxHealthPoint(50_000);
        BattleArena.Enemy.BasicData.SetHealthPoint(50_000);
        BattleArena.Slot(BattleArena.Hand[0], 0, selfDestructs: true);
        await BattleArena.EndTurnAsync();

        for (var player = new AutoPlayer(finger, fights: 1, isStrong: true); !player.IsOver; await Time.NextFrame())
            player.Step();
        await BattleArena.NextFightAsync();
        await ShowEveryShaderAsync();
    }

    // Some belong to other enemies and lands.
    private static async Task ShowEveryShaderAsync()
    {
        SpriteRenderer sample = new SceneObject("Sample").Show(Sprites.Get("fight/socket"), order: 0);
        IEnumerable<FieldInfo> shaders = typeof(Rehearsal).Assembly.GetTypes()
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.FieldType == typeof(Shader));
        foreach (FieldInfo shader in shaders)
        {
            sample.Material = new Material((Shader)shader.GetValue(null)!);
            await Time.NextFrame();
        }
    }
}
