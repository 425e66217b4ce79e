/*
 * Walks through the way in as a scripted run, from the consent to the signed-in screen, and takes
 * pictures on the way. The steps depend on their order, as each starts from what the one before
 * has left on the screen.
 */
using Engine.Testing;

namespace Game;

/// <summary>What a new player sees from the start of the program to the start button.</summary>
public sealed class WayInScene : StepScene
{
    protected override string SceneName => GameSetup.FirstScene;

    protected override void Build()
    {
        Pause(3);
        Picture("consent");
        Step("open the documents", DocumentsOverConsent);
        Pause(0.4f);
        Picture("documents");
        Step("close them", () => Tap("Close"));
        Step("tick the box", () => Tap("ConsentToggle"));
        Pause(0.2f);
        Picture("consent ticked");
        Step("agree", () => Tap("AgreeButton"));
        Until("the lands wake", () => App.Current.Scenes.Find<LoadingManager>()!.CurrentProgress > 0.67f);
        Picture("loading");
        Until("the login scene stands", () => App.Current.Scenes.Active.Name == "LoginScence");
        Picture("health advice");
        // Outlasts the health advice, which LoginManager holds for 1 second and fades for 2, with
        // 0.1 to spare.
        Pause(3.1f);
        Picture("signed out");
        // LoginChannelSwitch leaves this button off by default, so it is switched on directly.
        Step("offer the password login", () => App.Current.Scenes.Find<LoginChannelSwitch>()!.phoneLoginButton.Active = true);
        Step("open it", () => Tap("PhoneLoginButton"));
        Pause(0.4f);
        Picture("password");
        Step("close it", () => Tap("PhoneLoginButton"));
        Step("sign in", () => Tap("LoginButton"));
        Until("signed in", () => AccountLoginManager.Instance.IsLoginCompleted);
        Pause(4);
        Picture("signed in");
    }

    private static void DocumentsOverConsent() => DocumentsSheet.Open(App.Current.Scenes.Find<PrivacyConsentDialog>()!.Object);
}
