/*
 * Runs one attack at a time and guards this with IsCalculating. CalculateDamageAsync creates the
 * DamageContext, SettleAsync takes it through the slots, the iron and the graces, and then the
 * spell check and the weapon's skills get it. Iron changes the player's temporary multiplier and
 * not the context, so the running total does not show it; DamageContext.GetFinalDamage brings the
 * two together. The beat counter runs on through the whole attack, which is why the clicks keep
 * rising across the steps.
 */
namespace Game;

/// <summary>
/// Settles one attack of the player: the slots one by one, the iron marks in the bottle, the grace blessings, the weapon's
/// skills. Each step is a beat with a rising click, so that the player watches the damage grow.
/// </summary>
public sealed partial class WeaponCalculator : Component
{
    /// <summary>
    /// The pause after a number type has acted; the value beat follows a counted value, an iron
    /// mark or a grace.
    /// </summary>
    public const int ACCENT_BEAT_MS = 700;
    public const int VALUE_BEAT_MS = 800;
    /// <summary>
    /// Beat 0 plays at pitch 1 and beat 8 at 1.48; from beat 9 on, which would be 1.54, the limit
    /// holds.
    /// </summary>
    public const float BEAT_PITCH_STEP = 0.06f;
    public const float BEAT_PITCH_MAX = 1.5f;

    /// <summary>
    /// Repeats the factor of NumberTypeSettlementRules.IronMultiplierPerMark as text, so the two
    /// must be changed together.
    /// </summary>
    private const string IronBeatText = "钢铁 ×1.25";
    private const float IronBannerSeconds = 0.8f;
    /// <summary>
    /// A smaller difference counts as rounding and earns no beat.
    /// </summary>
    private const float NoticeableChange = 0.0001f;

    /// <summary>Awaited in each slot, after its debuffs and before the mark's value counts.</summary>
    public readonly EventTriggerPool<MistNumber, DamageContext> OnMarkProcessedActions = new();

    /// <summary>Awaited after a mark's number type has acted.</summary>
    public readonly EventTriggerPool<NumberType> OnEffectTriggeredActions = new();

    /// <summary>
    /// Raised inside the try: a listener that throws ends the calculation, and
    /// onCalculationComplete still follows.
    /// </summary>
    public Action<Weapon>? onCalculationStart;
    public Action<int, MistNumber, DamageContext>? onSlotProcessStart;
    public Action<int, MistNumber, DamageContext>? onSlotProcessComplete;
    /// <summary>
    /// Raised after slots, iron and graces and before the weapon's skills, even when there was
    /// nothing to settle.
    /// </summary>
    public Action<DamageContext>? onSpellCheck;

    /// <summary>Raised last, also when the calculation has failed.</summary>
    public Action<DamageContext>? onCalculationComplete;

    /// <summary>
    /// Starts at 0 with each attack, so the clicks begin low again.
    /// </summary>
    private int beatIndex;

    public bool IsCalculating { get; private set; }

    /// <summary>−1 outside an attack.</summary>
    public int CurrentProcessingSlotIndex { get; private set; } = -1;

    private static int IronCount =>
        MarkDeckService.InstanceOrNull is { } deck ? deck.CountActiveNumberTypeInDrawAndDiscard(NumberType.Iron) : 0;

    private static float AttackPower => PlayerStatusController.InstanceOrNull is { } player ? player.attackPower : 0;

    private static float EnemyMaxHealth =>
        BattleController.InstanceOrNull is { currentEnemy.BasicData: { } enemy } ? enemy.maxHealthPoint : 0;

    /// <summary>
    /// Falls back to 1 and not 0, because it is a factor.
    /// </summary>
    private static float TempMultiplier => PlayerStatusController.InstanceOrNull is { } player ? player.tempAttackMultiplier : 1;

    /// <summary>The click of the beat with this number: higher with each one, up to a limit.</summary>
    public static void PlayRisingClick(int beat) =>
        AudioManager.PlayBeat("UI_Popup", MathF.Min(1 + BEAT_PITCH_STEP * beat, BEAT_PITCH_MAX), 0.5f);

    /// <summary>
    /// Does not wait for the end; a caller that needs the result listens to onCalculationComplete
    /// or awaits CalculateDamageAsync.
    /// </summary>
    public void StartCalculateDamage(Weapon weapon)
    {
        if (IsCalculating)
            Log.Warning("[WeaponCalculator] 已有计算正在进行中，忽略本次请求");
        else
            CalculateDamageAsync(weapon).Forget();
    }

    /// <summary>Null while another attack is being settled.</summary>
    public async Task<DamageContext?> CalculateDamageAsync(Weapon weapon)
    {
        if (IsCalculating)
        {
            Log.Warning("[WeaponCalculator] 已有计算正在进行中");
            return null;
        }
        // Set before the first await, so a second call that comes during a beat is turned away.
        IsCalculating = true;
        beatIndex = 0;
        var context = new DamageContext();
        try
        {
            onCalculationStart?.Invoke(weapon);
            await SettleAsync(weapon, context);
            onSpellCheck?.Invoke(context);
            TriggerWeaponDamageSkills(weapon, context);
            return context;
        }
        finally
        {
            // Reset before the event, so that a listener may start the next attack at once. After
            // a failure the context holds what was gathered up to then.
            IsCalculating = false;
            CurrentProcessingSlotIndex = -1;
            onCalculationComplete?.Invoke(context);
        }
    }

