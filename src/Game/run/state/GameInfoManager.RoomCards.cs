/*
 * Sets up the current room from the chosen card and draws the cards for the room after it.
 * GenerateCurrentRoomData fills the room, books it for pacing and calls GenerateRoomChoices. That
 * gives one card for a fixed kind; otherwise it rolls kinds by weight, one card at a time, under
 * the limits of AllowedKinds, and may turn one card into a random room. The order matters, because
 * the draw reads the current room's kind and the counts just booked.
 */
namespace KelmoroScript.SceneSystem;

// The current room, and the cards that offer the room after it.
public sealed partial class GameInfoManager
{
    public const int RandomRoomConvertPercent = 30;
    public const int FirstRoomNormalEnemyCount = 2;

    private const int RoomCardCount = 3;
    private const int MaxNonCombatCards = 2;
    private const int TriesForUniqueCard = 10;

    /// <summary>
    /// BOSS belongs to none of the three groups here, so code that means it as well, such as
    /// RestsDeserved, has to name it.
    /// </summary>
    public static bool IsCombatRoom(RoomType kind) => kind == RoomType.NORMAL || IsChallengeRoom(kind);

    public static bool IsChallengeRoom(RoomType kind) => kind is RoomType.DUAL_CHALLENGE or RoomType.ELITE_CHALLENGE;

    public static bool IsNonCombatRoom(RoomType kind) => kind is RoomType.TRADE or RoomType.WORKSHOP or RoomType.EVENT;

    /// <summary>The gods whose blessings the drops offer, like "1,4".</summary>
    public static string GetBuffSignature(IEnumerable<ResolvedDropItem>? drops) =>
        string.Join(",", (drops ?? []).Where(drop => drop.Type.IsBlessing()).Select(drop => (int)drop.BuffType).Order());

    /// <summary>A normal room when no allowed kind has any weight.</summary>
    public static RoomType RollWeightedRoomType(Dictionary<RoomType, float> weights, Func<RoomType, bool> isAllowed)
    {
        // Kinds with zero weight are dropped first, so neither the walk nor the fallback at the
        // end can return one. With NORMAL 50 and TRADE 10, a draw of 0.9 gives 54; taking off 50
        // leaves 4, taking off 10 goes below zero, and TRADE is returned.
        var candidates = weights.Where(kind => kind.Value > 0 && isAllowed(kind.Key)).ToList();
        if (candidates.Count == 0)
            return RoomType.NORMAL;
        float rest = Chance.Rules.Value() * candidates.Sum(kind => kind.Value);
        foreach ((RoomType kind, float weight) in candidates)
        {
            rest -= weight;
            if (rest <= 0)
                return kind;
        }
        // Rounding has left a crumb.
        return candidates[^1].Key;
    }

    public static RoomSelectParam BuildRandomRoomParam()
    {
        // The card keeps the kind NORMAL, so pacing books it like any normal room. Only its flags,
        // name and drops set it apart.
        RoomSelectParam card = CardOf(RoomType.NORMAL, RoomConfigLoader.GetTypeConfig(RoomType.NORMAL) ?? new RoomTypeConfig());
        card.DisplayName = "随机房间";
        card.HasCombat = card.IsRandomRoom = true;
        card.ResolvedDrops = [new ResolvedDropItem { Type = DropType.BUFF, IsRandomBuffOffer = true }];
        return card;
    }

