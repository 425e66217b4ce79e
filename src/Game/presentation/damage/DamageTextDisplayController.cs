/*
 * ShowBaseDamage counts from zero and ShowFinalDamage counts on from there; both start the Pop
 * routine through StartPopSequence. Each pop sets the number, dresses it in the tier of the value
 * reached, plays that tier's sound and trembles. The tier given to Pop decides only the number,
 * length and strength of the pops. RestoreBaselineStyle undoes the last look before another is put
 * on, so effects do not pile up.
 */
using System.Collections;

namespace Game;

/// <summary>
/// The large number of the player's blow. It counts up in pops, each with the look and the sound of the size reached.
/// Sizes are measured in the room's baseline health, so the same damage looks smaller deeper in the maze.
/// </summary>
public sealed class DamageTextDisplayController : Component
{
    public const float DamageSfxVolumeScale = 0.7f;

    /// <summary>Seconds between two blows of the same size: a number that leaps up in many pops would drum otherwise.</summary>
    private const float SfxGap = 0.25f;

    private const float RestRotation = 4;

    /// <summary>Above the weapon, the marks and their effects.</summary>
    private const int SortingOrder = 80;

    /// <summary>
    /// Indexed by the number of the impact tier, so the order must follow that enum.
    /// </summary>
    private static readonly string[] damageSfxAddresses = ["SFX_Damage_1", "SFX_Damage_2", "SFX_Damage_3", "SFX_Damage_4"];

    private static readonly Lettering baseline =
        Lettering.Damage.In(Color.White).Shadowed(8).With(style => style with { Foot = Palette.Body });

    public Label finalDamageText = null!;
    public IReadOnlyList<DamageTextTier> damageTextTiers = DamageTextTier.Standard;
    public float baseTrembleStrength = 7;
    public float baseTrembleDuration = 0.3f;
    public float baseTrembleRotation = 10;

    private readonly List<Routine> effectRoutines = [];
    private Image[] lights = [];
    private Routine? popSequence;
    /// <summary>
    /// The tier and context last handed to OnShow, kept so that OnClear gets the same ones even if
    /// damageTextTiers is replaced in between.
    /// </summary>
    private DamageTextTier shownTier = DamageTextTier.Plain;
    private DamageTextEffectContext shownContext;
    /// <summary>
    /// Written by ShowBaseDamage only, which therefore has to come before ShowFinalDamage for each
    /// blow.
    /// </summary>
    private float lastBaseDamage;

    public DamageImpactTier LastFinalImpactTier { get; set; }

    /// <summary>Puts the number on the rim between the world and the desk of a screen.</summary>
    public static DamageTextDisplayController AddTo(SceneObject screen)
    {
        SceneObject root = screen.Box("DamageText", 200, 1173, 800, 150);
        root.Add<Canvas>(canvas =>
        {
            canvas.OverrideSorting = true;
            canvas.Order = SortingOrder;
        });
        SceneObject overDesk = root.Box("OverDesk", -240, 37, 1280, 420);
        overDesk.Add<RectMask>(mask => mask.Softness = new Vector2(0, 40));
        Image[] lights =
        [
            Light(overDesk.Box("Rays", 0, -300, 1280, 676), "ui/rays", 0.5f),
            Light(root.Box("Glow", 60, -45, 680, 256), "ui/glow", 0.7f),
        ];
        Label text = root.Layer("Number").Add<Label>(label => label.RaycastTarget = false);
        // The fields are set in the callback because OnEnabled clears the number and needs the
        // label by then.
        return root.Add<DamageTextDisplayController>(display =>
        {
            display.finalDamageText = text;
            display.lights = lights;
        });

        static Image Light(SceneObject box, string address, float strength) => box.Add<Image>(image =>
        {
            image.Sprite = Sprites.Get(address);
            image.Material = new Material(Blend.Add);
            image.Tint = Color.White.WithAlpha(strength);
            image.RaycastTarget = false;
        });
    }

