/*
 * Starts the program and turns its outcome into an exit code. Main parses the words, and Run hands
 * them to one command, trial session or game. PlayGame settles the data folder and locks it before
 * a game begins, with or without a window. In both cases a Session steers the frames: BeginFrame
 * before a frame, Finish while the game stands, and Report after it has been disposed, so that
 * errors from its end still count.
 */
using Engine.Testing;
using Game;

namespace Desktop;

internal static class Program
{
    private const int Success = 0;
    private const int Failure = 1;
    private const int WrongUse = 2;

    // Without the option the answer is empty where the user has no such folder yet.
    private static string PlayersDataFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "BottleMaze");

    /// <summary>
    /// A command that answers false gives 1, and so does an unsupported platform. A FormatException
    /// gives 2, whether it comes from the parser or from a command, such as too few runs for
    /// --memory.
    /// </summary>
    private static int Main(string[] words)
    {
        // Has to come before anything here writes to Console.
        ParentConsole.Join();
        SystemAllocator.ShareFreedBlocks();
        try
        {
            return Run(Arguments.Parse(words)) ? Success : Failure;
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine($"{mistake.Message} --help lists the options.");
            return WrongUse;
        }
        catch (PlatformNotSupportedException obstacle)
        {
            Console.Error.WriteLine(obstacle.Message);
            return Failure;
        }
    }

    /// <returns>Whether it went well.</returns>
    private static bool Run(Arguments arguments)
    {
        // For the trial sessions, which need a seed to print. The game and the memory session read
        // the option itself, which may be null.
        ulong seed = arguments.Seed ?? (ulong)Random.Shared.Next();
        // The first arm that fits wins, so the order decides between options given together: help
        // beats the rest, and a game is played when nothing else fits.
        return arguments switch
        {
            { WantsHelp: true } => PrintHelp(),
            { Wav: var (address, file) } => SoundCommands.Write(address, file),
            { RendersSounds: true } => SoundCommands.RenderAll(),
            { Strip: { } strip } => ScreenStrip.Write(strip),
            { Fights: { } fights } => FightSession.Play(fights, seed, arguments.WantsFaults),
            { Quits: { } quits } => QuitSession.Play(quits, seed),
            { RoughMinutes: { } minutes } => RoughSession.Play(minutes, seed),
            { BargainMinutes: { } minutes } => BargainSession.Play(minutes, seed),
            { DamagedCopies: { } copies } => DamageSession.Play(copies, seed),
            { MemoryRuns: { } runs } => MemorySession.Play(runs, arguments),
            _ => PlayGame(arguments),
        };
    }

    private static bool PrintHelp()
    {
        Console.WriteLine(Arguments.Help);
        return true;
    }

    private static bool PlayGame(Arguments arguments)
    {
        using var network = Http.OpenNetwork();
        AppOptions options = GameSetup.Complete(new AppOptions
        {
            DataFolder = arguments.Data ?? (arguments.IsPlayersOwnGame ? PlayersDataFolder : ""),
            Seed = arguments.Seed,
            Network = network,
        });
        // Read back from the completed options, so that the checks look at the folder the game
        // will use.
        string folder = options.DataFolder;
        if (!DataFolder.HasPlaceFor(folder))
        {
            // With an empty folder the text would start with a line break. Trim takes it away and
            // leaves the temporary path.
            string tried = $"{folder}\n{Path.GetTempPath()}".Trim();
            return RefuseToStart(
                arguments, $"The game needs a folder that it can write:\n{tried}",
                $"游戏找不到可以写入的文件夹，无法运行。\n请检查磁盘空间和文件夹的权限：\n{tried}");
        }
        // Two games on one folder would each write their own progress over the other's.
        if (!DataFolder.TryLock(folder, out IDisposable? folderLock))
            return RefuseToStart(arguments, $"The game is already running on \"{folder}\".", "游戏已经在运行了。");
        // The lock is held until the game has ended and reported.
        using (folderLock)
            return arguments.IsHeadless ? PlayHeadless(options, arguments) : PlayInWindow(options, arguments);
    }

    private static bool RefuseToStart(Arguments arguments, string reason, string toldToPlayer)
    {
        Console.Error.WriteLine(reason);
        // A message box would hold up a run that nobody watches, so it is kept for a player's
        // plain start. The reason goes to the error output in either case.
        if (arguments is { IsPlayersOwnGame: true, Data: null, Frames: null })
            GameWindow.Tell(GameSetup.Title, toldToPlayer);
        return false;
    }

    private static bool PlayHeadless(AppOptions options, Arguments arguments)
    {
        (int width, int height) = arguments.Size ?? (Screen.DesignWidth, Screen.DesignHeight);
        // Declared outside the block, because Report needs it after the host is gone.
        Session session;
        using (var host = new Headless(options, width, height))
        {
            host.App.Log.Written += entry => Print(entry, arguments.IsVerbose);
            session = new Session(host.App, host.Finger, arguments);
            while (!session.IsOver)
            {
                session.BeginFrame();
                host.Step();
            }
            // Has to stay inside the block: it reads the active scene and may take a picture.
            session.Finish();
        }
        return session.Report();
    }

    private static bool PlayInWindow(AppOptions options, Arguments arguments)
    {
        // Without a data folder there is no place for a crash log.
        if (options.DataFolder != "")
            CrashLog.WriteInto(options.DataFolder);
        // The game ends before its window does: it saves then, and its pictures live on the window's surface.
        using var window = new GameWindow(GameSetup.Title, arguments.Size);
        var app = new App(options) { Screen = window.Screen, Device = new DesktopDevice() };
        app.Log.Written += entry => Print(entry, arguments.IsVerbose);
        // Disposed after the game and before the window, so it is still open while the game ends.
        using var log = new LogFile(app);
        Session session;
        using (app)
        {
            using App.Scope _ = app.Enter();
            // Disposed before the game whose mixer it plays, so the device stops asking for sound
            // first.
            using var speaker = new Speaker(app.Audio);
            var finger = new Finger();
            session = new Session(app, finger, arguments);
            window.Run(app, () => session.IsOver, () =>
            {
                // Goes before the finger's step, so that a tap the session asks for can be taken
                // up in the same round.
                session.BeginFrame();
                finger.Step();
            });
            session.Finish();
        }
        return session.Report();
    }

    private static void Print(LogEntry entry, bool isVerbose)
    {
        // Warnings and errors go to the error output even when not verbose, which keeps them apart
        // from the figures on the standard output.
        if (entry.Level != LogLevel.Info)
            Console.Error.WriteLine(entry.Text);
        else if (isVerbose)
            Console.WriteLine(entry.Text);
    }
}