    /// <summary>Makes the card's room the current one, and draws the cards for the next.</summary>
    public void GenerateCurrentRoomData(RoomSelectParam card)
    {
        CurrentRoomData room = Room;
        int index = Save.RoomIndex;
        List<int> curve = Data.EnemyDungeonParams;
        room.ResetRoomData();
        // A quadratic in the room index with integer division; a divisor of 0 gives 0 health
        // instead of an exception. With the curve 2, 10, 300, 3 and index 4 this is ((2 * 4 + 10)
        // * 4 + 300) / 3 = 124, and the attack below is cut to 12. The curve needs at least four
        // entries.
        room.EnemyInitHealthPoint = curve[3] == 0 ? 0 : ((curve[0] * index + curve[1]) * index + curve[2]) / curve[3];
        room.EnemyInitAttackPower = (int)(room.EnemyInitHealthPoint * 0.1);
        room.NormalEnemyCount = card.NormalEnemyCount;
        room.EliteEnemyCount = card.EliteEnemyCount;
        room.MinionEnemyCount = card.NormalEnemyCount + card.EliteEnemyCount;
        room.CurrentMinionEnemyIndex = 1;
        room.RoomType = card.RoomType;
        room.HasCombat = card.HasCombat;
        room.PrayerEligible = card.PrayerEligible;
        room.IsRandomRoom = card.IsRandomRoom;
        room.DropItems = card.ResolvedDrops.FindAll(drop => drop.Type != DropType.TRADE);
        // Has to run before the cards are drawn, or their weights would miss this room's fatigue
        // and counts. The room's kind must be set by then too, since the draw reads it.
        UpdateRoomPacingState(card.RoomType, index);
        room.ToChooseRoomCategoryList = GenerateRoomChoices(RoomCardCount);
    }

    /// <summary>A single card when the next room has a fixed kind.</summary>
    public List<RoomSelectParam> GenerateRoomChoices(int count)
    {
        int next = Save.RoomIndex + 1;
        // A fixed room returns early, so it leaves the event offer tally unchanged.
        if (RoomConfigLoader.GetSpecifiedRoomType(next) is { } fixedKind)
        {
            RoomSelectParam only = BuildRoomParam(fixedKind);
            // The run ends with the last room, and of all that a guardian leaves only gold is worth anything then.
            if (next == FinalRoomIndex)
                only.ResolvedDrops.RemoveAll(drop => drop.Type != DropType.GOLD);
            return [only];
        }

        Dictionary<RoomType, float> weights = BuildEffectiveRoomWeights(next);
        // A score of 3 or more owes one rest, and above 3 a boss or challenge room owes two. The
        // cap keeps the draw from insisting on rests it cannot find: two owed with only TRADE
        // above zero becomes one.
        int restsRequired = Math.Min(RestsDeserved(), weights.Count(kind => IsNonCombatRoom(kind.Key) && kind.Value > 0));
        List<RoomSelectParam> cards = [];
        HashSet<string> signatures = [];
        while (cards.Count < count)
        {
            // The allowed kinds are worked out anew for each card, because they depend on those
            // already drawn.
            RoomType kind = RollWeightedRoomType(weights, AllowedKinds(cards.ConvertAll(card => card.RoomType), count, restsRequired));
            cards.Add(BuildUniqueRoomParam(kind, signatures, TriesForUniqueCard));
        }
        TryConvertOneRoomToRandom(cards);
        // Judged after the conversion, so the tally follows the cards as offered. During a restore
        // the saved draw has already been counted, and counting again would shift the gap.
        if (!IsRestoringDungeonRun)
            UpdateEventOfferPacing(RoomConfigLoader.GetZoneFromRoomIndex(next), cards.Exists(card => card.RoomType == RoomType.EVENT));
        return cards;
    }

    public RoomSelectParam BuildRoomParam(RoomType kind)
    {
        // Without a config the card still counts as combat, so the run can go on, though no waves
        // supply enemies.
        if (RoomConfigLoader.GetTypeConfig(kind) is not { } config)
        {
            Log.Warning($"[GameInfoManager] No config found for RoomType: {kind}");
            return CardOf(kind, new RoomTypeConfig { hasCombat = true });
        }
        RoomSelectParam card = CardOf(kind, config);
        card.ResolvedDrops = ResolveDropTemplates(config.dropTemplates);
        // The roll looks at the resolved drops, so they have to be set first.
        card.PrayerEligible = RollPrayerEligible(kind, card.ResolvedDrops);
        if (card.PrayerEligible)
            card.DisplayName = "祈愿怪物房间";
        return card;
    }

