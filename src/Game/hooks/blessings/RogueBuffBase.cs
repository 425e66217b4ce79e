using System.Text.Json.Nodes;

namespace BuffSystem;

/// <summary>A blessing: a definition, or the player's own copy of one. What it does is its <see cref="rogueLogic"/>.</summary>
public class RogueBuffBase : BuffBase
{
    /// <summary>The order of a blessing that has no place yet, and of a callback that no blessing owns.</summary>
    public const int Unordered = int.MaxValue;

    /// <summary>Whoever raises <see cref="crysTalValue"/> adds the same amount to this parameter, and a restore adds it back.</summary>
    public const string ValueBonusParamKey = "__valueBonus";
    public const string TagsParamKey = "__tags";

    public BuffType rogueType;
    public RogueBuffRarity buffRarity = RogueBuffRarity.Common;
    public BuffLogicType rogueLogicType;

    /// <summary>Shared with the definition until the copy is set up.</summary>
    public RogueLogic rogueLogic = new();

    /// <summary>Tells owned copies apart; 0 until the run has issued one.</summary>
    public long InstanceId;

    /// <summary>False once a limited effect is spent.</summary>
    public bool EnableStatus = true;
    public List<RogueTagBasic> tags = [];

    /// <summary>What the blessing turns into when no slot is free.</summary>
    public int crysTalValue;

    private bool runtimeDefaultsCaptured;
    private int defaultCrystalValue;
    private bool defaultEnableStatus;
    private bool isInitialized;
    private bool isBound;

    public RogueBuffBase() => isPermanent = true;

    /// <summary>The place among the owned blessings of its kind, from 0, as the player arranged them.</summary>
    public int RuntimeOrder { get; set; } = Unordered;

    /// <summary>A copy of the record's definition in the record's state; null when the game has no such blessing.</summary>
    public static RogueBuffBase? FromRecord(Buff record)
    {
        if (AddressableResourceLoader<RogueBuffBase>.Instance.GetResource(record.Oid) is not { } buff)
            return null;
        buff.InstanceId = record.InstanceId;
        buff.RuntimeOrder = record.OrderIndex;
        buff.RestoreRogueBuff(record.BuffParam);
        record.BuffParam = buff.rogueLogic.BuffParam;
        return buff;
    }

    public Buff CreateBuffInfo() => new()
    {
        BuffName = ObjectName,
        BuffType = rogueType.ToString(),
        Oid = oId,
        BuffRarity = (int)buffRarity,
        BuffParam = rogueLogic.BuffParam,
        InstanceId = InstanceId,
        OrderIndex = RuntimeOrder,
    };

    /// <summary>Gives the copy an effect of its own, its description and its value.</summary>
    public virtual void InitialRogueBuff()
    {
        if (isInitialized)
            return;
        BecomeOwnCopy();
        matchLogic();
        isInitialized = true;
    }

    /// <summary>Makes the copy as the definition is. Its tags are dropped without being undone.</summary>
    public void ResetRuntimeState()
    {
        BecomeOwnCopy();
        isBound = isInitialized = false;
        crysTalValue = defaultCrystalValue;
        EnableStatus = defaultEnableStatus;
        tags.Clear();
        rogueLogic.ResetRuntimeState();
    }

    public void RestoreRogueBuff(JsonObject? savedParameters)
    {
        BecomeOwnCopy();
        if (savedParameters is not null)
            rogueLogic.RestoreParam(savedParameters);
        matchLogic();
        crysTalValue = int.CreateSaturating((long)crysTalValue + rogueLogic.GetParam(ValueBonusParamKey, 0));
        RestoreTags();
    }

    public async Task AddTagEffect(RogueTagBasic tag)
    {
        tag.BindOwner(this);
        await tag.receivingEffect();
        tags.Add(tag);
        if (rogueLogic.BuffParam[TagsParamKey] is not JsonArray names)
            rogueLogic.BuffParam[TagsParamKey] = names = [];
        names.Add((JsonNode)tag.GetType().Name);
    }

