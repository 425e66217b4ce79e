/*
 * Switches a renderer between pictures through AddressableSpriteLoader: the old picture's
 * reference is kept until the new one has loaded, and requestId tells a late load that it has been
 * overtaken.
 */
namespace Game;

/// <summary>Shows the picture of the state that was asked for last, and holds just that one.</summary>
public sealed class LazyStateSpriteHandle
{
    private string? currentKey;
    private int requestId;

    public void Apply(SpriteRenderer? target, StateSpriteRef state)
    {
        if (target == null)
            return;
        if (!state.UsesAddress)
        {
            target.Sprite = state.directSprite ?? target.Sprite;
            Release();
            return;
        }
        int request = ++requestId;
        AddressableSpriteLoader.Instance.AcquireAsync(state.address, sprite =>
        {
            bool isCurrent = request == requestId && target != null;
            if (isCurrent)
                target!.Sprite = sprite ?? state.directSprite ?? target.Sprite;
            // A failed load leaves no reference to give back, so currentKey stays as it was.
            if (sprite is null)
                return;
            // A current load gives back the previous address, an overtaken one its own. When the
            // same address is applied again the count goes 1, 2, 1, so the picture stays loaded.
            AddressableSpriteLoader.Instance.Release(isCurrent ? currentKey : state.address);
            if (isCurrent)
                currentKey = state.address;
        });
    }

    public void Release()
    {
        requestId++;
        AddressableSpriteLoader.Instance.Release(currentKey);
        currentKey = null;
    }
}