    /// <summary>A card that offers other gods than the cards before it, if the tries find one.</summary>
    public RoomSelectParam BuildUniqueRoomParam(RoomType kind, HashSet<string> usedSignatures, int maxTries)
    {
        for (int failures = 0; ; failures++)
        {
            RoomSelectParam card = BuildRoomParam(kind);
            string gods = GetBuffSignature(card.ResolvedDrops);
            // Add returns false for a signature already used. Cards without blessings are compared
            // by kind instead. With 10 tries up to 11 cards are built, and the last is taken even
            // if it repeats.
            if (usedSignatures.Add(gods == "" ? $"TYPE:{kind}" : gods) || failures >= maxTries)
                return card;
        }
    }

    public RoomSelectParam BuildFirstRoomParam()
    {
        RoomSelectParam card = BuildRoomParam(RoomType.NORMAL);
        card.NormalEnemyCount = FirstRoomNormalEnemyCount;
        return card;
    }

    public void TryConvertOneRoomToRandom(List<RoomSelectParam> cards)
    {
        var graces = Run.SelectedGraceBuffDict.Values;
        // The gate comes before the percent roll, so a closed gate uses up no random number.
        if (!RandomRoomService.IsGateOpen(graces.Count, graces.CountBy(grace => grace.rogueType).ToDictionary(), cards))
            return;
        // Draws from 0 to 29 convert a card, and at most one card is replaced in the given list.
        if (Chance.Rules.Range(0, 100) >= RandomRoomConvertPercent)
            return;
        if (RandomRoomService.GetConvertibleRoomIndices(cards) is { Count: > 0 } places)
            cards[Chance.Rules.Pick(places)] = BuildRandomRoomParam();
    }

    private static RoomSelectParam CardOf(RoomType kind, RoomTypeConfig config) => new()
    {
        RoomType = kind,
        DisplayName = string.IsNullOrEmpty(config.displayName) ? kind.ToString() : config.displayName,
        HasCombat = config.hasCombat,
        NormalEnemyCount = config.enemyWaves.Sum(wave => wave.normalCount),
        EliteEnemyCount = config.enemyWaves.Sum(wave => wave.eliteCount),
        RarityBoostPercent = config.rarityBoost,
    };

    /// <summary>How many cards without a fight a tired player is owed.</summary>
    private int RestsDeserved() => Save.RoomFatigueScore switch
    {
        > 3 when Room.RoomType == RoomType.BOSS || IsChallengeRoom(Room.RoomType) => MaxNonCombatCards,
        > 2 => 1,
        _ => 0,
    };

    /// <summary>Among the cards there is always a normal room, at most one challenge, and no kind without a fight twice.</summary>
    private static Func<RoomType, bool> AllowedKinds(List<RoomType> drawn, int count, int restsRequired)
    {
        int left = count - drawn.Count;
        int rests = drawn.Count(IsNonCombatRoom);
        // This outranks the owed rests, so the last free place goes to a normal room if none has
        // been drawn yet.
        if (left == 1 && !drawn.Contains(RoomType.NORMAL))
            return kind => kind == RoomType.NORMAL;
        // When the owed rests need every place left, nothing else may be drawn. With three cards,
        // two owed and a normal room first, both remaining cards must be rests of different kinds.
        if (restsRequired - rests >= left)
            return IsNewRest;
        // Two owed rests and the normal room already fill three cards, which leaves no place for a
        // challenge.
        bool allowsChallenge = !drawn.Exists(IsChallengeRoom) && restsRequired < MaxNonCombatCards;
        return kind => kind == RoomType.NORMAL || IsNewRest(kind) && rests < MaxNonCombatCards || IsChallengeRoom(kind) && allowsChallenge;

        bool IsNewRest(RoomType kind) => IsNonCombatRoom(kind) && !drawn.Contains(kind);
    }
}
