namespace Game;

/// <summary>A tap on the link of the consent's label opens the policy; one on its other words ticks the box.</summary>
public sealed class PrivacyConsentLinkHandler : Component, IPointerClick
{
    public Label linkText = null!;
    public Toggle owningToggle = null!;

    /// <summary>On which the policy opens when it has no web address.</summary>
    public SceneObject page = null!;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (linkText.LinkAt(pointer.Position, Object.ViewCamera()) is not ("privacy" or "agreement"))
            owningToggle.IsOn = !owningToggle.IsOn;
        else if (ServiceSettings.PrivacyPolicyUrl == "" || !App.Current.Device.OpenAddress(ServiceSettings.PrivacyPolicyUrl))
            DocumentsSheet.Open(page);
    }
}
