namespace Game;

/// <summary>
/// Sets the label on its object as a block with a centred last line. A last line that would almost fit into the one before is
/// pulled up by setting the text tighter.
/// </summary>
public sealed class TextAlignFormatter : Component
{
    private static readonly string[] AlignmentTags = ["\n<align=center><nobr>", "</nobr>", "\n<align=center>", "<align=center>", "<nobr>"];

    /// <summary>The last two lines are merged when together they are at most so many times as wide as the label.</summary>
    public float m_MergeTolerance = 1.05f;
    public float m_SpacingStep = 0.3f;
    public float m_MaxSpacingReduction = 5;

    private string lastRawText = "";

    /// <summary>The label's own spacing while the text is set tighter, so that the next text begins from it again.</summary>
    private float? looseSpacing;

    public void SetText(string rawText)
    {
        if (string.IsNullOrEmpty(rawText) || Object.Get<Label>() is not { } label)
            return;
        lastRawText = AlignmentTags.Aggregate(rawText, (text, tag) => text.Replace(tag, ""));
        Loosen(label);
        label.Text = lastRawText;
        label.Align = TextAlign.Left;
        Layout.Rebuild(label.Rect);
        float room = label.Rect.Width - label.Margins.Horizontal;
        if (label.Lines.Length >= 2 && ShouldMerge(label.Lines, room))
            Tighten(label);
        label.Align = label.Lines.Length < 2 ? TextAlign.Center : TextAlign.Justified;
        label.ResetCharacters();
        if (label.Lines.Length >= 2)
            CenterLastLine(label, label.Rect.Local.X + label.Margins.Left + room / 2);
    }

    protected override void OnCreated() => Object.GetOrAdd<RectNode>().Resized += () => SetText(lastRawText);

    protected override void OnStart()
    {
        if (Object.Get<Label>() is { } label)
            SetText(label.Text);
    }

    private static void CenterLastLine(Label label, float middle)
    {
        TextLine last = label.Lines[^1];
        for (int character = last.Start; character < last.End; character++)
        {
            foreach (ref Vector2 corner in label.CornersOf(character))
                corner.X += middle - last.Box.Center.X;
        }
    }

    private bool ShouldMerge(ReadOnlySpan<TextLine> lines, float room)
    {
        float before = lines[^2].Box.Width;
        float last = lines[^1].Box.Width;
        float threshold = room * m_MergeTolerance;
        bool merges = last > 0 && before + last <= threshold;
        Log.Info($"[TextAlignFormatter] 行数={lines.Length}, 容器宽={room:F1}, 倒数第二行宽={before:F1}, 最后一行宽={last:F1}, "
            + $"合计={before + last:F1}, 阈值={threshold:F1}, 合并={merges}");
        return merges;
    }

    private void Tighten(Label label)
    {
        int lines = label.Lines.Length;
        float spacing = label.Style.CharacterSpacing;
        looseSpacing = spacing;
        for (int step = 1; m_SpacingStep > 0 && step * m_SpacingStep <= m_MaxSpacingReduction; step++)
        {
            label.Style = label.Style with { CharacterSpacing = spacing - step * m_SpacingStep };
            if (label.Lines.Length < lines)
                return;
        }
        Loosen(label);
    }

    private void Loosen(Label label)
    {
        if (looseSpacing is { } spacing)
            label.Style = label.Style with { CharacterSpacing = spacing };
        looseSpacing = null;
    }
}
