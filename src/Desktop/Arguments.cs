/*
 * Turns the words of a command line into one object that tells which options were given. Parse
 * walks the words once and looks each option up in a table of handlers; a handler sets one
 * property, or adds to a list, with values it asks for through the enumerator that Parse itself is
 * walking. An option that wasn't given leaves null, false or an empty list behind. Parse doesn't
 * check whether options fit together, so whoever reads the properties has to decide which one
 * wins.
 */
namespace Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record Arguments
{
    /// <summary>
    /// Written by hand and not built from the table of options, so a new option needs a line here,
    /// a handler there and a property to hold its value. The indentation of the closing quotes is
    /// cut from each line; text further left than they are doesn't compile.
    /// </summary>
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
          --bargains N     play N minutes with full hands, and check that whoever pays or uses up something gains by it
          --damaged N      play on N damaged copies of saves, settings and statistics, and print what went wrong
          --memory N       play N runs at full speed and fail if the memory grows; with --autoplay, each only for so many fights
          --wav NAME FILE  write a sound or tune to a WAV file and end; the scene Gallery lists them
          --strip FILE     write five screens side by side to a WebP file and end; the README shows it
          --render-sounds  check all sound recipes, render those that have changed, and end; the build does this
          --verbose        print the whole log, not only warnings and errors, and add the memory in use to it
          --hitches        print every frame that takes longer than 50 ms
          --headless       play without window and sound, on virtual time
        """;

    /// <summary>
    /// Handed to Count for --rough, --quits and --bargains only; the other counts call it without
    /// an argument.
    /// </summary>
    private const int MostTrials = 1_000_000;

    /// <summary>
    /// One table serves each call of Parse, since the handlers capture nothing and get the object
    /// to fill. Names are compared exactly: "--Seed" isn't found. A handler that ignores its values
    /// takes no further word, so in "--strong 5" the 5 is looked up as an option and refused.
    /// Sessions print some of these names in their replay hints, such as "--damaged 1 --seed 7", so
    /// a renamed option must be renamed there too.
    /// </summary>
    private static readonly Dictionary<string, Action<Arguments, OptionValues>> options = new()
    {
        ["--data"] = (to, values) => to.Data = values.Text(),
        ["--size"] = (to, values) => to.Size = values.Size(),
        ["--seed"] = (to, values) => to.Seed = values.Number(),
        ["--scene"] = (to, values) => to.Scene = values.Text(),
        ["--steps"] = (to, values) => to.Steps = values.Text(),
        ["--tap"] = (to, values) => to.Taps.Add(values.Text()),
        ["--frames"] = (to, values) => to.Frames = values.Count(),
        ["--picture"] = (to, values) => to.Picture = values.Text(),
        ["--autoplay"] = (to, values) => to.Autoplay = values.Count(),
        ["--runs"] = (to, values) => to.Runs = values.Count(),
        ["--strong"] = (to, _) => to.IsStrong = true,
        ["--speed"] = (to, values) => to.Speed = values.Speed(),
        ["--fights"] = (to, values) => to.Fights = values.Count(),
        ["--faults"] = (to, _) => to.WantsFaults = true,
        ["--rough"] = (to, values) => to.RoughMinutes = values.Count(MostTrials),
        ["--quits"] = (to, values) => to.Quits = values.Count(MostTrials),
        ["--bargains"] = (to, values) => to.BargainMinutes = values.Count(MostTrials),
        ["--damaged"] = (to, values) => to.DamagedCopies = values.Count(),
        ["--memory"] = (to, values) => to.MemoryRuns = values.Count(),
        ["--wav"] = (to, values) => to.Wav = (values.Text(), values.Text()),
        ["--strip"] = (to, values) => to.Strip = values.Text(),
        ["--render-sounds"] = (to, _) => to.RendersSounds = true,
        ["--verbose"] = (to, _) => to.IsVerbose = true,
        ["--hitches"] = (to, _) => to.WantsHitches = true,
        ["--headless"] = (to, _) => to.IsHeadless = true,
        ["--help"] = (to, _) => to.WantsHelp = true,
        ["-h"] = (to, _) => to.WantsHelp = true,
    };

    public bool IsHeadless { get; private set; }
    /// <summary>
    /// Null means that the option wasn't given, which is not the same as a number: IsPlayersOwnGame
    /// tests for null, so any value set here, whatever its size, makes the game not the player's
    /// own.
    /// </summary>
    public int? Autoplay { get; private set; }
    public int? Runs { get; private set; }
    public float? Speed { get; private set; }
    public bool IsStrong { get; private set; }
    public int? Fights { get; private set; }
    public int? RoughMinutes { get; private set; }
    public int? Quits { get; private set; }
    public int? BargainMinutes { get; private set; }
    public int? DamagedCopies { get; private set; }
    public int? MemoryRuns { get; private set; }
    public bool WantsFaults { get; private set; }
    public bool IsVerbose { get; private set; }
    public bool WantsHitches { get; private set; }
    /// <summary>
    /// Only a flag: Parse reads on after --help, and an unknown word behind it still throws.
    /// </summary>
    public bool WantsHelp { get; private set; }
    public string? Scene { get; private set; }
    public string? Steps { get; private set; }
    /// <summary>
    /// The handler adds to this list, so repeated taps are kept in the order of the command line.
    /// The other options overwrite: "--seed 1 --seed 2" leaves 2.
    /// </summary>
    public List<string> Taps { get; } = [];
    public int? Frames { get; private set; }
    public string? Picture { get; private set; }
    public (int Width, int Height)? Size { get; private set; }
    public ulong? Seed { get; private set; }
    public string? Data { get; private set; }
    /// <summary>
    /// The handler asks for two words, and a tuple is evaluated from left to right: the first
    /// becomes Address, the second File.
    /// </summary>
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
        // A foreach would hide the enumerator that the handlers need. With "--seed 5 --headless"
        // the loop reads "--seed", its handler uses up the 5, and the next MoveNext arrives at
        // "--headless". Without any words the loop is skipped and the defaults are returned.
        while (rest.MoveNext())
        {
            string option = rest.Current;
            if (!options.TryGetValue(option, out Action<Arguments, OptionValues>? take))
                throw new FormatException($"There is no option \"{option}\".");
            take(result, new OptionValues(option, rest));
        }
        return result;
    }
}
