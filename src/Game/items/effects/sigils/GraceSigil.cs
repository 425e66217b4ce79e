namespace Game;

/// <summary>Any grace, of this rarity while there is one; crystals when there is none or no slot for it.</summary>
public abstract class GraceSigil(RogueBuffRarity rarity, int crystals) : OperationScript
{
    public override async Task DoEffectAsync(ItemUseContext context)
    {
        bool isBarFull = RogueManager.Instance.getRogueBuffList(BuffLogicType.GraceBuff).Count >= GamePlayInfo.Current.MaxGraceBuffNum;
        if (isBarFull || GameManager.Instance.GetBuffObject(BuffType.DEFAULT, BuffLogicType.GraceBuff, rarity) is not { } grace)
        {
            await UsedSlot.PayCrystalsAsync(crystals);
            return;
        }

        RogueBuffDisplayPanel? bar = RogueBuffDisplayPanel.Instance;
        if (bar != null && UsedSlot.Position is { } slot)
            bar.PrayerBurstOrigin = slot;
        await RogueManager.Instance.AddRogueBuff(grace);
        if (bar != null)
            await Guard.RunAsync(bar.FlushPrayerBurstAsync);
    }
}
