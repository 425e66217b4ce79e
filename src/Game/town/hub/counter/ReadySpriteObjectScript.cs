namespace Game;

/// <summary>The nest, before whose hole the chosen spirit sits.</summary>
public sealed class ReadySpriteObjectScript : PreparationObject
{
    public SpriteRenderer displaySpriteRenderer = null!;

    public override string UnlockRecipeId => HuntedPanelCtrl.SpiritUnlockRecipeId;

    protected override string PanelName => HallUIPanels.SpiritPanel;

    /// <summary>A spirit by itself, without its tile.</summary>
    public static Sprite? FigureOf(SpiritCollecData? spirit) => spirit is null ? null : Sprites.Find($"town/spirit/{spirit.oid}");

    public override void RefreshDisplay() =>
        displaySpriteRenderer.Sprite = IsUnlocked ? FigureOf(SpiritManager.Instance.GetSelectedSpiritDatas().FirstOrDefault()) : null;
}
