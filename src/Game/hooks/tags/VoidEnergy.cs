/*
 * Raises the run's blessing capacity by one and lowers it on removal. It keeps the inherited
 * restoreEffect, so a restart raises the capacity again.
 */
namespace Game;

public sealed class VoidEnergy : RogueTagBasic
{
    public override string getName() => "虚空能量";

    public override string GetDescription() => "持有祝福上限<color=yellow>+1</color>。";

    public override Task receivingEffect() => GamePlayInfo.Current.ChangeGraceBuffCapacityAsync(1);

    public override Task removingEffect() => GamePlayInfo.Current.ChangeGraceBuffCapacityAsync(-1);
}
