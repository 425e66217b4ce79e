namespace Game;

/// <summary>The templates of what enemies bring into the fight: summoned units, and the signs that they hang over slots.</summary>
public static class SummonTemplates
{
    private const float PlateAboveHead = 0.34f;

    /// <summary>Its origin is the middle of its picture.</summary>
    public static Template Of(string key) =>
        Array.Find(ContentFiles.Shared<ChildEntry[]>("enemies/shared/children.json"), child => child.Address == key) is { } entry
            ? new Template(key, root => BuildChild(root, entry))
            : new Template(key, root => root.Show(Sprites.Get($"sign/{key}"), EnemyOrder.Signs));

    private static void BuildChild(SceneObject root, ChildEntry entry)
    {
        Sprite picture = Sprites.Get($"figure/{entry.Address}");
        root.Add<SubChildEnemy>(child =>
        {
            child.maxArmor = entry.MaxArmor;
            child.color = entry.Color;
        });
        SceneObject feet = root.At("Body", -picture.Bounds.Center.X, -picture.Bounds.Center.Y);
        feet.At("Ground").Show(Sprites.Get($"figure-ground/{entry.Address}"), EnemyOrder.Child - 1);
        feet.At("Icon").Show(picture, EnemyOrder.Child);
        RunningEnemySlotUICtrl.AddToChild(root, picture.Size.Y / 2 + PlateAboveHead, entry.MaxArmor > 0 ? entry.Color : null);
    }

    internal sealed record ChildEntry(string Address, int MaxArmor, ColorType Color);
}
