namespace Game;

/// <summary>
/// What a figure's effects do to its picture: smoke hides it, heat makes it waver, water darkens it, mist doubles it, and its rim
/// lights up when it roars or charges. The picture is drawn through the shader only while one of them plays.
/// </summary>
public sealed class BodyEffects : Component
{
    private const float HiddenFrom = 0.2f;
    private const float HiddenUntil = 0.45f;
    private const float HidingSeconds = 0.1f;
    private const float RoarFlashesPerSecond = 5;

    /// <summary>How long a lasting effect takes to come and to go.</summary>
    private const float EasingSeconds = 0.4f;

    // _Unit is one unit of the world, in shares of the picture's width and height.
    private static readonly Shader Skin = new("Enemy body", """
        uniform float2 _Unit;
        uniform float _Hidden;
        uniform float _Heat;
        uniform float _Water;
        uniform float _Mist;
        uniform float _Rim;
        uniform float4 _RimColor;

        half solid(float2 at) { return smoothstep(0.6, 0.95, picture(at).a); }

        half4 main(float2 at) {
            at.x += _Heat * 0.03 * _Unit.x * sin(at.y / _Unit.y * 9 - _Time * 12.57);
            half4 color = picture(at);
            if (_Water > 0) {
                float surface = 0.5 + 0.06 * _Unit.y * sin(at.x / _Unit.x * 5 + _Time * 2.5);
                color.rgb *= 1 - half3(0.5, 0.4, 0.25) * half(_Water * (1 - smoothstep(-0.05, 0.05, (at.y - surface) / _Unit.y)));
            }
            if (_Rim > 0) {
                float2 reach = 0.08 * _Unit;
                half within = solid(at + reach) * solid(at - reach) * solid(at + reach * float2(1, -1)) * solid(at - reach * float2(1, -1));
                color = mix(color, half4(half3(_RimColor.rgb), 1) * min(1, 1.6 * color.a), half(_Rim) * (1 - 0.88 * within));
            }
            if (_Mist > 0) {
                float2 aside = float2(_Unit.x * (0.32 + 0.03 * sin(_Time * 2.4)), 0);
                color += (picture(at + aside) + picture(at - aside)) * half(0.25 * _Mist) * (1 - color.a);
            }
            return color * half(1 - _Hidden);
        }
        """);

    private readonly List<(string Preset, ParticleEffect Effect)> effects = [];
    private readonly Material skin = new(Skin);
    private SpriteRenderer body = null!;
    private float heat;
    private float water;
    private float mist;

    /// <summary>How far smoke hides the picture, from 0 to 1.</summary>
    public float Hidden { get; private set; }

    /// <summary>Lets an effect act on the picture in the way of its preset, if that has one.</summary>
    public void Follow(string preset, ParticleEffect effect) => effects.Add((preset, effect));

    protected override void OnCreated() => body = Object.Get<SpriteRenderer>()!;

    protected override void OnLateStep()
    {
        // Another material is the dissolve of its death, which goes before all else.
        if (body.Material is not null && body.Material != skin)
            return;
        Hidden = Playing("morph") is { RoundTime: { } smoke } ? HiddenAt(smoke) : 0;
        heat = Eased(heat, "heat_loop");
        water = Eased(water, "water_loop");
        mist = Eased(mist, "mist_loop");
        float rim = LightRim();
        body.Material = Hidden + heat + water + mist + rim > 0 ? skin : null;
        if (body.Material is not null)
            Paint(body.Sprite!, rim);
    }

    private static float HiddenAt(float seconds) =>
        Math.Clamp(1 + MathF.Min(seconds - HiddenFrom, HiddenUntil - seconds) / HidingSeconds, 0, 1);

    // An effect that a script has moved to a slot or to a summoned unit leaves the body alone.
    private ParticleEffect? Playing(string preset)
    {
        foreach ((string name, ParticleEffect effect) in effects)
        {
            if (name == preset && effect.RoundTime is not null && effect.Object.LocalPosition == Vector3.Zero)
                return effect;
        }
        return null;
    }

    private float Eased(float strength, string preset) =>
        Math.Clamp(strength + (Playing(preset) != null ? Time.Delta : -Time.Delta) / EasingSeconds, 0, 1);

    /// <summary>Gives the rim its colour, and answers with its brightness.</summary>
    private float LightRim()
    {
        if (Playing("roar") is { RoundTime: { } roared } roar)
        {
            skin.Set("_RimColor", Color.Lerp(roar.Preset.Color, Color.White, 0.35f));
            return (1 - roared / roar.Preset.Duration) * (0.65f + 0.35f * MathF.Cos(roared * RoarFlashesPerSecond * MathF.Tau));
        }
        if (Playing("charge_loop") is { RoundTime: { } charged } charge)
        {
            skin.Set("_RimColor", charge.Preset.Color);
            return 0.35f * (1 - MathF.Cos(charged / charge.Preset.Duration * MathF.Tau));
        }
        return 0;
    }

    private void Paint(Sprite picture, float rim)
    {
        skin.Set("_Unit", new Vector2(picture.PixelsPerUnit / picture.Width, picture.PixelsPerUnit / picture.Height));
        skin.Set("_Hidden", Hidden);
        skin.Set("_Heat", heat);
        skin.Set("_Water", water);
        skin.Set("_Mist", mist);
        skin.Set("_Rim", rim);
    }
}
