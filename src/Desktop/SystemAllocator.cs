using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Where the pixels of pictures live, outside the heap.</summary>
internal static unsafe class SystemAllocator
{
    private const int TrimThresholdOption = -1;
    private const int MapThresholdOption = -3;
    private const int PoolsOption = -8;

    /// <summary>The largest that the C library takes.</summary>
    private const int LargestPooledBytes = 32 << 20;

    /// <summary>About what the pictures take of a panel that opens after another has closed.</summary>
    private const int SpareBytes = 32 << 20;

    private static readonly delegate* unmanaged<int, int, int> setOption = (delegate* unmanaged<int, int, int>)Function("mallopt");
    private static readonly delegate* unmanaged<nuint, int> trim = (delegate* unmanaged<nuint, int>)Function("malloc_trim");
    private static readonly delegate* unmanaged<PoolFacts> readFacts = (delegate* unmanaged<PoolFacts>)Function("mallinfo2");

    /// <summary>
    /// Memory that comes fresh from the system is slow to touch for the first time: a picture as large as the screen takes two frames.
    /// So Linux keeps freed blocks for the next picture, in one pool: one for each thread would take half a gigabyte after a few runs.
    /// </summary>
    public static void ShareFreedBlocks()
    {
        if (setOption is null)
            return;
        setOption(PoolsOption, 1);
        setOption(MapThresholdOption, LargestPooledBytes);
        setOption(TrimThresholdOption, SpareBytes);
    }

    /// <summary>The free pages between used blocks, which that library never returns by itself.</summary>
    public static void GiveGapsBack()
    {
        if (trim is not null && (readFacts is null || readFacts().FreeBytes > SpareBytes))
            trim(SpareBytes);
    }

    /// <summary>Zero on other systems.</summary>
    private static nint Function(string name) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, name, out nint found) ? found : 0;

    /// <summary>Laid out as the C library's <c>struct mallinfo2</c>.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct PoolFacts
    {
        private readonly nuint fromSystem, freeBlocks, freeFastBlocks, mappedBlocks, mappedBytes, unused, freeFastBytes, usedBytes;

        public readonly nuint FreeBytes;

        private readonly nuint trimmableBytes;
    }
}
