/*
 * Passes blue and its icon to the colour-blocking base and words the rule shown.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>防水坝: blue marks deal nothing.</summary>
public sealed class Enemy810069() : ColorBlockerEnemy(ColorType.Blue, "blue_block_icon")
{
    protected override string Rule => $"玩家使用<color=#5B9BD5>蓝色</color>刻印时，该刻印伤害{Em("视为0")}";
}
