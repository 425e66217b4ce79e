namespace LoadSpace;

/// <summary>Shows the hall's two features as open or locked.</summary>
public sealed class HallSceneLoadScript : LoadScriptBase
{
    public Feature hourGlass = new();
    public Feature inventory = new();

    public override Task DoLoad()
    {
        hourGlass.Show(PlayerRecordService.IsUnlocked("HourGlass"));
        inventory.Show(PlayerRecordService.IsUnlocked("Inventory"));
        return Task.CompletedTask;
    }

    /// <summary>What shows one feature in the world and in the interface; any of it may be absent.</summary>
    public sealed class Feature
    {
        public SpriteRenderer? spriteRenderer;
        public Image? uiImage;
        public Button? button;
        public (Sprite? Unlocked, Sprite? Locked) sprites;
        public (Sprite? Unlocked, Sprite? Locked) uiSprites;

        public void Show(bool isUnlocked)
        {
            if (spriteRenderer != null)
                spriteRenderer.Sprite = isUnlocked ? sprites.Unlocked : sprites.Locked;
            if (uiImage != null)
                uiImage.Show(isUnlocked ? uiSprites.Unlocked : uiSprites.Locked);
            if (button != null)
                button.Interactable = isUnlocked;
        }
    }
}
