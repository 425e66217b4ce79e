using static System.Runtime.InteropServices.CollectionsMarshal;

namespace Engine;

/// <summary>Coloured triangles that are drawn in one go. It keeps its memory, so it may be filled anew every frame.</summary>
public sealed class Mesh
{
    /// <summary>
    /// Skia keeps a second shader for upright triangles. With a slant that nobody sees, the first roll of the camera compiles nothing.
    /// With a hundredth of it, OpenGL's rounding would turn the picture on a triangle as large as the screen by two degrees.
    /// </summary>
    private const float Slant = 1e-5f;

    private readonly List<Vector2> places = [];
    private readonly List<Vector2> picturePlaces = [];
    private readonly List<SKColor> colors = [];
    private readonly List<ushort> corners = [];

    public int Count => places.Count;

    public void Clear()
    {
        places.Clear();
        picturePlaces.Clear();
        colors.Clear();
        corners.Clear();
    }

    /// <summary>Adds a point and answers its number. In the picture (0, 0) is the lower left and (1, 1) the upper right.</summary>
    public int Add(Vector2 place, Color color, Vector2 inPicture = default)
    {
        places.Add(place);
        picturePlaces.Add(inPicture);
        colors.Add(color.ToSkia());
        return places.Count - 1;
    }

    /// <summary>Joins three points by their numbers.</summary>
    public void Triangle(int a, int b, int c)
    {
        corners.Add((ushort)a);
        corners.Add((ushort)b);
        corners.Add((ushort)c);
    }

    /// <summary>The whole picture around a middle; the two arms reach to its right and its upper edge.</summary>
    public void Quad(Vector2 middle, Vector2 right, Vector2 up, Color color)
    {
        Rung(middle - right, up, color, 0, isJoined: false);
        Rung(middle + right, up, color, 1, isJoined: true);
    }

    /// <summary>One more cross line of a band, which shows the picture's column at <paramref name="along"/>.</summary>
    public void Rung(Vector2 middle, Vector2 toEdge, Color color, float along, bool isJoined)
    {
        int first = Add(middle - toEdge, color, new Vector2(along, 0));
        Add(middle + toEdge, color, new Vector2(along, 1));
        if (!isJoined)
            return;
        Triangle(first - 2, first - 1, first);
        Triangle(first - 1, first + 1, first);
    }

    /// <summary>Lays a colour over all points.</summary>
    internal void Tint(Color tint)
    {
        SKColor by = tint.ToSkia();
        foreach (ref SKColor own in AsSpan(colors))
            own = new SKColor(Times(own.Red, by.Red), Times(own.Green, by.Green), Times(own.Blue, by.Blue), Times(own.Alpha, by.Alpha));

        static byte Times(byte one, byte other) => (byte)((one * other + 127) / 255);
    }

    internal void Draw(SKCanvas canvas, SKPaint paint)
    {
        if (corners.Count == 0)
            return;
        int saved = canvas.Save();
        canvas.Skew(Slant, 0);
        NativeSkia.DrawTriangles(canvas, AsSpan(places), AsSpan(picturePlaces), AsSpan(colors), AsSpan(corners), paint);
        canvas.RestoreToCount(saved);
    }
}
