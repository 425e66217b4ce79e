/*
 * Shows an enemy's armour as a shield with a number, and plays the effects of losing and regaining
 * it. SyncArmor sets the lasting state, while PlayArmorReduceEffect only animates and leaves
 * sprite and number as they are, so a hit on armour needs both. The crack and recovery methods
 * hand their work to the figure and skip it while there is none. A view without a shield image
 * skips the badge work in the same way.
 */
using System.Collections;

namespace Game;

/// <summary>The shield beside the bar, and the cracks on the figure.</summary>
public sealed partial class RunningEnemySlotUICtrl
{
    private const float ArmorPunchScale = 3;
    private const float ArmorPunchDuration = 0.24f;
    private const float ArmorPopupScaleMultiplier = 1.65f;
    private const int ArmorShardCount = 4;
    private const float ArmorShardDuration = 0.5f;
    private const float ArmorRecoverSeconds = 0.5f;

    private static readonly Color ArmorFlashColor = new(1, 0.55f, 0.2f);

    /// <summary>Sparks that a chipped shield strikes.</summary>
    private static readonly ParticlePreset ArmorChipVFX = new(
        0.1f,
        new(Shape.Glow, 1, Size: 2, Life: 0.25f) { Growth = 1.6f },
        new(Shape.Drop, 12, Size: (0.2f, 0.4f), Life: (0.2f, 0.4f)) { Speed = (4, 8), Drag = 4, Aspect = 0.3f, FacesMotion = true })
    {
        Color = "#FFF6D8",
        EndColor = ArmorFlashColor,
    };

    public SceneObject? ArmorBadgeRoot => enemyArmorImage == null ? null : enemyArmorImage.Object.Parent;

    public static Sprite GetArmorIcon(ColorType colorType, bool isBroken = false) =>
        Sprites.Get(isBroken ? $"fight/armour/{colorType}/broken" : $"fight/armour/{colorType}");

    /// <summary>At 0 the shield is split; an enemy that never had armour shows none.</summary>
    public void SyncArmor(float armor)
    {
        // Stored ahead of the null check, because SyncColor sends this value through here again
        // when the colour changes.
        shownArmor = armor;
        // Stays set once armour has been seen: 5 and then 0 leaves a split shield, while 0 from
        // the start leaves no badge.
        hasHadArmor |= armor > 0;
        if (enemyArmorImage == null || enemyArmorText == null)
            return;
        ArmorBadgeRoot!.Active = hasHadArmor;
        enemyArmorImage.Sprite = GetArmorIcon(enemyColorType, isBroken: armor <= 0);
        enemyArmorText.Text = $"{armor:0}";
    }

    /// <summary>The shield swells, flashes and sheds shards; then the loss flies off it as a number.</summary>
    public void PlayArmorReduceEffect(int amount, bool playSfx)
    {
        if (!IsRunning || enemyArmorImage == null || ArmorBadgeRoot is not { } badge)
            return;
        Color shade = GetEnemyTypeColor();
        // ShowPunch sets scale and tint between fixed ends, so hits in quick succession restart
        // the swell and cannot add up to a larger badge.
        armorPunch?.Kill();
        // Rises for 0.072 seconds and falls for 0.168, together the 0.24 after which the number
        // appears.
        armorPunch = new Sequence()
            .Append(Tween.Value(0, 1, 0.3f * ArmorPunchDuration, ShowPunch).WithEase(Ease.Linear))
            .Append(Tween.Value(1, 0, 0.7f * ArmorPunchDuration, ShowPunch))
            .BoundTo(this);
        // Kept apart from armorPunch, so a later hit that kills the swell does not take this hit's
        // number with it.
        Tween.After(ArmorPunchDuration, () => CreatePopupAtTargetPosAndPlay(badge.Position, $"-{amount}", shade, ArmorPopupScaleMultiplier))
            .BoundTo(this);
        for (int i = 0; i < ArmorShardCount && getHurtShowRoot != null; i++)
            StartRoutine(ThrowShard(getHurtShowRoot, enemyArmorImage, shade));
        ParticleEffect.PlayOnce(ArmorChipVFX, badge.Position).Order = EnemyOrder.Effects;
        if (playSfx)
            AudioManager.PlaySfx("Atk_Hit_Break", 0, 0.3f);

        void ShowPunch(float strength)
        {
            badge.LocalScale = new Vector2(float.Lerp(1, ArmorPunchScale, strength));
            foreach (Graphic part in badge.GetAllInChildren<Graphic>())
                part.Tint = Color.Lerp(Color.White, ArmorFlashColor, strength);
        }
    }

    public void ShowArmorCrack()
    {
        if (figure != null)
            figure.Crack();
    }

    public void HideArmorCrack()
    {
        if (figure != null)
            figure.cracks.HideCrack();
    }

    public void HideArmorCrackWithFade()
    {
        if (figure != null)
            figure.cracks.HideCrackWithFade();
    }

    public Task PlayArmorRecoverVFXAsync()
    {
        if (figure != null)
            figure.GatherArmor();
        return Pace.AfterSeconds(ArmorRecoverSeconds);
    }

    private static IEnumerator ThrowShard(SceneObject parent, Image shield, Color shade)
    {
        RandomSource chance = Chance.Looks;
        float side = shield.Rect.Height;
        float size = side * chance.Range(0.18f, 0.3f);
        Image shard = parent.Picture("ArmorShard", (0, 0, size, size));
        shard.Sprite = shield.Sprite;
        // The shard has another parent than the shield, so the world position is carried over; the
        // local start below must be read after this.
        shard.Object.Position = shield.Object.Position;
        shard.Object.LocalRotation = chance.Range(0f, 360f);
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(chance.Range(20f, 160f)));
        Vector3 start = shard.Object.LocalPosition;
        Vector3 speed = new Vector3(cos, sin, 0) * (chance.Range(3f, 5f) * side);
        float spin = chance.Range(-540f, 540f);
        try
        {
            yield return Glide.Over(ArmorShardDuration, progress =>
            {
                float seconds = progress * ArmorShardDuration;
                // Worked out from the start each time rather than added up, so the frame rate does
                // not bend the path. Thrown straight up at 4 shield heights a second, a shard ends
                // 4 * 0.5 - 6 * 0.25 = 0.5 heights above its start.
                shard.Object.LocalPosition = start + speed * seconds - Vector3.UnitY * (6 * side * seconds * seconds);
                shard.Object.LocalRotation += spin * Time.Delta;
                // Opaque up to progress 0.6, then fading: at 0.8 the alpha is 0.2 / 0.4 = 0.5.
                shard.Color = shade.WithAlpha(MathF.Min(1, (1 - progress) / 0.4f));
            });
        }
        finally
        {
            // Stands in the finally block so that the shard also goes when the routine is disposed
            // before its glide is over.
            shard.Object.Destroy();
        }
    }
}
