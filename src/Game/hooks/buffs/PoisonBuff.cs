/*
 * Behaves exactly as HarmfulBuff does; only its type tells it from FireDeBuff.
 */
namespace BuffSystem;

public sealed class PoisonBuff : HarmfulBuff;
