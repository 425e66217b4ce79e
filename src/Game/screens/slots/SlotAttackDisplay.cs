/*
 * Draws the attacks on one slot and compares them with the defense of the mark in it. ShowAttacks
 * stores the attacks and, if needed, has Rebuild make one icon for each, in the same order.
 * ShowShield walks both lists side by side to set the red frames, the dome and the figure of what
 * gets through, so it has to follow ShowAttacks whenever the attacks change. Strike plays the
 * landing of a blow and leaves that state alone.
 */
namespace WeaponSystem;

/// <summary>
/// What the enemy aims at one slot: a row of icons above it that explain themselves when held, red corners around the
/// blows that are not blocked, and a dome over the mark that tells whether it holds.
/// </summary>
public sealed partial class SlotAttackDisplay : Component, IPointerDown, IPointerUp, IPointerExit
{
    private const int IconOrder = 20;
    private const float RowY = 2.08f;
    private const float IconSpacing = 1.24f;

    /// <summary>Slots are 3.4 apart: a longer row is drawn smaller.</summary>
    private const float WidestRow = 3.2f;
    private const float EnemyDamageIconScalePeak = 1.5f;
    private const string ShieldSafeMaterialPath = "Materials/WeaponSlotIndicators/ShieldDome_Safe";
    private const string ShieldDangerMaterialPath = "Materials/WeaponSlotIndicators/ShieldDome_Danger";

    private const string LossPlate = "ui/wax-plate";
    private const string SafePlate = "ui/wax-plate/green";

    private static readonly Vector2 DamagePopupOffset = new(0, 110);
    private static readonly FloatingPopupStyle DamagePopupStyle =
        new() { textScaleMultiplier = 2, disableScalePop = true, trembleWhileFloating = true, trembleIntensity = 5 };

    public SceneObject row = null!;
    public BoxCollider touch = null!;
    public SpriteRenderer dome = null!;
    public SpriteRenderer domeLight = null!;
    public WorldText enemyDamageText = null!;
    public WorldText damageThroughText = null!;

    private readonly List<Icon> icons = [];
    private List<SlotAttackInfo> attacks = [];
    private float? pressedAt;
    private bool showsTooltip;

    /// <summary>Null while there is no dome.</summary>
    public bool? IsSafe { get; private set; }

    private int TotalBlow => attacks.Sum(attack => attack.damageValue);

    /// <summary>
    /// The slot must already carry its WeaponSlotUICtrl with slotIndex set, as the name of the
    /// place is made from it. Dome and plates hang from the slot and not from the place, so the
    /// pulse that scales the place leaves them still.
    /// </summary>
    public static SlotAttackDisplay Build(SceneObject slot)
    {
        SceneObject place = slot.At($"Attacks{slot.Get<WeaponSlotUICtrl>()!.slotIndex}", 0, RowY);
        return place.Add<SlotAttackDisplay>(display =>
        {
            display.row = place.At("Row");
            display.touch = place.Add<BoxCollider>();
            display.dome = slot.At("ShieldDomeIndicator").Show(null, 50);
            display.domeLight = display.dome.Object.At("Light").Show(Sprite.White, 51);
            display.domeLight.Object.LocalScale = new Vector2(2.9f);
            display.enemyDamageText = Plate(slot.At("Total", 1.1f, 1.1f), "", 55);
            display.damageThroughText = Plate(slot.At("Through", 1.1f, -1.1f), "", 55);
            // These two calls hide the plates and the dome, and need the fields assigned above.
            display.ShowAttacks([]);
            display.ShowShield(null);
        });
    }

    /// <summary>The icons are rebuilt only when they would look different.</summary>
    public void ShowAttacks(IEnumerable<SlotAttackInfo> aimed)
    {
        // The list is replaced even when the icons stay, so that a change the fingerprint leaves
        // out, such as a new description, still reaches ShowShield and the tooltip.
        attacks = [.. aimed.Where(attack => attack.HasAttack()).Select(attack => attack.AsSeen())];
        if (!attacks.Select(Fingerprint.Of).SequenceEqual(icons.Select(icon => icon.Shows)))
            Rebuild();
        touch.Enabled = attacks.Count > 0;
        // A single blow already has its number on the icon. Blows of 10 and 5 show 15; a blow of
        // 10 beside a debuff without damage shows no total.
        bool hasSeveralBlows = attacks.Count(attack => attack.damageValue > 0) > 1;
        Tell(enemyDamageText, hasSeveralBlows ? $"{TotalBlow}" : "");
    }

