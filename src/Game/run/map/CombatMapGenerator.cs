/*
 * Turns enemy counts, a seed and a zone into a linked, layered CombatMapData. GenerateMap first
 * fills the layers one by one, drawing each one's size and then its enforcement, next adds the
 * rewards, and only then links neighbouring layers, since links need the ids of both. The draws
 * share one RandomSource, so an added, dropped or moved draw changes what follows it.
 * InitializeAsync should run before the first map, because the layer weights are settled once and
 * then kept.
 */
using System.Text.Json;

namespace KelmoroScript.Map;

/// <summary>Lays out the map of a combat room. A seed always gives the same map, so the order of the draws must not change.</summary>
public static class CombatMapGenerator
{
    private const int ExtraLinkPercent = 60;

    /// <summary>
    /// Percent chances by layer index; higher layers use the last entry, so layer 7 has 70.
    /// </summary>
    private static readonly IReadOnlyList<int> EnforcedChanceByLayer = [30, 40, 50, 60, 70];
    private static readonly IReadOnlyList<int> SuperEnforcedChanceByZone = [0, 10, 20, 30, 40];
    private static readonly NodeCountWeights DefaultWeights = new(5, 65, 30);
    private static readonly GameLocal<NodeCountWeights?> settledWeights = new(() => null);

    /// <summary>Settles how wide layers are, unless a map was made before.</summary>
    public static async Task InitializeAsync()
    {
        if (settledWeights.Value is not null)
            return;
        string? text = await ConfigText.LoadAsync("combatMapConfig");
        // Stored before the text is looked at, so a missing or unreadable config still leaves
        // weights in place.
        settledWeights.Value = DefaultWeights;
        if (text is null)
            return;
        try
        {
            NodeCountWeights weights = GameJson.ReadShared<MapConfig>(text).nodeCountWeights ?? DefaultWeights;
            // The throw happens before the assignment and lands in the catch below, which keeps
            // the defaults stored above.
            settledWeights.Value = weights.AreUsable ? weights : throw new JsonException("the node count weights allow no layer");
            Log.Info("[CombatMapGenerator] Config loaded successfully.");
        }
        catch (JsonException failure)
        {
            Log.Warning($"[CombatMapGenerator] Failed to load config, using defaults: {failure.Message}");
        }
    }

    /// <summary>One layer for each normal enemy, one for each elite, then the reward. All locations have the same maps.</summary>
    public static CombatMapData GenerateMap(
        int normalCount, int eliteCount, int seed, EnemyLocation location, int zone, bool hasPrayerRewardBranch)
    {
        var random = new RandomSource((ulong)seed);
        int rewardLayer = normalCount + eliteCount;
        var map = new CombatMapData
        {
            MapSeed = seed, NormalLayerCount = normalCount, EliteLayerCount = eliteCount, LayerCount = rewardLayer + 1,
        };
        // With 2 normal enemies and 1 elite, layers 0 and 1 hold minions, layer 2 elites and layer
        // 3 the reward, which makes LayerCount 4.
        for (int layer = 0; layer < rewardLayer; layer++)
        {
            GenerateLayer(map, layer, layer < normalCount ? EnemyCategory.Minion : EnemyCategory.Elite, random);
            AssignEnforcementToLayer(map.GetNodesInLayer(layer), layer, zone, random);
        }
        GenerateRewardLayer(map, rewardLayer, hasPrayerRewardBranch);

        for (int layer = 1; layer <= rewardLayer; layer++)
        {
            // With two rewards on offer, every node of the last enemy layer leads to both, so no
            // earlier choice shuts one out.
            if (layer == rewardLayer && hasPrayerRewardBranch)
                ConnectLayerToAllTargets(map.GetNodesInLayer(layer - 1), map.GetNodesInLayer(layer));
            else
                ConnectLayers(map.GetNodesInLayer(layer - 1), map.GetNodesInLayer(layer), random);
        }
        map.InitializeSelectableNodes();
        return map;
    }

    /// <summary>The tutorial's map: one given enemy and no reward.</summary>
    public static CombatMapData GenerateSingleEnemyMap(int forcedEnemyOid)
    {
        var map = new CombatMapData { LayerCount = 1, NormalLayerCount = 1, IsTutorialMap = true };
        AddNode(map, 0, 0).ForcedEnemyOid = forcedEnemyOid;
        map.InitializeSelectableNodes();
        return map;
    }

    /// <summary>
    /// The id is the node's index in AllNodes, which holds as long as nodes are only appended here.
    /// </summary>
    private static CombatMapNode AddNode(CombatMapData map, int layer, int position)
    {
        map.AllNodes.Add(new CombatMapNode(map.AllNodes.Count, layer, position));
        return map.AllNodes[^1];
    }

    private static void GenerateLayer(CombatMapData map, int layer, EnemyCategory category, RandomSource random)
    {
        int count = GetRandomNodeCount(random);
        for (int position = 0; position < count; position++)
            AddNode(map, layer, position).Category = category;
    }

    /// <summary>
    /// A lone reward stands at position 1 with the default choice. With the prayer branch, position
    /// 0 is the default and position 1 the prayer.
    /// </summary>
    private static void GenerateRewardLayer(CombatMapData map, int layer, bool hasPrayerBranch)
    {
        if (hasPrayerBranch)
            Add(0, CombatMapRewardChoice.Default);
        Add(1, hasPrayerBranch ? CombatMapRewardChoice.Prayer : CombatMapRewardChoice.Default);

        void Add(int position, CombatMapRewardChoice choice)
        {
            CombatMapNode node = AddNode(map, layer, position);
            node.IsRewardNode = true;
            node.RewardChoice = choice;
            node.IsRewardChoiceBranch = hasPrayerBranch;
        }
    }

