namespace Game;

/// <summary>
/// Holds the game to its bargains: who pays or uses up something gains something by it, whatever else they carry. Else it
/// should have been refused before.
/// </summary>
internal sealed class BargainWitness
{
    private readonly Action<string> report;
    private readonly List<string> deeds = [];
    private bool hasReceivedCrystals;
    private Account? before;

    public BargainWitness(Action<string> report)
    {
        this.report = report;
        GamePlayInfo.OnCrystalObtainAfter += (_, _, change) => hasReceivedCrystals |= change > 0;
    }

    /// <summary>The player is about to act: all that came of the last gesture has come.</summary>
    /// <param name="deed">What the player has done since the last call.</param>
    /// <param name="isChoosing">A choice stands open that may belong to the bargain.</param>
    public void NoteRest(string deed, bool isChoosing)
    {
        var now = new Account();
        deeds.Add(deed);
        if (before is not null && now.IsSameTurnAs(before) && !hasReceivedCrystals && !now.HasMoreThan(before))
        {
            List<string> spent = now.WhatIsMissingFrom(before);
            if (spent.Count > 0 && isChoosing && !now.HasRerolledSince(before))
                return;
            if (spent.Count > 0)
                report($"[BargainWitness] {string.Join(", ", deeds)} took {string.Join(", ", spent)}, and nothing came of it: {now}");
        }
        Forget();
        before = now;
    }

    /// <summary>Something else than the player's deeds has changed what they have.</summary>
    public void Forget()
    {
        before = null;
        hasReceivedCrystals = false;
        deeds.Clear();
    }

    /// <summary>What can be paid or got, each thing with its number, and all the rest, where any change is a gain.</summary>
    private sealed class Account
    {
        // What is counted here, and what only vanishes from the room when it is taken.
        private static readonly string[] notInTheRest =
            ["crystals", "energy", "health", "bag", "blessings", "drops", "marks on offer", "healing on offer", "stall"];

        private readonly Dictionary<string, float> means = [];
        private readonly Dictionary<string, float> offers = [];
        private readonly List<string> prayers = [.. GamePlayInfo.Current.SelectedPreyerBuffs.Select(prayer => prayer.ObjectName)];
        private readonly Holdings rest = notInTheRest.Aggregate(Holdings.OfMoment(), (all, kind) => all.Without(kind));
        private readonly (int Room, int Kills, int Round) turn = (
            GamePlayInfo.Current.GameSaveData.RoomIndex, GamePlayInfo.Current.KilledEnemyNum,
            MarkDeckService.Instance.DeckManager.CurrentRound);
        private readonly int rerolls;

        public Account()
        {
            GamePlayInfo run = GamePlayInfo.Current;
            PlayerStatusController player = PlayerStatusController.Instance;
            Count(means, "crystals", run.CrystalCount);
            Count(means, "energy", player.actionPoint);
            Count(means, "health", player.healthPoints);
            Count(means, "maximum health", player.maxHealthPoints);
            foreach (ItemSO item in run.DungeonInventoryConsumables)
                Count(means, item.ObjectName, item.collapseNum);
            foreach (RogueBuffBase blessing in run.OwnedBuffs)
                Count(means, blessing.ObjectName);
            foreach (DungeonShopItemModel offer in DungeonShopManager.Instance.ShopPresentList.Where(offer => offer.avaliable))
                Count(offers, $"{offer.item?.oId}{offer.buff?.oId}");
            if (RunningChooseBuffPanelUICtrl.Instance is not { } choice)
                return;
            rerolls = choice.Offer.RerollCount;
            foreach (BuffChooseSlotUICtrl card in choice.Cards)
                Count(offers, $"card {card.buffChoose.oId}");
        }

        public bool IsSameTurnAs(Account before) => turn.Equals(before.turn);

        public bool HasRerolledSince(Account before) => rerolls > before.rerolls;

        public bool HasMoreThan(Account before) =>
            HasMore(means, before.means) || HasMore(offers, before.offers) || before.rest.DifferencesTo(rest).Count > 0;

        /// <summary>A prayer is spent when it has acted.</summary>
        public List<string> WhatIsMissingFrom(Account before) =>
        [
            .. before.means.Where(one => means.GetValueOrDefault(one.Key) < one.Value).Select(one => one.Key),
            .. prayers.Skip(before.prayers.Count),
        ];

        public override string ToString() =>
            $"{string.Join(' ', means.Select(one => $"{one.Key} {one.Value}"))} in room {GamePlayInfo.Current.GameSaveData.RoomIndex}";

        private static bool HasMore(Dictionary<string, float> now, Dictionary<string, float> before) =>
            now.Any(one => one.Value > before.GetValueOrDefault(one.Key));

        private static void Count(Dictionary<string, float> amounts, string thing, float number = 1) =>
            amounts[thing] = amounts.GetValueOrDefault(thing) + number;
    }
}
