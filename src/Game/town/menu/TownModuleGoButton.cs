namespace Game;

/// <summary>A button of a town menu that names a module, and wears a mask once that is unlocked.</summary>
public sealed class TownModuleGoButton : Component
{
    public string moduleName = "";
    public bool unlocked;
    public Label btnText = null!;
    public SceneObject mask = null!;

    public void InstantiateButton(bool isUnlocked)
    {
        unlocked = mask.Active = isUnlocked;
        btnText.Text = moduleName;
    }

    protected override void OnEnabled() => InstantiateButton(unlocked);
}
