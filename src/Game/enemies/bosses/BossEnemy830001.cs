namespace Game;

// TODO: its own way to fight.
public sealed partial class BossEnemy830001 : EnemyUniqueScriptBase
{
    /// <summary>The action that the lamp item calls.</summary>
    public const string BrightLight = "830001BrightShadow";

    public int MoonLightPower;
    public int MaxMoonLightPower = 5;
    public ParticleEffect? ShadowSmokeEffect;
    public ParticleEffect? CrazyModeEffect;
    public ParticleEffect? SlashEffect;
    public ParticleEffect? MoonLightChargingEffect;
    public ParticleEffect? MoonLightRecoverEffect;
    public ParticleEffect? MoonLightEffect;
    public ParticleEffect? LightCollectOnceEffect;
    public ParticleEffect? PurifyOnceEffect;
}
