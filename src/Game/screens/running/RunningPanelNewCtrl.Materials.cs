namespace Game;

// The row of the materials that were gathered in this run.
public sealed partial class RunningPanelNewCtrl
{
    // TODO: all below.
    /// <summary>Where dropped materials fly to.</summary>
    public SceneObject playerSpeMaterialPos => playerCrystalPos;

    public Task SetOtherItem() => Task.CompletedTask;
}
