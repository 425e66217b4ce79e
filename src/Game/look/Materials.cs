/*
 * Lists the game's materials as catalog entries, each pairing an address with a shader, a blend
 * and, where needed, its own uniform values. Of wraps each entry in a factory, so a material is
 * built when its asset is made and not when the list is. Two entries for each ColorType, a ring
 * and a trail, follow the fixed ones.
 */
namespace Game;

/// <summary>The game's materials as entries of the catalog: <c>Assets.Get&lt;Material&gt;(address)</c> gives the shared one.</summary>
public static class Materials
{
    public static AssetSource Source { get; } = AssetSource.Of<Material>(() =>
    [
        Of("M_ScreenWipe", Shaders.DiagonalWipe),
        Of("M_Erosion", GameShaders.Erosion),
        Of("Shaders/SimpleObject/ObjectDissolve/M_EnemyDieFadeOut_Dissolve", Shaders.Dissolve),
        Of("Shaders/UI/UIDissolve/M_UseItemSlot_UI_Dissolve", Shaders.Dissolve, set: material =>
        {
            material.Set("_EdgeColor", Color.Hex("#9FE8FF"));
            material.Set("_GlowColor", Color.Hex("#5FA8FF"));
            material.Set("_EdgeWidth", 0.08f);
        }),
        Of("Shaders/SimpleObject/ObjectEmission/MistNumberFoldFog", GameShaders.FoldFog),
        Of("Shaders/SimpleObject/ObjectEmission/MistNumberFoldCrack", GameShaders.FoldCrack),
        Of("Materials/WeaponSlotIndicators/ShieldDome_Safe", GameShaders.Dome),
        Of("Materials/WeaponSlotIndicators/ShieldDome_Danger", GameShaders.Dome, set: material =>
        {
            material.Set("_Color", Color.Hex("#FF5A4A"));
            // The shader tests for more than 0.5, so 1 turns on the cracks and the flicker; the
            // safe dome keeps the default colour and no danger.
            material.Set("_Danger", 1);
        }),
        Of("RedCornerIndicator", GameShaders.Corners),
        Of("Shaders/UI/NewContentBadge", GameShaders.NewBadge),
        Of("UI/AlphaWhiteFlash", GameShaders.Silhouette),
        Of("Shaders/UI/UILowHealthWarning/LowHealthWarning", GameShaders.LowHealth),
        Of("Shaders/UI/UIHighlightDarken/M_UI_HighlightDarken", GameShaders.HighlightDarken),
        Of("M_SpeechBubble", GameShaders.SpeechBubble),
        Of("M_PlayerEdge", GameShaders.SoftEdges),
        Of("M_Glow", GameShaders.Tinted, Blend.Add),
        Of("M_Scroll", GameShaders.Scroll),
        Of("M_Moon", GameShaders.Moon),
        Of("M_EventFog", GameShaders.EventFog),
        Of("M_UI_Additive", null, Blend.Add),
        Of("M_ArmorCrack", null, Blend.Multiply),
        .. Enum.GetValues<ColorType>().SelectMany(mark => new[]
        {
            Of($"MarkRing/{mark}", GameShaders.MarkRing, Blend.Add, material =>
            {
                material.Set("_Color", Palette.Of(mark));
                // The number of the enum member picks the shape of the sparks: 0 zigzag, 1
                // sawtooth, 2 wave, anything else a plain circle. Renumbering ColorType changes
                // the rings.
                material.Set("_Kind", (int)mark);
            }),
            Of($"MarkTrail/{mark}", GameShaders.Ribbon, Blend.Add, material => material.Set("_Color", Palette.Of(mark))),
        }),
    ]);

    private static Asset Of(string address, Shader? shader, Blend blend = Blend.Normal, Action<Material>? set = null) =>
        Asset.Of(address, () =>
    {
        // Without a shader the material is only a way of blending.
        Material material = shader is null ? new Material(blend) : new Material(shader, blend);
        material.Name = address;
        // Runs last, so its values replace the defaults that the shader declares.
        set?.Invoke(material);
        return material;
    });
}
