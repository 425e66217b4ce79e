/*
 * Hooks into the runtime's event for unhandled exceptions and appends time, system and failure to
 * crash.txt, so earlier notes stay; it can only report crashes that come after WriteInto was
 * called.
 */
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Leaves a note in the data folder when the program dies of a failure that nothing caught.</summary>
internal static class CrashLog
{
    public static void WriteInto(string dataFolder) =>
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Write(dataFolder, crash.ExceptionObject);

    private static void Write(string dataFolder, object failure)
    {
        try
        {
            // The crash may come before anything has made the folder; an existing one is left
            // alone.
            Directory.CreateDirectory(dataFolder);
            string machine = $"{RuntimeInformation.OSDescription}, {RuntimeInformation.FrameworkDescription}";
            File.AppendAllText(Path.Combine(dataFolder, "crash.txt"), $"{DateTime.UtcNow:u} {machine}\n{failure}\n\n");
        }
        catch (Exception second) when (DataFolder.IsFileTrouble(second))
        {
            Console.Error.WriteLine($"The crash log can't be written: {second.Message}");
        }
    }
}
