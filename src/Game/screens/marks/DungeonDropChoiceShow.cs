namespace Game;

/// <summary>
/// The look of something that can be chosen: a ground in its colour, a picture or a number on it, a bright ring around it.
/// </summary>
public class DungeonDropChoiceShow : Component
{
    public ColorType colorType;
    public SpriteRenderer background = null!;
    public SpriteRenderer contentSprite = null!;
    public WorldText markValueText = null!;
    public SceneObject highlight = null!;

    public static Sprite GetBackgroundByColor(ColorType colorType) => Sprites.Get($"mark/{colorType}");

    public static DropItemColorScheme GetDropItemColorScheme(ColorType colorType) =>
        Assets.Get<ColorSetting>(ColorSetting.ChoiceSlotAddress)!.GetDropItemColor(colorType);

    public void SetChoiceColor(ColorType c) => colorType = c;

    public virtual void SetPicture(SpriteRenderer renderer, Sprite? sprite) => renderer.Sprite = sprite;

    /// <summary>For a look that dresses itself in a scheme; the plain one has its colour in its ground.</summary>
    public virtual void SetEffect(DropItemColorScheme colorScheme)
    {
    }

    public void OpenHighlight() => highlight.Active = true;

    public void CloseHighlight() => highlight.Active = false;
}