    /// <summary>
    /// Falling back also settles the defaults, so an InitializeAsync call that comes later returns
    /// at once.
    /// </summary>
    private static NodeCountWeights EnsureConfigLoaded()
    {
        if (settledWeights.Value is null)
            Log.Warning("[CombatMapGenerator] Config not loaded. Using defaults. Call InitializeAsync() during startup.");
        return settledWeights.Value ??= DefaultWeights;
    }

    /// <summary>
    /// Splits one draw by weight. With 5, 65 and 30, draws 0 to 4 give one node, 5 to 69 two, and
    /// 70 to 99 three.
    /// </summary>
    private static int GetRandomNodeCount(RandomSource random)
    {
        (int one, int two, int three) = EnsureConfigLoaded();
        int draw = random.Range(0, one + two + three);
        return draw < one ? 1 : draw < one + two ? 2 : 3;
    }

    /// <summary>
    /// Makes at most one node enforced, by layer, and at most one other super enforced, by zone. A
    /// layer with a single node skips the second roll altogether.
    /// </summary>
    private static void AssignEnforcementToLayer(List<CombatMapNode> nodes, int layer, int zone, RandomSource random)
    {
        CombatMapNode? enforced = Passes(EnforcedChanceByLayer, layer) ? random.Pick(nodes) : null;
        enforced?.Enforcement = EnforcementLevel.Enforced;
        if (nodes.Count < 2 || !Passes(SuperEnforcedChanceByZone, zone))
            return;
        // When a node is already enforced, the loop below replaces this pick, but the draw still
        // counts in the seed's sequence.
        CombatMapNode strongest = random.Pick(nodes);
        if (enforced is not null)
        {
            // Can end because the layer has at least two nodes here.
            do
                strongest = random.Pick(nodes);
            while (strongest == enforced);
        }
        strongest.Enforcement = EnforcementLevel.SuperEnforced;

        // Draws a number on each call, and clamps the index so that a layer or zone past the table
        // uses its nearest end.
        bool Passes(IReadOnlyList<int> percents, int index) => random.Range(0, 100) < percents[Math.Clamp(index, 0, percents.Count - 1)];
    }

    /// <summary>Every node leads somewhere, every next node is reached, and no two links cross.</summary>
    private static void ConnectLayers(List<CombatMapNode> layer, List<CombatMapNode> next, RandomSource random)
    {
        // For each node, the positions in the next layer that it leads to.
        List<List<int>> targets = [];
        // Each node's first target starts at the one before it, which keeps links from crossing:
        // after a 1, the next node draws 1 or higher.
        for (int i = 0; i < layer.Count; i++)
            targets.Add([random.Range(i == 0 ? 0 : targets[i - 1][0], next.Count)]);

        for (int i = 0; i < layer.Count; i++)
        {
            // The window's ends are computed before the loop begins, so adding to this node's own
            // targets does not disturb them. Links already added to the node before count towards
            // the lower end.
            foreach (int target in Window(i))
            {
                if (!targets[i].Contains(target) && random.Range(0, 100) < ExtraLinkPercent)
                    targets[i].Add(target);
            }
        }
        // Gives each unreached position to the first node whose window holds it. The windows
        // together span the whole next layer, so First finds one. With targets 0 and 2 and nothing
        // at 1, node 0 has the window 0 to 2 and takes 1.
        for (int target = 0; target < next.Count; target++)
        {
            if (!targets.Exists(links => links.Contains(target)))
                targets[Enumerable.Range(0, layer.Count).First(i => Window(i).Contains(target))].Add(target);
        }
        for (int i = 0; i < layer.Count; i++)
            layer[i].NextNodeIds = targets[i].ConvertAll(target => next[target].NodeId);

        // What a node can reach without crossing the links of its neighbours.
        IEnumerable<int> Window(int i)
        {
            // Neighbours may share a target at the edge of their windows, which is not a crossing.
            // The outermost nodes reach to the ends of the layer.
            int low = i == 0 ? 0 : targets[i - 1].Max();
            int high = i == layer.Count - 1 ? next.Count - 1 : targets[i + 1].Min();
            return Enumerable.Range(low, high - low + 1);
        }
    }

    /// <summary>
    /// Makes no draws, so it leaves the random sequence as it was.
    /// </summary>
    private static void ConnectLayerToAllTargets(List<CombatMapNode> layer, List<CombatMapNode> next) =>
        layer.ForEach(node => node.NextNodeIds = next.ConvertAll(target => target.NodeId));

    internal sealed record MapConfig(NodeCountWeights? nodeCountWeights);

    /// <summary>
    /// These defaults fill in for single arguments that are left out; DefaultWeights stands in when
    /// the whole object is missing.
    /// </summary>
    internal sealed record NodeCountWeights(int weight1Node = 20, int weight2Nodes = 50, int weight3Nodes = 30)
    {
        /// <summary>
        /// A sum of zero would leave the draw for the node count no range to draw from.
        /// </summary>
        public bool AreUsable =>
            weight1Node >= 0 && weight2Nodes >= 0 && weight3Nodes >= 0 && weight1Node + weight2Nodes + weight3Nodes > 0;
    }
}
