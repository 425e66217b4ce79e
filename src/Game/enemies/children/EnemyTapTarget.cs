namespace Game;

/// <summary>Makes the picture on its object answer taps.</summary>
public abstract class EnemyTapTarget : Component, IClickableObject
{
    public abstract void OnObjectClicked();

    protected void EnsureCollider()
    {
        BoxCollider box = Object.GetOrAdd<BoxCollider>();
        if (Object.Get<SpriteRenderer>() is { Sprite: { } picture })
            (box.Size, box.Offset) = (picture.Bounds.Size, picture.Bounds.Center);
    }
}
