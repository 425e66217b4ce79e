namespace Engine;

/// <summary>What the layout knows about drawing its characters.</summary>
internal sealed partial class TextLayout
{
    /// <summary>Draws the picture that stands for a character. The canvas counts pixels downwards from its origin.</summary>
    public void DrawPicture(Painter painter, in TextCharacter character, float alpha)
    {
        Vector2 size = character.Box.Size / Unit;
        painter.Canvas.Save();
        painter.Canvas.Scale(1, -1);
        painter.Draw(
            FormatOf(character).Sprite!, new Rect(0, -size.Y * TextCharacter.Descent, size.X, size.Y), Color.White.WithAlpha(alpha));
        painter.Canvas.Restore();
    }

    /// <summary>Runs from one colour to the other within each line. Counts pixels downwards.</summary>
    public SKShader LineGradient(SKColor top, SKColor foot)
    {
        ref TextCharacter first = ref Characters[0];
        float size = first.Box.Height / Unit;
        float pitch = Lines.Length > 1 ? (Lines[0].Box.Y - Lines[1].Box.Y) / Unit : 0;
        pitch = MathF.Max(pitch, size * 1.5f);
        // The room between lines is shared, so that high accents and low tails keep their end of the run.
        float start = -first.Box.Top / Unit - (pitch - size) / 2;
        float margin = (pitch - size) / 2 / pitch;
        return SKShader.CreateLinearGradient(new SKPoint(0, start), new SKPoint(0, start + pitch),
            [top, top, foot, foot], [0, margin, 1 - margin, 1], SKShaderTileMode.Repeat);
    }
}
