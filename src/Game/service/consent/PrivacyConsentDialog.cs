namespace Game;

/// <summary>Asks for the player's consent. It can't be closed: one agrees, or the game ends.</summary>
public sealed class PrivacyConsentDialog : Component
{
    public const string Address = "PrivacyConsentPanel";

    private Button agreeButton = null!;
    private Toggle consentToggle = null!;
    private Action? acceptedCallback;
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
        root.Veil(0).Sprite = Sprites.Get("start/veil");
        root.Find("Veil")!.Get<Image>()!.Color = Color.White;
        SceneObject card = root.Layer("Card");
        card.Add<RiseIn>();
        card.Plate("Glass", (72, 872, 1056, 1676), "ui/sheet");
        card.Piece("start/label-cord");
        card.Label("TitleText", (132, 984, 936, 76), Lettering.Heading.At(58).Gilded.Shadowed().Centered, "隐私政策与用户协议");
        card.Rule(132, 1078, 936);
        card.Label("BodyText", (132, 1116, 936, 934), Lettering.Body.At(38).FromTop.Shrinking, string.Join("\n\n", StartWords.Consent.paragraphs));
        dialog.BuildCheckBox(card);
        dialog.agreeButton = card.BrassButton("AgreeButton", (132, 2198, 936, 150), "同意并继续", dialog.OnAgreeClicked).WithCaptionAt(54);
        dialog.agreeButton.Interactable = false;
        card.TextButton("RejectButton", (132, 2388, 936, 110), "不同意", dialog.OnRejectClicked).WithCaptionAt(38).Sounding("UI_Cancel");
    }

    private void BuildCheckBox(SceneObject card)
    {
        Image box = card.Picture("ConsentToggle", (132, 2080, 76, 76), "ui/checkbox");
        box.RaycastTarget = true;
        SceneObject tick = box.Object.Picture("Tick", Zone.Whole, "ui/checkbox/on").Object;
        consentToggle = box.Object.Add<Toggle>(toggle => (toggle.OnMark, toggle.Changed) = (tick, OnTicked));
        const string words = "我已阅读并同意<link=\"privacy\"><color=#6EC6FF><u>《隐私政策》</u></color></link>";
        Label label = card.Label("CheckLabel", (208, 2070, 824, 96), Lettering.Body.At(38), words);
        (label.RaycastTarget, label.Margins) = (true, new Edges(24, 0, 0, 0));
        label.Object.Add<PrivacyConsentLinkHandler>(links => (links.linkText, links.owningToggle, links.page) = (label, consentToggle, Object));
    }

    private void OnTicked(bool isOn)
    {
        AudioManager.PlaySfx("UI_Click_Small");
        agreeButton.Interactable = isOn;
        agreeButton.Arm(isOn);
    }

    private void OnAgreeClicked()
    {
        if (completed || !consentToggle.IsOn)
            return;
        completed = true;
        PrivacyConsentManager.AcceptCurrentVersion();
        Guard.Run(acceptedCallback);
        CanvasGroup whole = Object.GetOrAdd<CanvasGroup>();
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