    /// <summary>Counts up from nothing; answers the real seconds that this takes.</summary>
    public float ShowBaseDamage(float baseDamage)
    {
        lastBaseDamage = baseDamage;
        return StartPopSequence(GetDamageTier(baseDamage), 0, baseDamage);
    }

    /// <summary>
    /// Counts on from the base damage, in one pop unless the rise alone is a blow of some size; answers the real seconds.
    /// </summary>
    public float ShowFinalDamage(float finalDamage)
    {
        LastFinalImpactTier = ResolveImpactTier(finalDamage);
        // With a baseline of 20 and a base damage of 30, a final 90 rises by 60 and pops like a
        // blow of 60, while a final 45 rises by 15 and takes one full pop. A rise of exactly one
        // baseline, or a fall, also takes one.
        float rise = finalDamage - lastBaseDamage;
        DamageTextTier pops = rise > EnemyBasicData.GetCurrentBaselineHealth()
            ? GetDamageTier(rise)
            : GetDamageTier(finalDamage) with { partialPopCount = 0, fullPopCount = 1 };
        return StartPopSequence(pops, lastBaseDamage, finalDamage);
    }

    public void ClearDamage()
    {
        // The routine is stopped first, or its next pop would write the number and its look again.
        popSequence?.Stop();
        RestoreBaselineStyle();
        ResetToRestPose();
        finalDamageText.Text = "";
    }

    public void SetDamage(float damage) => finalDamageText.Text = $"{damage:F0}";

    public Vector3 GetTextPosition() => finalDamageText.Object.Position;

    /// <summary>
    /// Without tiers the index of -1 becomes 0, and tiers beyond the fourth count as Tier4.
    /// </summary>
    public DamageImpactTier ResolveImpactTier(float finalDamage) =>
        (DamageImpactTier)Math.Clamp(GetDamageTierIndex(finalDamage), 0, (int)DamageImpactTier.Tier4);

    public DamageTextTier GetDamageTier(float damage) =>
        damageTextTiers.ElementAtOrDefault(GetDamageTierIndex(damage)) ?? DamageTextTier.Plain;

    /// <summary>-1 only when there are no tiers.</summary>
    public int GetDamageTierIndex(float damage)
    {
        // Searches from the last tier down, so the multipliers must ascend. With multipliers 0, 3
        // and 10 and a baseline of 20, 59 gives index 0, 60 gives 1 and 200 gives 2. The first
        // tier is the fallback, even for damage below its own threshold.
        int baselineHealth = EnemyBasicData.GetCurrentBaselineHealth();
        int index = damageTextTiers.Count - 1;
        while (index > 0 && damage < damageTextTiers[index].baselineMultiplier * baselineHealth)
            index--;
        return index;
    }

    /// <summary>Calls an effect every frame with its seconds so far, as long as its value is shown.</summary>
    public void RunEffect(Action<float> show)
    {
        // The loop has no end of its own; RestoreBaselineStyle stops it when the next value is
        // dressed or the number is cleared.
        effectRoutines.Add(StartRoutine(Loop()));

        IEnumerator Loop()
        {
            for (float seconds = 0; ; seconds += Time.Delta)
            {
                show(seconds);
                yield return null;
            }
        }
    }

    public void ShowLight(Color color, float power)
    {
        // Only Color changes here; each light's own strength stays in its Tint.
        foreach (Image light in lights)
            light.Color = color.WithAlpha(power);
    }

    protected override void OnEnabled()
    {
        ClearDamage();
        EnsureDamageSfxLoadedAsync().Forget();
    }

    // The first pop must not wait for its sound.
    private static async Task EnsureDamageSfxLoadedAsync()
    {
        try
        {
            if (AudioManager.InstanceOrNull is { } audio)
                await audio.LoadSfxAsync(damageSfxAddresses);
        }
        catch (Exception failure)
        {
            // A failed preload is only logged, so that the number still appears.
            Log.Warning($"[DamageTextDisplayController] Damage SFX preload failed: {failure.Message}");
        }
    }

