using System.Globalization;

namespace Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record Arguments
{
    public const string Help = """
        Plays the game in a window.

          --data DIR       keep saves and settings in this folder; without it a scene, steps or a simulated player keep none
          --size WxH       size of the picture in pixels
          --seed N         seed of the game's chance
          --scene NAME     start in this scene
          --steps NAME     watch the named steps of a scene; the bar below goes on to the next one
          --tap NAME       tap an element as soon as it can be tapped; may stand several times
          --frames N       end after so many frames
          --picture FILE   save the last picture as PNG
          --autoplay N     play by taps from the start until N fights are over
          --runs N         play N whole runs by taps, and print a line for each
          --strong         with --autoplay or --runs: be a match for every enemy
          --speed X        set the animation speed, as the settings do
          --fights N       let a random player fight N random battles at full speed, and print the figures
          --faults         with --fights: let a callback fail, or a template or a view go missing, in each of them
          --rough N        play N minutes of random taps, drags, lost focus and resizes, and print what each screen got
          --quits N        quit N times without warning, and check that each restart has lost and doubled nothing
          --damaged N      play on N damaged copies of saves, settings and statistics, and print what went wrong
          --memory N       play N runs at full speed and fail if the memory grows; with --autoplay, each only for so many fights
          --wav NAME FILE  write a sound or tune to a WAV file and end; the scene Gallery lists them
          --strip FILE     write five screens side by side to a WebP file and end; the README shows it
          --render-sounds  check all sound recipes, render those that have changed, and end; the build does this
          --verbose        print the whole log, not only warnings and errors, and add the memory in use to it
          --hitches        print every frame that takes longer than 50 ms
          --headless       play without window and sound, on virtual time
        """;

    public bool IsHeadless { get; private set; }
    public int? Autoplay { get; private set; }
    public int? Runs { get; private set; }
    public float? Speed { get; private set; }
    public bool IsStrong { get; private set; }
    public int? Fights { get; private set; }
    public int? RoughMinutes { get; private set; }
    public int? Quits { get; private set; }
    public int? DamagedCopies { get; private set; }
    public int? MemoryRuns { get; private set; }
    public bool WantsFaults { get; private set; }
    public bool IsVerbose { get; private set; }
    public bool WantsHitches { get; private set; }
    public bool WantsHelp { get; private set; }
    public string? Scene { get; private set; }
    public string? Steps { get; private set; }
    public List<string> Taps { get; } = [];
    public int? Frames { get; private set; }
    public string? Picture { get; private set; }
    public (int Width, int Height)? Size { get; private set; }
    public ulong? Seed { get; private set; }
    public string? Data { get; private set; }
    public (string Address, string File)? Wav { get; private set; }
    public string? Strip { get; private set; }
    public bool RendersSounds { get; private set; }

    /// <summary>Only such a game may touch the player's saves: any other would pay into their town or end their run.</summary>
    public bool IsPlayersOwnGame => this is { IsHeadless: false, Scene: null, Steps: null, Autoplay: null, Runs: null };

    /// <summary>Reads the command line; throws a <see cref="FormatException"/> that names what it can't understand.</summary>
    public static Arguments Parse(IEnumerable<string> words)
    {
        var result = new Arguments();
        using IEnumerator<string> rest = words.GetEnumerator();
        while (rest.MoveNext())
            result.Take(rest.Current, rest);
        return result;
    }

    private void Take(string option, IEnumerator<string> rest)
    {
        switch (option)
        {
            case "--headless":
                IsHeadless = true;
                break;
            case "--verbose":
                IsVerbose = true;
                break;
            case "--hitches":
                WantsHitches = true;
                break;
            case "--help" or "-h":
                WantsHelp = true;
                break;
            case "--scene":
                Scene = ValueOf(option, rest);
                break;
            case "--steps":
                Steps = ValueOf(option, rest);
                break;
            case "--tap":
                Taps.Add(ValueOf(option, rest));
                break;
            case "--frames":
                Frames = (int)Number(option, ValueOf(option, rest), int.MaxValue);
                break;
            case "--autoplay":
                Autoplay = (int)Number(option, ValueOf(option, rest), int.MaxValue);
                break;
            case "--runs":
                Runs = (int)Number(option, ValueOf(option, rest), int.MaxValue);
                break;
            case "--speed":
                Speed = SpeedOf(option, ValueOf(option, rest));
                break;
            case "--strong":
                IsStrong = true;
                break;
            case "--fights":
                Fights = (int)Number(option, ValueOf(option, rest), int.MaxValue);
                break;
            case "--rough":
                RoughMinutes = (int)Number(option, ValueOf(option, rest), 1_000_000);
                break;
            case "--quits":
                Quits = (int)Number(option, ValueOf(option, rest), 1_000_000);
                break;
            case "--damaged":
                DamagedCopies = (int)Number(option, ValueOf(option, rest), int.MaxValue);
                break;
            case "--memory":
                MemoryRuns = (int)Number(option, ValueOf(option, rest), int.MaxValue);
                break;
            case "--faults":
                WantsFaults = true;
                break;
            case "--picture":
                Picture = ValueOf(option, rest);
                break;
            case "--size":
                Size = SizeOf(option, ValueOf(option, rest));
                break;
            case "--seed":
                Seed = Number(option, ValueOf(option, rest), ulong.MaxValue);
                break;
            case "--data":
                Data = ValueOf(option, rest);
                break;
            case "--render-sounds":
                RendersSounds = true;
                break;
            case "--strip":
                Strip = ValueOf(option, rest);
                break;
            case "--wav":
                Wav = (ValueOf(option, rest), ValueOf(option, rest));
                break;
            default:
                throw new FormatException($"There is no option \"{option}\".");
        }
    }

    private static string ValueOf(string option, IEnumerator<string> rest) =>
        rest.MoveNext() ? rest.Current : throw new FormatException($"{option} needs a value.");

    private static (int Width, int Height) SizeOf(string option, string value)
    {
        const int Largest = 16384;
        string[] sides = value.Split('x');
        if (sides.Length != 2)
            throw new FormatException($"{option} takes a size such as 600x1335, not \"{value}\".");
        int width = (int)Number(option, sides[0], Largest);
        int height = (int)Number(option, sides[1], Largest);
        return width > 0 && height > 0 ? (width, height) : throw new FormatException($"{option} takes no side of 0 pixels.");
    }

    private static float SpeedOf(string option, string value) =>
        float.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float speed) && speed > 0
            ? speed
            : throw new FormatException($"{option} takes a speed such as 1.5, not \"{value}\".");

    private static ulong Number(string option, string value, ulong largest) =>
        ulong.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out ulong number) && number <= largest
            ? number
            : throw new FormatException($"{option} takes whole numbers up to {largest}, not \"{value}\".");
}
