/*
 * Wanders through 5,000 seeded runs and counts, by zone, which rooms, cards, drops, gods, map
 * widths and enemies turn up. Run prepares one game and one run, then calls Count for every room
 * index that Wander yields. Count reads the current room, generates a map for it and adds to six
 * Tally tables, which are printed as percentages at the end. The tables are shared by all seeds,
 * so they describe the runs together and not any single one.
 */
namespace Bench;

/// <summary>What the room cards, their drops and the maps come to over many runs in which any card is taken.</summary>
internal sealed class RoomsBenchmark : Benchmark
{
    private const int Runs = 5000;

    public override void Run()
    {
        using var game = NewGame();
        GamePlayInfo run = SampleRun.Start();
        SampleRun.OfferEveryBlessing();
        CommonMapDataApi.SetString(AlchemyWorkshopManager.GetCompletedKey(GameInfoManager.PrayerRoomUnlockRecipeId), "true");
        run.CrystalCount = 100;

        Tally entered = new(), offered = new(), gods = new(), drops = new(), widths = new(), enemies = new();
        // The time takes in the counting and the extra maps made in Count, not just the wandering.
        double milliseconds = Milliseconds(() =>
        {
            for (ulong seed = 1; seed <= Runs; seed++)
            {
                // Count has to run between two steps of the loop, while the room of this index is
                // still the current one.
                foreach (int index in SampleRun.Wander(seed))
                    Count(run.CurrentGameData.CurrentRoomData, index);
            }
        });
        entered.Print("rooms entered");
        offered.Print("cards offered where there is a choice");
        drops.Print("drops");
        gods.Print("gods of the blessing drops");
        widths.Print("nodes in a layer of the map");
        enemies.Print("enemies on the map");
        Print("35 rooms with their cards and maps", milliseconds / Runs, "ms");

        void Count(CurrentRoomData room, int index)
        {
            // The zone counts from 0, as it serves both as array index in the tallies and as
            // EnemyLocation.
            int zone = RoomConfigLoader.GetZoneFromRoomIndex(index);
            entered.Add(zone, room.PrayerEligible ? $"{room.RoomType} with prayer" : room.RoomType);
            // A single card is no choice. The cards lead to the next room, so those shown in the
            // last room of a zone count for the zone after it; the final room has no next one to
            // ask about.
            if (room.ToChooseRoomCategoryList.Count > 1 && index < GameInfoManager.FinalRoomIndex)
                room.ToChooseRoomCategoryList.ForEach(card => offered.Add(RoomConfigLoader.GetZoneFromRoomIndex(index + 1), card.RoomType));
            room.DropItems.ForEach(drop => drops.Add(zone, drop.Type));
            room.DropItems.FindAll(drop => drop.Type.IsBlessing()).ForEach(drop => gods.Add(zone, drop.BuffType));

            int mapSeed = Chance.Rules.Range(1, int.MaxValue);
            var map = CombatMapGenerator.GenerateMap(
                room.NormalEnemyCount, room.EliteEnemyCount, mapSeed, (EnemyLocation)zone, zone, room.PrayerEligible);
            // The last layer is left out: of 6 layers, 0 to 4 are counted.
            for (int layer = 0; layer < map.LayerCount - 1; layer++)
                widths.Add(zone, map.GetNodesInLayer(layer).Count);
            map.AllNodes.FindAll(node => !node.IsRewardNode).ForEach(node => enemies.Add(zone, node.Enforcement));
        }
    }

    /// <summary>How often things happen in each zone.</summary>
    private sealed class Tally
    {
        private const int Zones = GameInfoManager.FinalRoomIndex / RoomConfigLoader.RoomsPerZone;

        private readonly SortedDictionary<string, int[]> counts = [];

        /// <summary>
        /// The text of the value is the key, so enums, numbers and strings fit the same table.
        /// TryAdd keeps an array that is already there, and the zone must be below Zones.
        /// </summary>
        public void Add(int zone, object what)
        {
            counts.TryAdd($"{what}", new int[Zones]);
            counts[$"{what}"][zone]++;
        }

        /// <summary>
        /// Shares are taken within a zone, down the column: counts of 30 and 10 print as 75.0 and
        /// 25.0. A zone in which nothing was counted prints NaN.
        /// </summary>
        public void Print(string title)
        {
            Console.WriteLine($"  {title + ", % by zone",-52}{Row(zone => $"{(EnemyLocation)zone}")}");
            foreach ((string what, int[] byZone) in counts)
                Console.WriteLine($"    {what,-50}{Row(zone => $"{100.0 * byZone[zone] / counts.Values.Sum(all => all[zone]):0.0}")}");
        }

        private static string Row(Func<int, string> cell) => string.Concat(Enumerable.Range(0, Zones).Select(zone => $"{cell(zone),8}"));
    }
}