    public override bool OnBuffStart() => true;

    public override void OnBuffPause()
    {
    }

    public override void OnBuffResume()
    {
    }

    public override void OnBuffDestroy()
    {
    }

    public override async Task OnBuffEnable()
    {
        if (isBound)
            await rogueLogic.EnableEffect();
    }

    // No part waits for another or keeps it from running by failing: all callbacks are gone and all values taken back when it returns.
    public override Task OnBuffDisable() => Task.WhenAll(DisableLogic(), OnBuffWithdrawn());

    // Tags act from the moment at which they are attached, not only once the blessing is enabled.
    public override Task OnBuffWithdrawn() => Task.WhenAll(tags.ConvertAll(async tag => await tag.removingEffect()));

    /// <summary>Runs the one-time effect; after a prayer, the marks that it changed are shown.</summary>
    public override async Task OnApplyEffect()
    {
        Dictionary<int, MarkAttributeSnapshot> before = [];
        if (rogueLogicType == BuffLogicType.PrayerBuff)
            GamePlayInfo.CurrentOrNull?.RunMarkEntities.ForEach(mark => before[mark.uid] = new MarkAttributeSnapshot(mark));
        if (isBound)
            await rogueLogic.OnApplyEffect();
        if (before.Count > 0)
            await PlayChangedMarkFeedbackIfNeeded(before);
    }

    private static async Task PlayChangedMarkFeedbackIfNeeded(Dictionary<int, MarkAttributeSnapshot> before)
    {
        List<int> changed =
        [
            .. GamePlayInfo.Current.RunMarkEntities
                .Where(mark => before.TryGetValue(mark.uid, out MarkAttributeSnapshot? old) && !old.Matches(mark))
                .Select(mark => mark.uid),
        ];
        if (changed.Count > 0 && GameManager.InstanceOrNull is { } flow)
            await flow.PlayChangedMarksFeedbackAsync(changed);
    }

    private async Task DisableLogic()
    {
        if (isBound)
            await rogueLogic.DisableEffect();
    }

    private void BecomeOwnCopy()
    {
        if (!runtimeDefaultsCaptured)
        {
            runtimeDefaultsCaptured = true;
            defaultCrystalValue = crysTalValue;
            defaultEnableStatus = EnableStatus;
        }
        EnsureRuntimeLogicIsolated();
    }

    private void EnsureRuntimeLogicIsolated()
    {
        if (rogueLogic.OwnerBuff == this)
            return;
        rogueLogic = rogueLogic.CloneForRuntimeInstance();
        rogueLogic.linkBuffSO(this);
    }

    private void matchLogic()
    {
        isBound = true;
        description = rogueLogic.GetDescription();
        matchProperityToReadyDictionary();
        crysTalValue = DungeonShopManager.getRogueBuffBoughtPrice(this, discountEnable: false, applyMagicScent: false) / 2;
    }

    private void RestoreTags()
    {
        tags.Clear();
        foreach (JsonNode? name in rogueLogic.BuffParam[TagsParamKey] as JsonArray ?? [])
        {
            if (RogueTagBasic.CreateByTypeName(name?.ToString()) is not { } tag)
                continue;
            tag.BindOwner(this);
            tags.Add(tag);
            Guard.RunAsync(tag.restoreEffect).Forget();
        }
    }

    private sealed class MarkAttributeSnapshot(MarkEntity mark)
    {
        private readonly int markNumber = mark.markNumber;
        private readonly ColorType colorType = mark.colorType;
        private readonly NumberEffect numberEffect = mark.numberEffect;
        private readonly List<NumberType> numberTypes = [.. mark.numberType];

        public bool Matches(MarkEntity now) =>
            now.markNumber == markNumber && now.colorType == colorType && now.numberEffect == numberEffect
            && now.numberType.SequenceEqual(numberTypes);
    }
}
