/*
 * Sets its base to reward every 15 losses of health.
 */
namespace Game;

/// <summary>烫出交情</summary>
public sealed class VulcanBlessing() : LossCountingBlessing(Threshold)
{
    private const int Threshold = 15;
}
