/*
 * Trades a fixed amount of energy for a fixed amount of crystals, which the shop manager carries
 * out. ActAsync lets one exchange run at a time and turns to Refuse when energy is short. The
 * board's tint shows whether the trade is possible and follows the player's energy while the
 * button is enabled.
 */
namespace Game;

/// <summary>The keeper buys energy, as often as it lasts.</summary>
public sealed class EnergyToCrystalButtonCtrl : ShopActionButton
{
    public const string ButtonName = "ExchangeEnergy";

    private const int EnergyCost = 50;
    private const int CrystalReward = 25;
    private const float FlashDuration = 0.25f;

    private static readonly Color InsufficientColor = new(0.88f, 0.5f, 0.5f);

    /// <summary>
    /// Set while an exchange is awaited, so that a second tap does not start another.
    /// </summary>
    private bool isExchanging;

    /// <summary>
    /// False as well when there is no player status to ask.
    /// </summary>
    public override bool IsAffordable => PlayerStatusController.InstanceOrNull is { actionPoint: >= EnergyCost };

    protected override string Title => "兑换水晶";

    protected override string Explanation => $"消耗{EnergyCost}点能量兑换{CrystalReward}水晶";

    private Image Board => Object.Get<Image>()!;

    protected override void LayOutPrice(PriceLine line)
    {
        line.Amount("piece/fire #6CB6FF", 60, AmountLettering.In("#B5DAFF"), $"{EnergyCost}");
        line.Icon("market/pointer", 34);
        line.Amount(PriceLine.CrystalPicture, 60, AmountLettering.In("#D4FFF8"), $"{CrystalReward}");
    }

    protected override async Task ActAsync()
    {
        if (isExchanging)
            return;

        if (!IsAffordable)
        {
            Refuse();
            return;
        }

        isExchanging = true;
        // The finally frees the button even when the exchange throws; without it every later tap
        // would be ignored.
        try
        {
            if (await DungeonShopManager.Instance.ExchangeEnergyAsync(EnergyCost, CrystalReward, Object))
                AudioManager.PlaySfx("SFX_Reward_Get");
        }
        finally
        {
            isExchanging = false;
        }
    }

    /// <summary>
    /// Ends a flash still running, then starts from a paler tint, 60% of the way to white, and
    /// darkens again. ShowTint has the last word, since energy may have changed meanwhile.
    /// </summary>
    protected override void Refuse()
    {
        AudioManager.PlaySfx("UI_Error");
        Tremble(3);
        Tween.KillAll(Board);
        Board.Color = Color.Lerp(InsufficientColor, Color.White, 0.6f);
        Board.ColorTo(InsufficientColor, FlashDuration).WithEase(Ease.InQuad).Unscaled().OnComplete(ShowTint);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlayerStatusController.OnActionPointChanged += HandleEnergyChanged;
        ShowTint();
    }

    protected override void OnDisabled()
    {
        PlayerStatusController.OnActionPointChanged -= HandleEnergyChanged;
        base.OnDisabled();
    }

    private void HandleEnergyChanged(int energy, int most, int change) => ShowTint();

    private void ShowTint() => Board.Color = IsAffordable ? Color.White : InsufficientColor;
}
