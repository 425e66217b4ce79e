namespace KelmoroScript.SceneSystem;

/// <summary>One random backdrop for all the loading screens that lead into a run.</summary>
public static class LoadingBackgroundSessionState
{
    private static readonly GameLocal<Chain?> current = new(() => null);

    /// <returns>The chosen backdrop: 0 for the scene's own, -1 when there is none.</returns>
    public static int BeginChain(int spriteCount)
    {
        EndChain();
        current.Value = new Chain(spriteCount < 1 ? -1 : Chance.Looks.Range(0, spriteCount));
        return current.Value.Index;
    }

    /// <summary>
    /// Hands over the chain's backdrop, now or when it is loaded. One that arrives after its chain has ended goes to nobody.
    /// </summary>
    public static void ResolveSprite(Sprite? residentDefault, Action<Sprite?> onReady)
    {
        if (current.Value is not { Index: >= 1 } chain)
        {
            onReady(residentDefault);
            return;
        }
        AssetHandle<Sprite> load = chain.Load ??= Assets.Load<Sprite>($"LoadingBg/{chain.Index}");
        load.WhenDone(_ =>
        {
            if (current.Value == chain)
                onReady(load.Result ?? residentDefault);
        });
    }

    public static void EndChain()
    {
        current.Value?.Load?.Release();
        current.Value = null;
    }

    private sealed class Chain(int index)
    {
        public int Index => index;
        public AssetHandle<Sprite>? Load { get; set; }
    }
}
