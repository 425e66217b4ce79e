/*
 * Pays 5 crystals for each overloaded element of an attack: two bring 10, and an attack without
 * any asks for a gain of 0.
 */
namespace Game;

/// <summary>炸完捡钱</summary>
public sealed class SocialAwareness : HookedBlessing
{
    private const int CrystalsPerElement = 5;

    public override string GetDescription() => $"{Term.OverloadAttack}每包含{Number(1)}个元素，奇物水晶+{CrystalsPerElement}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => GainNormalCrystalAsync(CrystalsPerElement * slots.Overloaded());
}
