using static Game.EnemyWords;

namespace Game;

/// <summary>碑林学究: boasts, then strikes one slot. Its great health comes from its record.</summary>
public sealed class Enemy810072 : EnemyUniqueScriptBase
{
    public ParticleEffect? boostVFX;

    public override async Task RegularPrepareAction()
    {
        await Say("知识就是力量！", boostVFX);
        await base.RegularPrepareAction();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() => [Entry(DescriptionIconType.Berserk, "知识就是力量", "获得超高生命值")];
}
