using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Where the pixels of pictures live, outside the heap.</summary>
internal static unsafe class SystemAllocator
{
    private const int TrimThresholdOption = -1;
    private const int MapThresholdOption = -3;
    private const int LargeBlockBytes = 256 << 10;
    private const int SpareBytes = 4 << 20;

    /// <summary>
    /// Once a backdrop has been freed, the C library of Linux takes blocks of that size for common and keeps them in a pool for each
    /// thread: half a gigabyte after a few runs. With a fixed limit they go back to the system, as they do on Windows.
    /// </summary>
    public static void GiveLargeBlocksBack()
    {
        if (!NativeLibrary.TryLoad("libc.so.6", out nint library) || !NativeLibrary.TryGetExport(library, "mallopt", out nint function))
            return;
        var setOption = (delegate* unmanaged<int, int, int>)function;
        setOption(MapThresholdOption, LargeBlockBytes);
        setOption(TrimThresholdOption, SpareBytes);
    }
}
