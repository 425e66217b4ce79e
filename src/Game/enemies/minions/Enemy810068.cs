using static Game.EnemyWords;

namespace Game;

/// <summary>避雷塔: yellow marks deal nothing.</summary>
public sealed class Enemy810068() : ColorBlockerEnemy(ColorType.Yellow, "yellow_block_icon")
{
    protected override string Rule => $"玩家使用{Em("黄色")}刻印时，该刻印伤害{Em("视为0")}";
}
