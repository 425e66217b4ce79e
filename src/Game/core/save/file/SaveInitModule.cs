namespace Persistence.Save;

/// <summary>Starts the save controller from two settings, for a program that does without the game's own start-up.</summary>
public sealed record SaveInitModule(float autoSaveDelay, bool cleanSaveStart)
{
    public void CreateComponent() => SaveController.Init(autoSaveDelay, cleanSaveStart);
}
