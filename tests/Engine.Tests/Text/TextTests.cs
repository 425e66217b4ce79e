using System.Text;

namespace Engine.Tests.Text;

/// <summary>
/// Chinese signs are as wide as the letters are high in every face, also where the game's own are missing:
/// widths count in them.
/// </summary>
public abstract class TextTests : IDisposable
{
    protected const float Size = 40;

    protected TestGame Game { get; } = new();

    protected static Label Write(string text, float widthInSigns = 100, float heightInLines = 100)
    {
        var label = new SceneObject("Text").Add<Label>();
        label.Style = new TextStyle { Size = Size, LineHeight = Size };
        label.Text = text;
        label.VerticalAlign = VerticalAlign.Top;
        label.Rect.Size = new Vector2(widthInSigns, heightInLines) * Size;
        return label;
    }

    protected static string Read(ReadOnlySpan<TextCharacter> characters)
    {
        var text = new StringBuilder();
        foreach (TextCharacter character in characters)
            text.Append(new Rune(character.Sign));
        return text.ToString();
    }

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }
}
