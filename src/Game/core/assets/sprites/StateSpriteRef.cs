namespace Game;

/// <summary>The picture of a state: by address, or directly. With both, the direct one stands in when the load fails.</summary>
public readonly record struct StateSpriteRef(Sprite? directSprite = null, string? address = null)
{
    public bool UsesAddress => !string.IsNullOrEmpty(address);
}
