/*
 * Shows the player's attack power and multiplier and animates their changes. Outside a blow,
 * static events of PlayerStatusController drive the setters, which compare each new value with the
 * one kept here to choose between a pop and a tremble. A blow goes through StartCumulativeDisplay,
 * AddToCumulativeDisplay, FinalizeCumulativeDisplayAsync and ResetCumulativeDisplay, in this
 * order. Whether cumulativeDamage is null tells the methods if a count is open. Merging changes
 * only the labels, so the reset is needed to bring the plain numbers back.
 */
namespace Game;

/// <summary>
/// Attack power times multiplier. While a blow is counted, what the slots add stands in green beside the power,
/// and what holds for this blow alone beside the multiplier, in red where it weakens the blow; in the end each pair melts into one number.
/// </summary>
public sealed class AttackPlate : Component
{
    /// <summary>
    /// Changes up to this size count as none, so float noise neither pops a number nor shows a
    /// multiplier of 1.0005 as a second factor.
    /// </summary>
    private const float LeastChange = 0.001f;
    private const float FinalizeHoldBase = 0.8f;
    private const float MergePeakScale = 2;
    private const float PopVolume = 0.5f;

    /// <summary>
    /// The first seven characters are "#" and six colour digits, the form that Highlighted puts
    /// into its tag.
    /// </summary>
    private static readonly string gain = Palette.Gain.ToHex()[..7];
    private static readonly string loss = Palette.Loss.ToHex()[..7];

    public Label attackPowerText = null!;
    public Label attackMultiplierText = null!;

    /// <summary>
    /// Null until the first value arrives, which makes that first value count as a rise.
    /// </summary>
    private float? attackPower;
    private float baseMultiplier = 1;
    private float tempMultiplier = 1;

    /// <summary>What the slots have added so far; absent unless a blow is being counted.</summary>
    private float? cumulativeDamage;

    /// <summary>
    /// At most one decimal: 46 gives "46" and 12.34 gives "12.3". Its length also marks where the
    /// added part begins on the label.
    /// </summary>
    private string PowerText => $"{attackPower:0.#}";

    private string BaseMultiplierText => $"{baseMultiplier:F2}";

    private bool HasTempMultiplier => MathF.Abs(tempMultiplier - 1) > LeastChange;

    public static AttackPlate AddTo(SceneObject page)
    {
        SceneObject root = page.Piece("fight/power", nameof(AttackPlate)).Object;
        Lettering digits = Lettering.Number.At(56).Outlined(0).With(style => style with { MinSize = 20 });
        root.Picture("Blade", Zone.Around(58, 44, 60, 60), "flat/relic-blade #FFE9CC #FF8C42");
        root.Label("Times", (260, 0, 60, 88), digits.At(44).In(Palette.Hint), "×");
        return root.Add<AttackPlate>(plate =>
        {
            plate.attackPowerText = root.Label("AttackPower", (99, 0, 160, 88), digits.In("#FFE3C0"));
            plate.attackMultiplierText = root.Label("AttackMultiplier", (326, 0, 208, 88), digits.In("#FF8078"));
        });
    }

    /// <summary>
    /// Not silent: a power or base multiplier that has not changed still trembles, while a
    /// temporary multiplier of 1 stays still.
    /// </summary>
    public void Show(PlayerStatusController player)
    {
        SetAttackPowerCurrent(player.attackPower);
        SetAttackMultiplierCurrent(player.attackMultiplier);
        SetTempAttackMultiplierCurrent(player.tempAttackMultiplier);
    }

    /// <summary>Writes the number without a stir; the next change is measured against it.</summary>
    public void SetAttackPower(float current)
    {
        attackPower = current;
        attackPowerText.Text = PowerText;
    }

    /// <summary>Only writes the label, which the next change writes anew.</summary>
    public void SetAttackMultiplier(float current) => attackMultiplierText.Text = $"{current:F2}";

    /// <summary>A rise pops; anything else trembles.</summary>
    public void SetAttackPowerCurrent(float current)
    {
        bool rises = attackPower is not { } before || current > before + LeastChange;
        attackPower = current;
        // With nothing added yet the label stays plain rather than showing "+0". A change of power
        // in mid-count keeps the added part beside it.
        attackPowerText.Text = cumulativeDamage is null or 0 ? PowerText : PowerText + AddedText();
        if (rises)
            attackPowerText.PlayTextPowerPop(0, PowerText.Length);
        else
            PlayTextTremble(attackPowerText);
    }

    public void SetAttackMultiplierCurrent(float current)
    {
        bool rises = current > baseMultiplier + LeastChange;
        baseMultiplier = current;
        RefreshCombinedMultiplierDisplay();
        // The pop covers only the base digits, so a temporary factor beside them keeps still.
        if (rises)
            attackMultiplierText.PlayTextPowerPop(0, BaseMultiplierText.Length);
        else
            PlayTextTremble(attackMultiplierText);
    }

    /// <summary>Goes back to 1 without a stir.</summary>
    public void SetTempAttackMultiplierCurrent(float current)
    {
        // Compared with the last temporary value, not with 1: going from 2 to 1.5 trembles, though
        // it still strengthens the blow.
        bool rises = current > tempMultiplier + LeastChange;
        tempMultiplier = current;
        RefreshCombinedMultiplierDisplay();
        if (!HasTempMultiplier)
            return;
        // The pop starts behind the "×": in "1.35×2" that is position 5, the "2".
        if (rises)
            attackMultiplierText.PlayTextPowerPop(BaseMultiplierText.Length + "×".Length);
        else
            PlayTextTremble(attackMultiplierText);
    }

    /// <summary>
    /// Opens the count without touching the label, which the first addition rewrites. The given
    /// power becomes the base of the final sum.
    /// </summary>
    public void StartCumulativeDisplay(float originalAttack)
    {
        attackPower = originalAttack;
        cumulativeDamage = 0;
    }

