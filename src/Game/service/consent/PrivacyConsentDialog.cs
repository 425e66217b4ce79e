/*
 * Lays out the consent card and turns the player's choice into either a stored agreement or the
 * end of the game. Build creates the page with its agree button disabled, and BuildCheckBox adds
 * the toggle and the label whose taps go to PrivacyConsentLinkHandler. Ticking reaches OnTicked,
 * which alone enables the button. Agreeing stores the version, runs the callback given to Show and
 * fades the dialog out; refusing quits.
 */
namespace Game;

/// <summary>Asks for the player's consent. It can't be closed: one agrees, or the game ends.</summary>
public sealed class PrivacyConsentDialog : Component
{
    public const string Address = "PrivacyConsentPanel";

    private const string LinkColor = "#6EC6FF";

    private Button agreeButton = null!;
    private Toggle consentToggle = null!;
    private Action? acceptedCallback;
    /// <summary>
    /// Set by the first final choice and never cleared, so a second tap during the fade, or on the
    /// other button, does nothing.
    /// </summary>
    private bool completed;

    /// <summary>Shows it above all else under the parent. Nothing, and no callback, when its template is missing.</summary>
    public static PrivacyConsentDialog? Show(SceneObject parent, Action accepted)
    {
        if (Assets.Get<Template>(Address) is not { } template)
            return null;
        PrivacyConsentDialog dialog = template.Create(parent).Get<PrivacyConsentDialog>()!;
        dialog.acceptedCallback = accepted;
        return dialog;
    }

    [Template(Address)]
    private static void Build(SceneObject root)
    {
        var dialog = root.AsPage().Add<PrivacyConsentDialog>();
        Image veil = root.Veil();
        veil.Sprite = Sprites.Get("start/veil");
        veil.Color = Color.White;
        SceneObject card = root.Layer("Card");
        card.Add<RiseIn>();
        card.Plate("Glass", (72, 872, 1056, 1676), "ui/sheet");
        card.Piece("start/label-cord");
        card.Label("TitleText", (132, 984, 936, 76), Lettering.Heading.At(58).Gilded.Shadowed().Centered, "隐私政策与用户协议");
        card.Rule(132, 1078, 936);
        string body = string.Join("\n\n", StartWords.Consent.paragraphs);
        card.Label("BodyText", (132, 1116, 936, 934), Lettering.Body.At(38).FromTop.Shrinking, body);
        // OnTicked uses agreeButton, which is assigned only in the next step, so the box must
        // start unticked and stay so while the card is built.
        dialog.BuildCheckBox(card);
        dialog.agreeButton = card.BrassButton("AgreeButton", (132, 2198, 936, 150), "同意并继续", dialog.OnAgreeClicked).WithCaptionAt(54);
        dialog.agreeButton.Interactable = false;
        card.TextButton("RejectButton", (132, 2388, 936, 110), "不同意", dialog.OnRejectClicked).WithCaptionAt(38).Sounding("UI_Cancel");
    }

    private void BuildCheckBox(SceneObject card)
    {
        const string words = "我已阅读并同意", link = "《隐私政策》";
        const float size = 38, gap = 24, bracketAir = 16;
        consentToggle = card.Checkbox("ConsentToggle", (132, 2080, 76, 76), isOn: false, OnTicked);
        string text = $"{words}<link=privacy><color={LinkColor}>{link}</color></link>";
        Label label = card.Label("CheckLabel", (208, 2070, 824, 96), Lettering.Body.At(size), text);
        label.RaycastTarget = true;
        label.Margins = new Edges(gap, 0, 0, 0);
        // The underline is placed by arithmetic, counting each character as one font size wide.
        // With 7 characters before the link and 6 in it, it starts at 24 + 7 * 38 + 16 = 306 and
        // is 6 * 38 - 2 * 16 = 196 wide. New words keep this right only if they too are
        // full-width.
        label.Object.Box("Underline", (gap + words.Length * size + bracketAir, 74, link.Length * size - 2 * bracketAir, 3))
            .Add<Image>(line => line.Color = LinkColor).RaycastTarget = false;
        label.Object.Add<PrivacyConsentLinkHandler>(links =>
        {
            links.linkText = label;
            links.owningToggle = consentToggle;
            links.page = Object;
        });
    }

    private void OnTicked(bool isOn)
    {
        agreeButton.Interactable = isOn;
        agreeButton.Arm(isOn);
    }

    private void OnAgreeClicked()
    {
        // The toggle is checked again here, so agreement does not rest on the button's disabled
        // state alone.
        if (completed || !consentToggle.IsOn)
            return;
        completed = true;
        // Stored before the callback runs, so that code started by it already finds the current
        // version accepted.
        PrivacyConsentManager.AcceptCurrentVersion();
        Guard.Run(acceptedCallback);
        CanvasGroup whole = Object.GetOrAdd<CanvasGroup>();
        // Lets the pointer through to what lies below during the 0.2 seconds before the object is
        // destroyed.
        whole.BlocksPointer = false;
        whole.FadeTo(0, 0.2f).OnComplete(Object.Destroy);
    }

    private void OnRejectClicked()
    {
        if (completed)
            return;
        completed = true;
        App.Current.Quit();
    }
}
