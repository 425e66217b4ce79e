/*
 * Injects one diluted venom in each preparation and only then lets the base class prepare the
 * attack.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>斟毒侍者: pours a diluted venom into the player's bottle each turn.</summary>
public sealed class Enemy810052 : EnemyUniqueScriptBase
{
    private const string Title = "毒液生成";
    private const int PauseAfterVenomMs = 500;

    public ParticleEffect? venomAuraLoopVFX;

    public override Task AssignUniqueMecanism()
    {
        VFXHelper.Play(venomAuraLoopVFX);
        return base.AssignUniqueMecanism();
    }

    public override async Task RegularPrepareAction()
    {
        await Tell(Title);
        // Awaited before the pause and the base call, so the venom is dealt with before the enemy
        // prepares its blow.
        await Venom.Inject(this, Venom.DilutedOid);
        await Pause(PauseAfterVenomMs);
        await base.RegularPrepareAction();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry("potion_icon", Title, $"怪物每回合会生成{Em("1个稀释的毒液")}刻印")];
}