    private float StartPopSequence(DamageTextTier tier, float from, float to)
    {
        ClearDamage();
        AudioManager.PlayBeat("UI_Popup", volumeScale: 0.5f);
        popSequence = StartRoutine(Pop(tier, from, to));
        float speed = SettingsUIPanelCtrl.LoadSavedAnimSpeed();
        // Tells callers how long to wait: 0.3 seconds with a factor of 2 at double speed make 0.3.
        // A speed of 0 or less is not divided by.
        float seconds = baseTrembleDuration * tier.DurationFactor;
        return speed > 0 ? seconds / speed : seconds;
    }

    private IEnumerator Pop(DamageTextTier tier, float from, float to)
    {
        (float strength, float rotation) = (baseTrembleStrength, baseTrembleRotation);
        // The effects may change the tremble once, before the first pop, and the result holds for
        // the whole sequence.
        foreach (DamageTextEffect effect in tier.EnabledEffects)
            effect.ModifyTremble(ref strength, ref rotation);
        float fullSlice = baseTrembleDuration * tier.fullDurationFactor;
        int total = tier.partialPopCount + tier.fullPopCount;
        for (int pop = 1; pop <= total; pop++)
        {
            ResetToRestPose();
            // Even steps: from 0 to 100 in four pops gives 25, 50, 75 and 100. The last one takes
            // the target itself, so rounding cannot leave the number beside it.
            float value = pop < total ? float.Lerp(from, to, (float)pop / total) : to;
            SetDamage(value);
            // The look follows the value reached, not the tier of the sequence, so a large blow
            // climbs through the smaller looks on its way.
            ApplyTierStyleForValue(value);
            PlayFinalDamageSfx(value);
            bool isFull = pop > tier.partialPopCount;
            float slice = isFull ? fullSlice : baseTrembleDuration * tier.partialDurationFactor;
            // Partial pops are cut off without returning to rest, which makes the reset at the
            // start of the next pop necessary.
            yield return UITrembleEffect.TrembleDecayWithRotation(
                finalDamageText.Object, strength, slice, rotation, fullSlice, restore: isFull);
        }
        ResetToRestPose();
    }

    private void ApplyTierStyleForValue(float value)
    {
        RestoreBaselineStyle();
        // Tier and context are stored before the effects run, because the next restore clears by
        // them.
        shownTier = GetDamageTier(value);
        shownContext = new DamageTextEffectContext(this, finalDamageText, value, SettingsUIPanelCtrl.LoadSavedAnimSpeed());
        foreach (DamageTextEffect effect in shownTier.EnabledEffects)
            effect.OnShow(shownContext);
    }

    private void PlayFinalDamageSfx(float value)
    {
        if (damageTextTiers.Count > 0)
            AudioManager.PlayBeat(damageSfxAddresses[(int)ResolveImpactTier(value)], volumeScale: DamageSfxVolumeScale, gap: SfxGap);
    }

    private void RestoreBaselineStyle()
    {
        // Running effects are stopped before OnClear, so that none writes over the restored look.
        // The baseline lettering goes on last, over whatever the effects leave behind.
        effectRoutines.ForEach(routine => routine.Stop());
        effectRoutines.Clear();
        foreach (DamageTextEffect effect in shownTier.EnabledEffects)
            effect.OnClear(shownContext);
        // A second restore in a row then does not clear the same effects twice, as happens when a
        // sequence starts right after ClearDamage.
        shownTier = DamageTextTier.Plain;
        finalDamageText.ResetCharacters();
        baseline.ApplyTo(finalDamageText);
        ShowLight(Color.Clear, 0);
    }

    private void ResetToRestPose()
    {
        // Rest is a slight tilt, not zero, so each tremble has to start from here.
        finalDamageText.Rect.AnchoredPosition = Vector2.Zero;
        finalDamageText.Object.LocalRotation = RestRotation;
    }
}
