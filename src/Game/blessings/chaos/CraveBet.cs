/*
 * Answers the gain of a blessing below legendary with a second one of the same god and kind, and
 * charges crystals for it. CraveConsume draws the extra, BurstInAsync adds it, and a depth counter
 * shared by the copies keeps that addition from setting off another.
 */
namespace Game;

/// <summary>手不听话</summary>
public sealed class CraveBet : HookedBlessing
{
    private const int Price = 200;

    /// <summary>Shared by all copies: what one of them brings tempts none of them again.</summary>
    private static readonly GameLocal<int> nestedCraveGainDepth = new(() => 0);

    public override string GetDescription() =>
        $"获得传说以下稀有度祝福时，随机获得{Number(1)}个与所获祝福同派系的传说以下稀有度祝福，奇物水晶{Signed(-Price)}（不低于0）";

    protected override void Listen(BlessingHooks on) => on.BlessingGained(CraveConsume);

    private async Task CraveConsume(RogueBuffBase gained)
    {
        // The extra blessing may raise this same hook while it is being added; the depth is above
        // zero then, which stops the chain.
        if (nestedCraveGainDepth.Value > 0 || !gained.IsBelowLegendary)
            return;
        RogueBuffRarity rarity = Chance.Rules.Pick([RogueBuffRarity.Common, RogueBuffRarity.Rare, RogueBuffRarity.Epic]);
        // Neither the blessing just gained nor this one may be drawn as the extra.
        HashSet<int> excluded = [gained.oId, OwnerBuff!.oId];
        if (Flow.GetBuffObject(gained.rogueType, gained.rogueLogicType, rarity, excluded, RogueBuffRarity.Epic) is not { } extra)
            return;

        // A failed addition ends here, ahead of the charge, so the price is paid for a blessing
        // that really came.
        if (await BurstInAsync(extra) != RogueBuffAddResult.Added)
        {
            await Say("已满");
            return;
        }
        await ChargeCrystalsAsync(Price);
        await Say("获得额外祝福");
    }

    private async Task<RogueBuffAddResult> BurstInAsync(RogueBuffBase extra)
    {
        RogueBuffDisplayPanel? bar = RogueBuffDisplayPanel.Instance;
        if (bar != null && SlotPosition is { } slot)
            bar.PrayerBurstOrigin = slot;
        nestedCraveGainDepth.Value++;
        try
        {
            return await Blessings.AddRogueBuff(extra);
        }
        finally
        {
            // Lowered in the finally block because a depth left above zero after an exception
            // would silence the craving from then on.
            nestedCraveGainDepth.Value--;
            if (bar != null)
                await Guard.RunAsync(bar.FlushPrayerBurstAsync);
        }
    }
}
