/*
 * Registers templates for blows on a weapon slot by taking presets shared with other effects and
 * making them small, tinted and finite. Each template method picks a preset, a colour and
 * sometimes a scale, and hands them to Build, which sets up the root. Build calls no Play;
 * EnemyFlightsScene, for one, starts the effect through VFXHelper.
 */
namespace Game;

/// <summary>What an enemy's blow looks like on the weapon slot that it lands on: its effects in other colours and a slot's size.</summary>
public static class SlotEffects
{
    private const float SlotScale = 0.6f;

    [Template("AttackInWeaponSlot")]
    private static void Attack(SceneObject root) => Build(root, EffectPresets.Get("claw"), "#FF6B5A");

    [Template("SlashInWeaponSlot")]
    private static void Slash(SceneObject root) => Build(root, EffectPresets.Get("sweep"), "#FF9A3D", scale: 0.42f);

    [Template("SoulsInWeaponSlot")]
    private static void Souls(SceneObject root) => Build(root, EffectPresets.Get("hex"), "#B49BFF");

    [Template("PoisonInWeaponSlot")]
    private static void Poison(SceneObject root) => Build(root, EffectPresets.Get("splash"), "#9BE05A", scale: 0.8f);

    [Template("ShieldInWeaponSlot")]
    private static void Shield(SceneObject root) => Build(root, Guard(), "#7FD6FF");

    [Template("GuardianInWeaponSlot")]
    private static void Guardian(SceneObject root)
    {
        ParticlePreset guard = Guard();
        ParticlePreset bless = EffectPresets.Get("bless");
        // Every bless layer is given the same start, halfway through the guard, so the blessing
        // rises while the shield still turns.
        Build(root, new ParticlePreset(guard.Duration + bless.Duration,
            [.. guard.Layers, .. bless.Layers.Select(layer => layer with { Start = guard.Duration / 2 })]), "#F6DC9A");
    }

    /// <summary>One short round of the turning shield that comes and goes.</summary>
    private static ParticlePreset Guard()
    {
        ParticlePreset loop = EffectPresets.Get("guard_loop", seconds: 1.2f);
        // Without colours of their own the layers leave the tint to the preset, where Build sets
        // it.
        return loop with { Layers = [.. loop.Layers.Select(layer => layer with { Color = null, FadeIn = 0.15f, FadeOut = 0.4f })] };
    }

    private static void Build(SceneObject root, ParticlePreset preset, Color color, float scale = SlotScale)
    {
        root.LocalScale = new Vector2(scale);
        root.Add<ParticleEffect>(effect =>
        {
            // Loops is switched off because a preset such as the guard's may repeat.
            effect.Preset = preset with { Loops = false, Color = Color.Lerp(color, Color.White, 0.4f), EndColor = color };
            effect.Order = EnemyOrder.SlotEffects;
        });
    }
}
