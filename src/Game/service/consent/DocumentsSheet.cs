/*
 * Shows the legal documents on a sheet inside the game. Open creates the template by the class's
 * name, which leads to Build, and Build joins all documents of the JSON file into one rich-text
 * label.
 */
namespace Game;

/// <summary>The privacy policy and the user agreement, to be read without a browser.</summary>
public static class DocumentsSheet
{
    public static void Open(SceneObject parent)
    {
        AudioManager.PlaySfx("Mat_Paper");
        Templates.Create(nameof(DocumentsSheet), parent);
    }

    [Template(nameof(DocumentsSheet))]
    private static void Build(SceneObject root)
    {
        // Closing the sheet destroys its root, so each Open builds it afresh.
        SceneObject content = root.AsPage().Sheet("条款", root.Destroy);
        IEnumerable<string> documents = ContentFiles.Shared<Document[]>("town/documents.json")
            .Select(document =>
                $"<size=60><b><color=#F6DC9A>{document.title}</color></b></size>\n\n{string.Join("\n\n", document.paragraphs)}");
        // Three line breaks part the documents, two their paragraphs.
        content.Label("Text", Zone.Inset(20, 40, 20, 0), Lettering.Body.At(46).FromTop.Shrinking, string.Join("\n\n\n", documents));
    }

    internal sealed record Document(string title, string[] paragraphs);
}
