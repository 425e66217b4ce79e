namespace Game;

/// <summary>A plain blessing drop: whoever runs into it chooses a blessing of its god, and a tap takes it away.</summary>
public sealed class DropItemObjectCtrl : Component, IClickableObject
{
    public const string Address = "DropItemObject";

    /// <summary>It shows the seal of space from its start, whatever its god.</summary>
    public bool doAlterImage;
    public SpriteRenderer ImageSpriteRenderer = null!;
    public BuffType buffType;

    public static Sprite? loadImageByRoomType() => DungeonDropItemCtrl.GetPicture(BuffType.SPACE);

    public void AlterImage(Sprite? sprite) => ImageSpriteRenderer.Sprite = sprite;

    public void OnObjectClicked() => FadeAway();

    public void FadeAway() => Object.Destroy();

    public void ColliderWithBuffDropItem()
    {
        GameManager.Instance.OpenBuffSelectItem(buffType, BuffLogicType.NoPrayerBuff);
        FadeAway();
    }

    protected override void OnStart()
    {
        if (doAlterImage)
            AlterImage(loadImageByRoomType());
    }

    [Template(Address)]
    private static void Build(SceneObject root) => root.Add<DropItemObjectCtrl>(drop =>
    {
        root.Add<CircleCollider>();
        drop.ImageSpriteRenderer = root.Show(DungeonDropItemCtrl.GetPicture(BuffType.DEFAULT), 1);
    });
}
