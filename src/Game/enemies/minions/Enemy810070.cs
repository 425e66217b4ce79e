/*
 * Passes red and its icon to the colour-blocking base and words both texts around one tinted
 * colour name.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>防火墙: red marks deal nothing.</summary>
public sealed class Enemy810070() : ColorBlockerEnemy(ColorType.Red, "red_block_icon")
{
    private const string Red = "<color=#FF6B6B>红色</color>";

    protected override string Threat => $"本回合所有{Red}刻印伤害视为{Em(0)}";

    protected override string Rule => $"本回合玩家所有{Red}刻印伤害{Em("视为0")}";
}
