using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Where the pixels of pictures live, outside the heap.</summary>
internal static unsafe class SystemAllocator
{
    private const int TrimThresholdOption = -1;
    private const int MapThresholdOption = -3;
    private const int LargeBlockBytes = 256 << 10;
    private const int SpareBytes = 4 << 20;

    private static readonly delegate* unmanaged<int, int, int> setOption = (delegate* unmanaged<int, int, int>)Function("mallopt");
    private static readonly delegate* unmanaged<nuint, int> trim = (delegate* unmanaged<nuint, int>)Function("malloc_trim");

    /// <summary>
    /// Once a backdrop has been freed, the C library of Linux takes blocks of that size for common and keeps them in a pool for each
    /// thread: half a gigabyte after a few runs. With a fixed limit they go back to the system, as they do on Windows.
    /// </summary>
    public static void GiveLargeBlocksBack()
    {
        if (setOption is null)
            return;
        setOption(MapThresholdOption, LargeBlockBytes);
        setOption(TrimThresholdOption, SpareBytes);
    }

    /// <summary>The free pages between small blocks, which that library never returns by itself.</summary>
    public static void GiveGapsBack()
    {
        if (trim is not null)
            trim(SpareBytes);
    }

    /// <summary>Zero on other systems.</summary>
    private static nint Function(string name) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, name, out nint found) ? found : 0;
}
