using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>On Windows the game opens no console of its own. Started from one, it prints there.</summary>
internal static partial class ParentConsole
{
    private const int ParentProcess = -1;

    /// <summary>To be called before the first use of <see cref="Console"/>, which remembers where it writes.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(ParentProcess);
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);
}