    /// <param name="currentWeaponDamage">The total so far, not what has been added to it.</param>
    public void AddToCumulativeDisplay(float currentWeaponDamage)
    {
        // Additions that come before the start or after the reset are dropped, so they cannot
        // leave a green number on a plain plate.
        if (cumulativeDamage is null)
            return;
        cumulativeDamage = currentWeaponDamage;
        attackPowerText.Text = PowerText + AddedText();
        attackPowerText.PlayTextPowerPop(PowerText.Length);
    }

    /// <summary>The more the blow outweighs the enemy, the higher the sum leaps and the longer it stands.</summary>
    public async Task FinalizeCumulativeDisplayAsync(float enemyBaseHp)
    {
        // The sum is null if either part is, so nothing merges unless a count is open. A power of
        // 46 with 12 added gives 58.
        if (attackPower + cumulativeDamage is not { } total)
            return;
        // Measured on power plus additions, before any multiplier.
        float extraSeconds = GetFinalizeExtraSeconds(total, enemyBaseHp);
        await MergeAsync(attackPowerText, Highlighted($"{total:0.#}"), pitch: 1.3f);
        // Starts only after the first number has stood its time. A base of 1.35 and a temporary 2
        // melt into "2.7"; without a temporary factor the base stays as it is.
        if (HasTempMultiplier)
            await MergeAsync(attackMultiplierText, Highlighted($"{baseMultiplier * tempMultiplier:0.##}", tempMultiplier < 1), pitch: 1.4f);

        Task MergeAsync(Label label, string number, float pitch)
        {
            AudioManager.PlayBeat("UI_Popup", pitch, PopVolume);
            label.Text = number;
            // The same extra drives size and time: 0.7 gives a peak scale of 2.7 and a hold of 1.5
            // seconds.
            label.PlayTextPowerPop(peakScale: MergePeakScale + extraSeconds);
            return Pace.AfterSeconds(extraSeconds + FinalizeHoldBase);
        }
    }

    /// <summary>
    /// The first arm that fits wins, so the highest ratio stands first: 58 against 40 health is
    /// 1.45 and gives 0.2. Health of zero or less gives 0 and avoids the division.
    /// </summary>
    public static float GetFinalizeExtraSeconds(float damage, float enemyBaseHp) => enemyBaseHp <= 0 ? 0 : (damage / enemyBaseHp) switch
    {
        >= 35 => 0.7f,
        >= 8 => 0.4f,
        >= 1 => 0.2f,
        _ => 0,
    };

    public void ResetCumulativeDisplay()
    {
        if (cumulativeDamage is null)
            return;
        // Closes the count, then takes power and temporary multiplier afresh from the player,
        // since the count may have set another power. Without a player the last power stays and
        // the temporary factor becomes 1. The base multiplier stays as its last change left it.
        cumulativeDamage = null;
        (attackPower, tempMultiplier) = PlayerStatusController.InstanceOrNull is { } player
            ? (player.attackPower, player.tempAttackMultiplier)
            : (attackPower ?? 0, 1f);
        attackPowerText.Text = PowerText;
        PlayTextTremble(attackPowerText);
        RefreshCombinedMultiplierDisplay();
    }

    /// <summary>Draws the eye to the number that the damage is about to count.</summary>
    public static void Announce(Label number)
    {
        AudioManager.PlayBeat("UI_Popup", volumeScale: PopVolume);
        number.PlayTextPowerPop();
    }

    protected override void OnEnabled()
    {
        PlayerStatusController.OnAttackPowerChanged += OnAttackPowerChangedHandler;
        PlayerStatusController.OnAttackPowerMultiplierChanged += OnAttackMultiplierChangedHandler;
        PlayerStatusController.OnAttackPowerMultiplierTempChanged += OnTempAttackMultiplierChangedHandler;
    }

    /// <summary>
    /// The events are static, so a handler left behind would keep this plate alive and go on
    /// writing to it.
    /// </summary>
    protected override void OnDisabled()
    {
        PlayerStatusController.OnAttackPowerChanged -= OnAttackPowerChangedHandler;
        PlayerStatusController.OnAttackPowerMultiplierChanged -= OnAttackMultiplierChangedHandler;
        PlayerStatusController.OnAttackPowerMultiplierTempChanged -= OnTempAttackMultiplierChangedHandler;
    }

    private static string Highlighted(string text, bool isLoss = false) => $"<color={(isLoss ? loss : gain)}>{text}</color>";

    /// <summary>
    /// The reported change is ignored; the setter measures against the number the plate itself
    /// holds.
    /// </summary>
    private void OnAttackPowerChangedHandler(float result, float change) => SetAttackPowerCurrent(result);

    private void OnAttackMultiplierChangedHandler(float result, float change) => SetAttackMultiplierCurrent(result);

    private void OnTempAttackMultiplierChangedHandler(float result, float change) => SetTempAttackMultiplierCurrent(result);

    private string AddedText() => Highlighted($"+{cumulativeDamage:0.#}");

    /// <summary>
    /// Base 1.35 with temporary 2 reads "1.35×2", the "2" in green; a temporary 0.5 would be red.
    /// </summary>
    private void RefreshCombinedMultiplierDisplay() =>
        attackMultiplierText.Text = HasTempMultiplier
            ? $"{BaseMultiplierText}×{Highlighted($"{tempMultiplier:0.##}", tempMultiplier < 1)}"
            : BaseMultiplierText;

    private void PlayTextTremble(Label label) =>
        StartRoutine(UITrembleEffect.TrembleDecayWithRotation(label.Object, intensity: 7, duration: 0.3f, maxRotation: 10));
}
