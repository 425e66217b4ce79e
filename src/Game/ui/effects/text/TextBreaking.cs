namespace Game;

/// <summary>
/// Writes line breaks into a plain text once, so that no line begins with a comma or ends with an opening quotation mark.
/// </summary>
public sealed class TextBreaking : Component
{
    public string avoidLineEndingList = "“";
    public string avoidLineHeadList = "，！。；：、";

    public Label textToReformat = null!;

    /// <summary>Takes the place of the label's text, to try a case out.</summary>
    public string debugString = "";

    public void Format()
    {
        string text = (debugString != "" ? debugString : textToReformat.Text).Replace("\r\n", "\n");
        int start = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] is '\n' or '\r')
            {
                start = i + 1;
            }
            else if (textToReformat.PreferredSize(text[start..(i + 1)]).X >= textToReformat.Rect.Width)
            {
                // Taking two characters down must leave one behind, or a narrow label would never come to an end.
                if (i - start >= 2 && (avoidLineEndingList.Contains(text[i - 1]) || avoidLineHeadList.Contains(text[i])))
                    text = text.Insert(i - 1, "\n");
                start = i;
            }
        }
        textToReformat.Text = text;
    }

    protected override void OnStart() => Format();
}
