namespace Game;

/// <summary>Writes the game's version into the label of its object.</summary>
public sealed class AppVersionText : Component
{
    public string prefix = "v";

    protected override void OnEnabled() => Object.Get<Label>()!.Text = prefix + GameSetup.Version;
}
