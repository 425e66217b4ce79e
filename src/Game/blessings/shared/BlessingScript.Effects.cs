namespace Game;

// What blessings give and take, each with the popup that belongs to it. A bonus of 0.5 multiplies by 1.5.
public abstract partial class BlessingScript
{
    protected static void Tell(string news) => UiPresentTool.showRewardToast(news).Forget();

    /// <summary>This share of the maximum, or as much of it as leaves one hit point.</summary>
    protected static float BearableLoss(float share) => MathF.Max(0, MathF.Min(share * Player.maxHealthPoints, Player.healthPoints - 1));

    protected static Task RaiseHealthAsync(float maximum, float healing)
    {
        Player.ModifyMaxHealthPointsFlat(maximum);
        return Player.ModifyHealthPoints(healing);
    }

    /// <summary>A restart adds the parameter to the value again.</summary>
    protected static void RaiseValue(RogueBuffBase blessing, int crystals)
    {
        blessing.crysTalValue += crystals;
        blessing.rogueLogic.SetParam(RogueBuffBase.ValueBonusParamKey, ValueAddedTo(blessing) + crystals);
    }

    protected static int ValueAddedTo(RogueBuffBase blessing) => blessing.rogueLogic.GetParam(RogueBuffBase.ValueBonusParamKey, 0);

    /// <summary>For the damage pass, which keeps its own beat and waits for no popup.</summary>
    protected Task ContributeBonus(float bonus)
    {
        if (bonus < Negligible)
            return Task.CompletedTask;
        Player.ModifyTempAttackMultiplier(bonus);
        SayOfMultiplier($"×{1 + bonus:0.##}").Forget();
        return Task.CompletedTask;
    }

    /// <inheritdoc cref="ContributeBonus"/>
    protected Task ContributeDamage(DamageContext context, float damage)
    {
        if (damage == 0)
            return Task.CompletedTask;
        context.AddDamage(damage);
        Say(BuffEffectType.AttackPowerAddition, damage).Forget();
        return Task.CompletedTask;
    }

    protected Task MultiplyThisAttackAsync(float bonus)
    {
        Player.ModifyTempAttackMultiplier(bonus);
        return SayFactor(1 + bonus);
    }

    protected Task MultiplyForGoodAsync(float bonus)
    {
        Player.ModifyAttackMultiplier(bonus);
        return SayFactor(1 + bonus);
    }

    protected Task ChangePowerAsync(float change, string format = "F0")
    {
        Player.ModifyAttackPower(change);
        return Say(BuffEffectType.AttackPowerAddition, change, format);
    }

    protected async Task ChangeHealthAsync(float change)
    {
        await Player.ModifyHealthPoints(change);
        await Say(BuffEffectType.HealthAddition, change);
    }

    protected Task GrowAndHealAsync(float maximum, float healing)
    {
        Player.ModifyMaxHealthPointsFlat(maximum);
        return ChangeHealthAsync(healing);
    }

    /// <summary>Takes as much of the price as the player has.</summary>
    protected Task ChargeCrystalsAsync(int price)
    {
        int paid = Math.Min(Crystals, price);
        Bag.LostCrystal(paid);
        return Say(BuffEffectType.CrystalAddition, -paid);
    }

    /// <returns>False when the bag has no room.</returns>
    protected Task<bool> GiveItemAsync(int oid, int count = 1) => Bag.ObtainItemByOid(oid, count, SlotPosition);

    protected async Task GiveOrbAsync()
    {
        await GiveItemAsync(ItemSO.ShopOrbOid);
        await Say("命运变换球+1");
    }

    /// <summary>The items that come into the bag meanwhile burst out of this blessing's slot together.</summary>
    protected async Task BurstItemsAsync(Func<Task> give)
    {
        DungeonInventoryPanel? strip = DungeonInventoryPanel.Instance;
        if (strip != null && SlotPosition is { } slot)
            strip.ItemBurstOrigin = slot;
        try
        {
            await give();
        }
        finally
        {
            if (strip != null)
                await Guard.RunAsync(strip.FlushItemBurstAsync);
        }
    }

    protected async Task UseSigilAsync(int oid, string name)
    {
        await Bag.UseItemDirectly(oid);
        await Say($"使用{name}");
    }
}
