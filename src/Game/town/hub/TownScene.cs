namespace Game;

/// <summary>A step scene in the real town.</summary>
public abstract class TownScene : ScreenScene
{
    /// <summary>Enters the town anew with a save that has come so far. A save only grows: ask for the earlier ones first.</summary>
    protected void EnterTown(TownProgress progress) => Step($"enter the town: {progress}", () => SampleTown.EnterAsync(progress));

    /// <summary>Opens a panel on the overlay canvas, as a building does, but without the turn of the rings.</summary>
    protected void OpenPanel(string name)
    {
        Step($"open {name}", () => GlobalUIManager.Instance.OpenPanelWithOverlayCanvas(name));
        Pause(1.2f);
    }

    /// <summary>The open panel of a kind; it must be there.</summary>
    protected static T Panel<T>() where T : BasePanel => App.Current.Scenes.Find<T>()!;
}