    /// <param name="defense">Null for an empty slot.</param>
    /// <param name="isSecret">The mark is hidden: no figure may give its number away.</param>
    public void ShowShield(int? defense, bool isSecret = false)
    {
        foreach ((Icon icon, SlotAttackInfo attack) in icons.Zip(attacks))
            icon.DangerFrame.Active = attack.LossThrough(defense ?? 0) > 0;
        // Each attack meets the whole defense; it is not used up from one to the next. If
        // LossThrough answers 5 for a blow of 10 against 5, two such blows cost 10, not 15.
        int loss = attacks.Sum(attack => attack.LossThrough(defense ?? 0));
        // There is no dome over an empty slot, nor where there is nothing to block. An attack
        // without a damage value still brings the dome, as danger, if it causes a loss.
        IsSafe = defense is not null && (TotalBlow > 0 || loss > 0) ? loss == 0 : null;
        UpdateShieldArc(show: IsSafe is not null, safe: IsSafe == true);
        // On an empty slot the blows speak for themselves, unless a rule of the enemy changes what they cost.
        bool isNews = defense is not null ? loss > 0 : loss != TotalBlow;
        damageThroughText.Object.Parent!.Get<SpriteRenderer>()!.Sprite = Sprites.Get(loss > 0 ? LossPlate : SafePlate);
        // On an empty slot under blows of 10, a loss of 10 prints nothing, a loss of 15 prints -15
        // and a loss of 0 prints 0 on the green plate. For a secret mark the dome and the frames
        // still tell whether it holds.
        Tell(damageThroughText, isNews && !isSecret ? $"{-loss}" : "");
    }

    /// <summary>
    /// Only the row shakes. The collider sits on its parent and stays under the finger.
    /// </summary>
    public void Tremble(float intensity, float duration, bool realtime) => StartRoutine(
        realtime ? UITrembleEffect.TrembleDecayRealtime(row, intensity, duration) : UITrembleEffect.TrembleDecay(row, intensity, duration));

    /// <summary>The blow lands, and so much of it gets through.</summary>
    public void Strike(int damage, float trembleIntensity, float duration)
    {
        Tremble(trembleIntensity, duration, realtime: false);
        PlayEnemyActionIconScalePulse(duration);
        // Zero or less counts as blocked, here and in the effect and the words below.
        AudioManager.PlaySfx(damage < 1 ? "SFX_Equip_Item" : "SFX_Damage_2");
        PlayOnSlot(damage < 1 ? "ShieldInWeaponSlot" : "AttackInWeaponSlot");
        string text = damage < 1 ? "<color=#8FCF9A>格挡</color>" : $"<color=#FF0000>{damage}点伤害</color>";
        UiPresentTool.showFloatingPopup(Object, text, DamagePopupOffset, 1, DamagePopupStyle);
    }

    private void UpdateShieldArc(bool show, bool safe)
    {
        // The light is a child of the dome and disappears with it.
        dome.Object.Active = show;
        dome.Sprite = Sprites.Get(safe ? "fight/dome/safe" : "fight/dome/danger");
        domeLight.Material = Assets.Get<Material>(safe ? ShieldSafeMaterialPath : ShieldDangerMaterialPath);
    }

    private void PlayEnemyActionIconScalePulse(float duration)
    {
        // Completing a pulse that still runs brings the scale back to 1 before the next one
        // starts.
        Tween.KillAll(this, complete: true);
        // The floor keeps a duration of zero from reaching the tween.
        Tween.Run(MathF.Max(duration, 0.01f), Show).WithEase(Ease.Linear).BoundTo(this);

        // Half a sine wave: scale 1 at the start, 1.5 halfway, 1 again at the end.
        void Show(float done) => Object.LocalScale = new Vector2(float.Lerp(1, EnemyDamageIconScalePeak, MathF.Sin(MathF.PI * done)));
    }

