namespace Game;

/// <summary>Tells the player what has failed: a refusal of the game's service, or what damaged files have cost.</summary>
public sealed class ErrorPanelCtrl : NoticePanel
{
    public const string DismissButton = "Dismiss";

    public Label errText = null!;

    /// <summary>The code is not shown.</summary>
    public void SetPanel(string errMessage, string errCode) => errText.Text = errMessage;

    [Template(UniversalUIPanels.errorPanel)]
    private static void Build(SceneObject root)
    {
        ErrorPanelCtrl panel = root.AsPage().Add<ErrorPanelCtrl>();
        root.Veil(tapped: panel.ClosePanel);
        SceneObject card = root.Plate("Card", (150, 1000, 900, 560), "ui/card/#CF4A3F").Object;
        card.Add<RiseIn>();
        card.Picture("Seal", (385, -65, 130, 130), "seal/broken-bottle #CF4A3F");
        panel.errText = card.Label("Message", (60, 84, 780, 290), Lettering.Body.Centered.Shrinking);
        panel.errText.Overflow = TextOverflow.Ellipsis;
        panel.errText.RichText = false;
        card.GlassButton(DismissButton, (260, 404, 380, 108), "知道了", panel.ClosePanel);
    }
}
