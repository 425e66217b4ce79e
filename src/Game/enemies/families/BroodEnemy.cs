namespace Game;

/// <summary>Puts one more small unit, of a tenth of its health, in front of itself each turn.</summary>
public abstract class BroodEnemy : EnemyUniqueScriptBase
{
    private const float SummonSlotOccupyDistance = 0.8f;
    private const float ChildShare = 0.1f;

    public Template? submitChild;
    public SceneObject? target;
    public List<SceneObject>? SummonSlots;
    public ParticleEffect? SummonEffect;

    public override async Task RegularPrepareAction()
    {
        await Breed();
        await base.RegularPrepareAction();
    }

    /// <summary>The turn's summons, with all that is said about it.</summary>
    protected abstract Task Breed();

    protected SubChildEnemy? SummonOne(Action<SubChildEnemy> prepare)
    {
        var places = new SummonPlaces(target != null ? target : Object, SummonSlots, SummonSlotOccupyDistance);
        float health = Stats.maxHealthPoint * ChildShare;
        return Summon(submitChild, target, places.GetNextSummonPosition(Children), health, SummonEffect, prepare);
    }
}
