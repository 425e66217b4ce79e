namespace Game;

// What the player carries: the blessings, the bag, the materials and the spirit.
public sealed partial class RunningPanelNewCtrl
{
    public MaterialRow materialRow = null!;
    public SpiritPlate spiritPlate = null!;

    /// <summary>Where dropped materials fly to.</summary>
    public SceneObject playerSpeMaterialPos { get; private set; } = null!;

    /// <summary>Where the gifts of the spirit fly from.</summary>
    public SceneObject spiritFlyStartPos => spiritPlate.spiritIconImage.Object;

    public Task SetOtherItem() => materialRow.SetOtherItem();

    public void SetTokensVisible(bool isVisible) => materialRow.Object.Active = area3FactionHud.Object.Active = isVisible;

    public Task SpiritSlideInAsync() => spiritPlate.SlideInAsync();

    public Task SpiritSlideOutAsync() => spiritPlate.SlideOutAsync();

    private void LayOutBelongings(SceneObject page)
    {
        materialRow = MaterialRow.AddTo(page);
        playerSpeMaterialPos = page.Box("MaterialTarget", (148, 50, 84, 84));
        spiritPlate = SpiritPlate.AddTo(page);
        DungeonInventoryPanel.AddTo(page);
        RogueBuffDisplayPanel.AddTo(page);
    }
}
