namespace KelmoroScript.Model;

/// <summary>The offers that are open in the room, kept so that a restarted game shows the same ones.</summary>
public sealed class RewardSelectionRuntimeData
{
    public bool buffOfferActive;
    public int buffDropIndex = -1;
    public DropType buffDropType;
    public BuffType buffType;
    public BuffLogicType buffLogicType;
    public int buffRerollCount;
    public bool isRandomMixedOffer;
    public List<int> buffOfferOids = [];
    public bool markOfferActive;
    public List<MarkEntityDO> markOfferEntities = [];

    /// <summary>What was offered for other drops of the room, and has not been decided.</summary>
    public List<RewardSelectionRuntimeData> otherBuffOffers = [];

    public List<RogueBuffBase> GetOfferedBuffs() =>
        [.. buffOfferOids.Select(oid => AddressableResourceLoader<RogueBuffBase>.Instance.GetResource(oid)).OfType<RogueBuffBase>()];

    /// <summary>Makes room for the offer of another drop.</summary>
    public void PutBuffOfferAside()
    {
        if (!buffOfferActive)
            return;
        RewardSelectionRuntimeData aside = Clone();
        aside.ClearMarkOffer();
        aside.otherBuffOffers.Clear();
        otherBuffOffers.Add(aside);
        buffOfferActive = false;
    }

    public void ClearBuffOffer()
    {
        buffOfferActive = false;
        buffDropIndex = -1;
        buffDropType = DropType.BUFF;
        buffType = BuffType.DEFAULT;
        buffLogicType = BuffLogicType.GraceBuff;
        buffRerollCount = 0;
        buffOfferOids.Clear();
        isRandomMixedOffer = false;
    }

    public void ClearMarkOffer()
    {
        markOfferActive = false;
        markOfferEntities.Clear();
    }

    public void Clear()
    {
        ClearBuffOffer();
        ClearMarkOffer();
        otherBuffOffers.Clear();
    }

    public RewardSelectionRuntimeData Clone()
    {
        var copy = (RewardSelectionRuntimeData)MemberwiseClone();
        copy.buffOfferOids = [.. buffOfferOids];
        copy.markOfferEntities = [.. markOfferEntities.Select(mark => mark.Copy())];
        copy.otherBuffOffers = otherBuffOffers.ConvertAll(offer => offer.Clone());
        return copy;
    }
}
