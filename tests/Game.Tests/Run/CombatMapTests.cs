/*
 * Generates thousands of combat maps and walks each one layer by layer up to the reward nodes,
 * checking layers and links on the way. Completing a node decides which nodes can be taken next,
 * so the layers have to be visited in order. A second test pins one seed to an exact map written
 * out as text.
 */
namespace Game.Tests.Run;

public sealed class CombatMapTests : RunTest
{
    [Fact]
    public void Thousands_of_maps_can_be_walked_and_never_cross()
    {
        using var game = StartRun();
        // The seed is split into mixed digits, so 120 seeds in a row give every mix of layers,
        // zone and prayer. Seed 77 gives 1 normal layer, 1 elite layer, zone 1 and no prayer. With
        // 0 and 0 the walk is skipped and the reward must be selectable at once.
        for (int seed = 1; seed <= 6000; seed++)
        {
            (int normal, int elite, int zone, bool prayer) = (seed % 4, seed / 4 % 3, seed / 12 % 5, seed / 60 % 2 == 0);
            CombatMapData map = CombatMapGenerator.GenerateMap(normal, elite, seed, (EnemyLocation)zone, zone, prayer);
            Assert.Equal(Enumerable.Range(0, map.AllNodes.Count), map.AllNodes.Select(node => node.NodeId));
            Assert.Equal(prayer ? [0, 1] : [1], map.GetRewardNodes().Select(node => node.PositionInLayer));

            for (int index = 0; index < normal + elite; index++)
            {
                List<CombatMapNode> layer = map.GetNodesInLayer(index);
                List<int> next = map.GetNodesInLayer(index + 1).ConvertAll(node => node.NodeId);
                Assert.InRange(layer.Count, 1, 3);
                Assert.True(layer.TrueForAll(node => node.Category == (index < normal ? EnemyCategory.Minion : EnemyCategory.Elite)));
                Assert.InRange(layer.Count(node => node.Enforcement == EnforcementLevel.Enforced), 0, 1);
                Assert.InRange(
                    layer.Count(node => node.Enforcement == EnforcementLevel.SuperEnforced), 0, zone > 0 && layer.Count > 1 ? 1 : 0);
                Assert.Equal(next, layer.SelectMany(node => node.NextNodeIds).Distinct().Order());
                // With a prayer the last layer leads to both reward nodes from each node, so links
                // may cross there. Elsewhere a node may share a target with its right neighbour
                // but not reach past it.
                if (prayer && index == normal + elite - 1)
                    Assert.True(layer.TrueForAll(node => node.NextNodeIds.Count == 2));
                else
                    Assert.True(layer.Zip(layer.Skip(1)).All(pair => pair.First.NextNodeIds.Max() <= pair.Second.NextNodeIds.Min()));

                CombatMapNode taken = Chance.Rules.Pick(layer.FindAll(node => node.IsSelectable));
                map.CompleteNode(taken.NodeId);
                Assert.Equal(taken.NextNodeIds.Order(), map.AllNodes.Where(node => node.IsSelectable).Select(node => node.NodeId));
            }
            Assert.True(map.IsRewardNodeSelectable());
        }
    }

    [Fact]
    public void A_seed_gives_the_same_map_everywhere()
    {
        using var game = StartRun();
        CombatMapData map = CombatMapGenerator.GenerateMap(3, 1, 20240229, EnemyLocation.Rock, 4, false);
        // Targets are written in stored order, so 2,3 in place of 3,2 would fail as well.
        Assert.Equal(
            "0>3,2 1>3 2!>4 3>6,5 4>9,7,8 5>9 6>9 7>10 8>10 9>10 10>",
            string.Join(' ', map.AllNodes.Select(node =>
                $"{node.NodeId}{new string('!', (int)node.Enforcement)}>{string.Join(',', node.NextNodeIds)}")));
    }
}
