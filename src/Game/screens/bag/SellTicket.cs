namespace Game;

/// <summary>A wax ticket that sticks its point into a slot and offers to buy what lies there.</summary>
public sealed class SellTicket : Component
{
    public const string ButtonName = "SellButton";

    private const float Overshoot = 1.15f;
    private const float GrowSeconds = 0.2f;
    private const float SettleSeconds = 0.1f;

    public Button button = null!;

    private Label price = null!;
    private int offered;

    /// <summary>Hands the goods over for a price, and tells what was really paid. False when the sale is refused.</summary>
    public delegate Task<bool> Sale(int price, Action<int> onPaid);

    public static bool IsShopBuying => RunningShopPanelCtrl.IsShopVisible && RunningShopPanelCtrl.IsSellMode;

    /// <summary>It starts hidden. The finger may miss it by half a slot upwards or downwards.</summary>
    /// <param name="x">Of its left edge, from that of a slot of 116.</param>
    public static SellTicket AddTo(SceneObject slot, float x, bool pointsRight, Action sell)
    {
        SceneObject root = slot.Box(ButtonName, (x, 0, 108, 116)).Add<Image>(touch => touch.Color = Color.Clear).Object;
        root.Active = false;
        root.Picture("Ticket", (0, 20, 108, 60), pointsRight ? "ui/ticket/right" : "ui/ticket/left");
        return root.Add<SellTicket>(ticket =>
        {
            ticket.button = root.AsButton(sell);
            ticket.price = root.Label("Price", (pointsRight ? -10 : 2, 20, 108, 60), Lettering.Number.At(34).Outlined(2.5f).In("#E2FFFA"));
        });
    }

    /// <summary>A price below 1 takes the ticket away.</summary>
    public void Offer(int crystals, bool animated)
    {
        offered = crystals;
        bool appears = crystals > 0 && !Object.Active;
        Object.Active = crystals > 0;
        price.Text = $" +{crystals}";
        if (!appears)
            return;
        Object.LocalScale = Vector2.One;
        if (animated)
            StartRoutine(SlotMotion.PopIn(Object, Overshoot, GrowSeconds, SettleSeconds));
    }

    /// <summary>Ends when the crystals have flown to their counter. The ticket takes no tap while the sale is made.</summary>
    public async Task SellAsync(Sale sale)
    {
        if (!button.Interactable || offered < 1)
            return;
        Vector3 from = Object.Parent!.Position;
        using var gain = CurrencyGainPresentation.Begin(Currencies.CrystalOid, offered);
        button.Interactable = false;
        try
        {
            if (!await sale(offered, gain.Capture))
                return;
        }
        finally
        {
            button.Interactable = true;
        }

        gain.Seal();
        AudioManager.PlaySfx("SFX_Reward_Get");
        if (RunningShopPanelCtrl.ActiveInstance is { } shop)
            shop.RefreshAffordabilityState();
        await ObjectFlyAnimator.PlayUiCurrencyFlyAsync(from, fromCounter: false, currencyPresentation: gain);
    }
}
