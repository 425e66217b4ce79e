using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What is done every frame and would leave an object to the collector each time if it went through SkiaSharp's wrapper.
/// The library has this name and these functions on Linux, Windows and macOS alike; the drawing tests fail if a new version differs.
/// </summary>
internal static partial class NativeSkia
{
    private const string Library = "libSkiaSharp";

    public static void DrawTriangles(
        SKCanvas canvas, ReadOnlySpan<Vector2> places, ReadOnlySpan<Vector2> inPicture, ReadOnlySpan<SKColor> colors,
        ReadOnlySpan<ushort> corners, SKPaint paint)
    {
        nint vertices = sk_vertices_make_copy(
            (int)SKVertexMode.Triangles, places.Length, MemoryMarshal.AsBytes(places), MemoryMarshal.AsBytes(inPicture),
            MemoryMarshal.AsBytes(colors), corners.Length, corners);
        sk_canvas_draw_vertices(canvas.Handle, vertices, (int)SKBlendMode.Modulate, paint.Handle);
        sk_vertices_unref(vertices);
    }

    /// <summary>Holds one shader at a time, made of an effect and its values.</summary>
    internal sealed class ShaderSlot() : SafeHandle(invalidHandleValue: 0, ownsHandle: true)
    {
        public override bool IsInvalid => handle == 0;

        /// <summary>Numbers and pictures stand in the order of their declarations. The slot stays empty when they do not fit.</summary>
        public void Fill(SKRuntimeEffect effect, ReadOnlySpan<float> numbers, ReadOnlySpan<nint> pictures)
        {
            ReleaseHandle();
            nint data = sk_data_new_with_copy(numbers, numbers.Length * sizeof(float));
            SetHandle(sk_runtimeeffect_make_shader(effect.Handle, data, pictures, pictures.Length, localMatrix: 0));
            sk_data_unref(data);
        }

        public void ApplyTo(SKPaint paint) => sk_paint_set_shader(paint.Handle, this);

        protected override bool ReleaseHandle()
        {
            if (!IsInvalid)
                sk_shader_unref(handle);
            SetHandle(0);
            return true;
        }
    }

    [LibraryImport(Library)]
    private static partial nint sk_vertices_make_copy(
        int mode, int count, ReadOnlySpan<byte> places, ReadOnlySpan<byte> inPicture, ReadOnlySpan<byte> colors, int cornerCount,
        ReadOnlySpan<ushort> corners);

    [LibraryImport(Library)]
    private static partial void sk_canvas_draw_vertices(nint canvas, nint vertices, int blend, nint paint);

    [LibraryImport(Library)]
    private static partial void sk_vertices_unref(nint vertices);

    [LibraryImport(Library)]
    private static partial nint sk_data_new_with_copy(ReadOnlySpan<float> source, nint byteCount);

    [LibraryImport(Library)]
    private static partial void sk_data_unref(nint data);

    [LibraryImport(Library)]
    private static partial nint sk_runtimeeffect_make_shader(
        nint effect, nint uniforms, ReadOnlySpan<nint> children, nint childCount, nint localMatrix);

    [LibraryImport(Library)]
    private static partial void sk_paint_set_shader(nint paint, ShaderSlot shader);

    [LibraryImport(Library)]
    private static partial void sk_shader_unref(nint shader);
}