    private async Task SettleAsync(Weapon weapon, DamageContext context)
    {
        Dictionary<int, MistNumber> marks = WeaponManager.InstanceOrNull is { } weapons ? weapons.GetAllEquippedMarks() : [];
        // Makes a new list of the slots that hold a mark; InOrder may therefore rearrange it.
        List<WeaponSlot> slots = weapon.slots.FindAll(slot => marks.ContainsKey(slot.slotIndex));
        // A copy, so a blessing that changes the manager's list can't disturb the loop over it.
        List<RogueBuffBase> graces =
            RogueManager.InstanceOrNull is { } blessings ? [.. blessings.getRogueBuffList(BuffLogicType.GraceBuff)] : [];
        // With nothing to settle the display is not opened, but the spell check and the skills
        // still follow.
        if (slots.Count == 0 && graces.Count == 0 && IronCount == 0)
            return;

        BattleViews.OnScreen(screen => screen.StartCumulativeDisplay(AttackPower));
        // The order is part of the rules: graces come last and so find the slots' damage and the
        // iron multiplier already in place.
        await WalkSlotsAsync(InOrder(slots, weapon.calculationOrder), marks, context);
        await ApplyNumberTypeSettlementAsync();
        await ApplyBuffSettlementAsync(context, graces);
        await BattleViews.OnScreenAsync(screen => screen.FinalizeCumulativeDisplayAsync(EnemyMaxHealth));
    }

    /// <summary>
    /// Skills act after the total has been shown, so what they change in the context does not
    /// appear in the running display.
    /// </summary>
    private static void TriggerWeaponDamageSkills(Weapon weapon, DamageContext context)
    {
        foreach (IDamagePhaseSkill skill in weapon.skills.OfType<IDamagePhaseSkill>())
            skill.OnDamageCalculation(context);
    }

    /// <summary>Iron marks act from the draw and discard piles, not from the hand or a slot.</summary>
    private async Task ApplyNumberTypeSettlementAsync()
    {
        // Counted again after the walk, since the slots may have changed what lies in the piles.
        int ironCount = IronCount;
        if (ironCount < 1 || PlayerStatusController.InstanceOrNull is not { } player)
            return;
        // Hands over only the part above 1: two marks give 1.5625, so 0.5625. This happens once
        // for all of them, and the beats that follow are only for show.
        player.ModifyTempAttackMultiplier(NumberTypeSettlementRules.CalculateIronMultiplier(ironCount) - 1);
        await PresentIronSettlementBeatsAsync(ironCount);
    }

    private async Task PresentIronSettlementBeatsAsync(int ironCount)
    {
        Color color = MarkDialogStaticConfig.GetThemeColor(NumberType.Iron);
        for (int i = 0; i < ironCount; i++)
        {
            PlayBeatSfx();
            // If there is no screen, or it can't show the popup, a banner takes the place of both
            // popup and pause.
            if (BattleViews.Screen is { } screen && screen.ShowMarkBottleBeatPopup(IronBeatText, color))
                await BeatDelay(VALUE_BEAT_MS);
            else
                await UiPresentTool.showStatementBanner(IronBeatText, IronBannerSeconds, IronBannerSeconds);
        }
    }

    /// <summary>
    /// Compares damage and multiplier before and after each blessing, so that only those with a
    /// visible effect take up a beat.
    /// </summary>
    private static async Task ApplyBuffSettlementAsync(DamageContext context, List<RogueBuffBase> graces)
    {
        foreach (RogueBuffBase blessing in graces)
        {
            if (blessing is not { EnableStatus: true, rogueLogic: { } effect })
                continue;
            (float damageBefore, float multiplierBefore) = (context.currentDamage, TempMultiplier);
            try
            {
                // A blessing that fails is logged and passed over, and what it had changed by then
                // stays. A cancellation is not caught and ends the settlement.
                await effect.ApplyDamageContribution(context);
            }
            catch (Exception failure) when (failure is not OperationCanceledException)
            {
                Log.Error($"[WeaponCalculator] Buff {blessing.oId} ApplyDamageContribution failed", failure);
                continue;
            }

            bool addedDamage = MathF.Abs(context.currentDamage - damageBefore) > NoticeableChange;
            // The display shows the context's damage, so a change of the multiplier alone gets a
            // pause but no new total.
            if (addedDamage)
                ShowTotal(context);
            if (addedDamage || MathF.Abs(TempMultiplier - multiplierBefore) > NoticeableChange)
                await BeatDelay(VALUE_BEAT_MS);
        }
    }

    private static void ShowTotal(DamageContext context) =>
        BattleViews.OnScreen(screen => screen.AddToCumulativeDisplay(context.currentDamage));

    /// <summary>
    /// Counts up after use, so the first click has number 0.
    /// </summary>
    private void PlayBeatSfx() => PlayRisingClick(beatIndex++);

    private static Task BeatDelay(int beatMs) => Pace.After(beatMs);
}
