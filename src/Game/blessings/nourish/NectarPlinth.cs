/*
 * Each attack raises maximum health by 4 and heals 6, with no regard to the marks used.
 */
namespace Game;

/// <summary>边打边长</summary>
public sealed class NectarPlinth : HookedBlessing
{
    private const int Growth = 4;
    private const int Healing = 6;

    public override string GetDescription() => $"攻击时，生命值上限{Health(Growth)}、生命值{Health(Healing)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> _) => GrowAndHealAsync(Growth, Healing);
}
