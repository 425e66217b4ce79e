/*
 * Applies a mark's number type to the player when HandleNumberTypeAsync is awaited: it picks one
 * handler, which changes attack power, the temporary attack multiplier or health. Electro and heal
 * take their amount from ValueOf, while the other types work with fixed numbers, a roll or the
 * default mark number. Blackened also alters the mark itself, and boom hands the mark's uid to the
 * deck service for the end of the round.
 */
namespace KelmoroScript.SceneSystem;

/// <summary>What a mark's number type does to the player when its slot is resolved.</summary>
public sealed partial class GameManager
{
    private const float BurnShareOfMaxHealth = 0.1f;
    private const float BurnAttackBonus = 0.5f;
    private const int HighestLuckyRoll = 5;
    private const int LuckyCrystals = 10;
    private const int BlackenedAttackPower = 20;
    private const float BoomAttackBonus = 2;

    /// <summary>Stands in for the value of marks that carry no number.</summary>
    private static int DefaultMarkNumber => (Run.MarkContainerSo ?? Run.SelectedMarkContainer)?.DefaultMarkNumber ?? 0;

    public static float GetRuntimeMistNumberValue(MistNumber? mark) => WeaponSlotUICtrl.GetRuntimeMarkValue(mark);

    /// <summary>The player ends the turn.</summary>
    public void AttackEnemy() => BattleController.Instance.AttackEnemy();

    /// <returns>The roll of a lucky mark; 0 for any other.</returns>
    public async Task<int> HandleNumberTypeAsync(NumberType type, MistNumber mark)
    {
        // A type without a case here, Normal among them, changes nothing and yields 0.
        switch (type)
        {
            case NumberType.Electro:
                HandleElectro(mark);
                break;
            case NumberType.Burn:
                await HandleBurn(mark);
                break;
            case NumberType.Heal:
                await HandleHeal(mark);
                break;
            case NumberType.Lucky:
                return await HandleLucky(mark);
            case NumberType.Blackened:
                HandleBlackened(mark);
                break;
            case NumberType.Boom:
                await HandleBoomAsync(mark);
                break;
        }
        return 0;
    }

    public void HandleNormal(MistNumber mark)
    {
    }

    public void HandleElectro(MistNumber mark) => Player.ModifyAttackPower(ValueOf(mark));

    /// <summary>Never costs the last hit point.</summary>
    public async Task HandleBurn(MistNumber mark)
    {
        PlayerStatusController player = Player;
        // At 30 of 200 health the loss is min(29, 20) = 20; at 5 it is min(4, 20) = 4. At 1 there
        // is nothing to lose, so the health call is skipped, yet the attack bonus below is still
        // given.
        float loss = MathF.Min(player.healthPoints - 1, player.maxHealthPoints * BurnShareOfMaxHealth);
        if (loss > 0)
            await player.ModifyHealthPoints(-loss);
        player.ModifyTempAttackMultiplier(BurnAttackBonus);
    }

    public Task HandleHeal(MistNumber mark) => Player.ModifyHealthPoints(ValueOf(mark));

    /// <returns>The attack power that was rolled.</returns>
    public async Task<int> HandleLucky(MistNumber mark)
    {
        // The upper end of Range is exclusive, hence the + 1: the roll is 1 to 5.
        int roll = Chance.Rules.Range(1, HighestLuckyRoll + 1);
        Player.ModifyAttackPower(roll);
        await CrystalGainPresenter.GainNormalFromMistNumberAsync(LuckyCrystals, mark, 1);
        return roll;
    }

    public void HandleBlackened(MistNumber mark)
    {
        mark.colorType = ColorType.None;
        // A mark without a number gives twice the default instead, so a default of 7 adds 14.
        Player.ModifyAttackPower(mark.markType == MarkType.Number ? BlackenedAttackPower : 2 * DefaultMarkNumber);
    }

    public Task HandleBoomAsync(MistNumber mark)
    {
        Player.ModifyTempAttackMultiplier(BoomAttackBonus);
        // Either way the bonus is granted; only a mark that is not eternal is registered for the
        // end of the round.
        if (mark.numberEffect == NumberEffect.Eternity)
            MarkEffectPresentation.PlayEternityOnMark(mark);
        else
            MarkDeckService.Instance.RegisterBoomForEndOfRound(mark.uid);
        return Task.CompletedTask;
    }

    public Task PlayChangedMarksFeedbackAsync(IReadOnlyList<int> uids) => GameInfoManager.IsPreparingFreshRunState
        ? Task.CompletedTask
        : BattleViews.OnScreenAsync(screen => screen.PlayChangedMarksFeedbackAsync(uids));

    /// <summary>
    /// The default is 0 when no mark container is set, and such a mark then adds nothing.
    /// </summary>
    private static float ValueOf(MistNumber mark) => mark.markType == MarkType.Number ? GetRuntimeMistNumberValue(mark) : DefaultMarkNumber;
}
