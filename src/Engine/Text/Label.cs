using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Text of the interface in its object's rectangle.</summary>
public partial class Label : Visual
{
    private readonly List<(string Text, float Width)> lines = [];
    private bool isStale = true;
    private Vector2 arrangedFor;

    public string Text
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            isStale = true;
        }
    } = "";

    public TextStyle Style
    {
        get;
        set
        {
            field = value;
            isStale = true;
        }
    } = new();

    public TextAlign Align { get; set; }

    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;

    /// <summary>Lines end at the width of the box.</summary>
    public bool Wrap { get; set; } = true;

    internal override bool FollowsCanvas => true;

    private float LineHeight => Style.LineHeight > 0 ? Style.LineHeight : Style.Size * 1.45f;

    private FontFace Face => Fonts.Current[Style.Font];

    /// <summary>The size that the text takes when its lines end at a width.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity) => PreferredSize(Text, width);

    /// <summary>The same for another text in this label's looks.</summary>
    public Vector2 PreferredSize(string text, float width = float.PositiveInfinity)
    {
        var found = new List<(string, float Width)>();
        Arrange(text, Wrap ? width : float.PositiveInfinity, found);
        return new Vector2(found.Max(line => line.Width), found.Count * LineHeight);
    }

    public override void Draw(Painter painter)
    {
        Rect box = Object.Rect!.Local;
        if (isStale || arrangedFor != box.Size)
        {
            Arrange(Text, Wrap ? box.Width : float.PositiveInfinity, lines);
            isStale = false;
            arrangedFor = box.Size;
        }
        float height = lines.Count * LineHeight;
        float top = VerticalAlign switch { VerticalAlign.Top => 0, VerticalAlign.Bottom => box.Height - height, _ => (box.Height - height) / 2 };
        painter.Canvas.Save();
        painter.Canvas.Translate(box.X, box.Top);
        painter.Canvas.Scale(1, -1);
        using var paint = new SKPaint { IsAntialias = true, Color = Color.WithAlpha(Color.A * painter.Alpha).ToSkia() };
        foreach ((string line, float width) in lines)
        {
            float x = Align switch { TextAlign.Center => (box.Width - width) / 2, TextAlign.Right => box.Width - width, _ => 0 };
            painter.Canvas.DrawText(line, x, top + LineHeight / 2 + Style.Size * 0.375f, SKTextAlign.Left, Face.At(Style.Size), paint);
            top += LineHeight;
        }
        painter.Canvas.Restore();
    }

    // TODO: Tags are dropped and lines may end anywhere until the full layout is here.
    private void Arrange(string text, float limit, List<(string, float)> into)
    {
        into.Clear();
        foreach (string paragraph in AnyTag().Replace(text, "").Split('\n'))
        {
            var line = new StringBuilder();
            float width = 0;
            foreach (Rune sign in paragraph.EnumerateRunes())
            {
                float advance = Face[sign.Value].Width * Style.Size;
                if (line.Length > 0 && width + advance > limit + 0.5f)
                {
                    into.Add((line.ToString(), width));
                    line.Clear();
                    width = 0;
                }
                line.Append(sign);
                width += advance;
            }
            into.Add((line.ToString(), width));
        }
    }

    [GeneratedRegex("</?[a-z#][^<>]*>")]
    private static partial Regex AnyTag();
}
