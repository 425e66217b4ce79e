/*
 * Deals getDebuffDmg() as an attack at each tick, entirely through HarmfulBuff.
 */
namespace BuffSystem;

public sealed class FireDeBuff : HarmfulBuff;
