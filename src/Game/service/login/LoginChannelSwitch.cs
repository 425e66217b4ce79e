/*
 * Sets both buttons once, at creation, so the fields must be filled by then; changing a flag later
 * has no effect on them.
 */
namespace Game;

/// <summary>Which ways to sign in a build offers.</summary>
public sealed class LoginChannelSwitch : Component
{
    public bool enableAccountLogin = true;
    public bool enablePhoneLogin;
    public SceneObject accountLoginButton = null!;
    public SceneObject phoneLoginButton = null!;

    protected override void OnCreated()
    {
        accountLoginButton.Active = enableAccountLogin;
        phoneLoginButton.Active = enablePhoneLogin;
    }
}