    private void Rebuild()
    {
        // Taken before the icons are cleared, to tell below which attacks are new.
        List<Fingerprint> known = icons.ConvertAll(icon => icon.Shows);
        HideAttackTooltip();
        row.Clear();
        icons.Clear();
        float width = IconSpacing * attacks.Count;
        // Three icons are 3.72 wide and shrink to 0.86; two are 2.48 wide and keep their size. The
        // inner maximum prevents a division by zero when there are no attacks.
        row.LocalScale = new Vector2(MathF.Min(1, WidestRow / MathF.Max(width, 1)));
        touch.Size = new Vector2(MathF.Min(width, WidestRow), 1.3f);
        foreach ((int index, SlotAttackInfo attack) in attacks.Index())
        {
            // Centres the row: two icons stand at -0.62 and 0.62, three at -1.24, 0 and 1.24.
            SceneObject place = row.At("Attack", IconSpacing * (index - (attacks.Count - 1) / 2f));
            icons.Add(BuildIcon(place, attack));
            // Remove uses up one match at a time. If one of two equal attacks was there before,
            // the first stays put and the second drops in.
            if (!known.Remove(Fingerprint.Of(attack)))
                Arrive(place, attack);
        }
    }

    private static Icon BuildIcon(SceneObject place, SlotAttackInfo attack)
    {
        Sprite picture = PictureOf(attack);
        SpriteRenderer coin = place.At("Icon").Show(picture, IconOrder);
        coin.Color = attack.attackIconTint;
        // Dividing by the picture's width makes all icons equally wide and keeps the proportions
        // of each.
        coin.Object.LocalScale = Vector2.One / picture.Size.X;
        if (attack.damageValue > 0)
            Plate(place.At("Value", 0, -0.46f), $"{attack.damageValue}", IconOrder + 1);
        return new Icon(Fingerprint.Of(attack), WeaponSlotFrameIndicatorAnimator.Build(place.At("DangerFrame", 0, -0.05f), IconOrder + 1));
    }

    /// <summary>What the maze sends comes from above.</summary>
    private void Arrive(SceneObject icon, SlotAttackInfo attack)
    {
        Vector3 place = icon.LocalPosition;
        icon.LocalPosition = place + new Vector3(0, 0.7f, 0);
        icon.LocalScale = new Vector2(0.3f);
        icon.MoveLocalTo(place, 0.2f).WithEase(Ease.OutCubic);
        icon.ScaleTo(1, 0.24f).WithEase(Ease.OutBack);
        // The attack's own effect goes first, then the one for its action; if that is null,
        // nothing plays.
        if ((string.IsNullOrEmpty(attack.effectAssetName) ? SlotAttackInfo.GetActionEffect(attack) : attack.effectAssetName) is { } effect)
            PlayOnSlot(effect);
    }

    private void PlayOnSlot(string address)
    {
        // The effect is created under the slot, so the icons' pulse doesn't scale it. An unknown
        // address plays nothing.
        if (Assets.Get<Template>(address)?.Create(Object.Parent).Get<ParticleEffect>() is not { } effect)
            return;
        effect.Play();
        // Waits until particles emitted at the very end have lived out their time.
        effect.Object.Destroy(effect.Preset.Delay + effect.Preset.Duration + effect.Preset.Lifetime);
    }

    private static Sprite PictureOf(SlotAttackInfo attack) =>
        attack.attackIcon ?? Sprites.Get(attack.attackType == SlotAttackType.Damage ? "common_attack_icon" : "debuff_1");

    /// <summary>A number on a plate of wax.</summary>
    private static WorldText Plate(SceneObject plate, string text, int order)
    {
        plate.Show(Sprites.Get(LossPlate), order);
        // The text is a child of the plate: Tell and ShowShield reach the plate through the text's
        // parent.
        return plate.At("Text").Print(text, Lettering.Number.At(40).Outlined(3), order + 1);
    }

    /// <summary>A plate without a text is hidden.</summary>
    private static void Tell(WorldText plate, string text)
    {
        plate.Text = text;
        plate.Object.Parent!.Active = text != "";
    }

    /// <summary>All that can be seen of an attack.</summary>
    private readonly record struct Fingerprint(string? Name, int Damage, Sprite? Picture, Color Tint)
    {
        public static Fingerprint Of(SlotAttackInfo attack) =>
            new(attack.debuffType, attack.damageValue, attack.attackIcon, attack.attackIconTint);
    }

    private readonly record struct Icon(Fingerprint Shows, SceneObject DangerFrame);
}
