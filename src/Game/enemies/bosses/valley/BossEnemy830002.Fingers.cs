/*
 * Keeps track of which fingers are awake and which spot each one holds. A finger counts as
 * standing in front when its unit is among Children, while its spot is recorded separately in
 * AwakeFinger. SummonFinger wakes a sleeper or, once the pool is empty, lets PromoteBackEndToFront
 * walk the oldest finger from behind into a front gap. A death frees the spot at once and leaves
 * the backlash check and the refill to the unit's DeathAction.
 */
namespace Game;

// Where its fingers stand: two in front, where they take the player's blows, and the others out of reach behind.
public sealed partial class BossEnemy830002
{
    private const int FingerBaselines = 2;
    private const int WakingMs = 500;

    /// <summary>Units of the world a second.</summary>
    private const float FingerSpeed = 5;

    private SceneObject? FreeFrontSpot => FirstFree(Front1Position, Front2Position);

    private SceneObject? FreeBackSpot => FirstFree(Left1Position, Left2Position, Right1Position, Right2Position);

    private AwakeFinger? OldestBackFinger => awakeFingers.Find(finger => !Children.Contains(finger.Unit));

    public bool FingerAwakeCheck(Template finger) => Awake(finger) is not null;

    private AwakeFinger? Awake(Template kind) => awakeFingers.Find(finger => finger.Kind == kind);

    /// <summary>
    /// A spot is free when no awake finger claims it, so taking a finger off the list is enough to
    /// open its spot. The order of the arguments is the order of filling, and null means that all
    /// are taken.
    /// </summary>
    private SceneObject? FirstFree(params SceneObject[] spots) =>
        Array.Find(spots, spot => !awakeFingers.Exists(finger => finger.Spot == spot));

    /// <summary>Wakes a finger or, when none sleeps, fills a gap in front from behind. False when neither can be.</summary>
    private async Task<bool> SummonFinger()
    {
        bool hasActed = AllPotentialFinger.Count > 0 ? await WakeFinger() : await PromoteBackEndToFront();
        VFXHelper.Play(ActiveEffect);
        return hasActed;
    }

    private async Task<bool> WakeFinger()
    {
        VFXHelper.Play(SummonEffect);
        await Pause(WakingMs);
        bool isFront = FreeFrontSpot != null;
        // Looked at after the pause, because the guardian may have died or the last sleeper been
        // traded away during it.
        if (!IsAlive || AllPotentialFinger.Count == 0 || (isFront ? FreeFrontSpot : FreeBackSpot) is not { } spot)
            return false;
        Template kind = Chance.Rules.Pick(AllPotentialFinger);
        AllPotentialFinger.Remove(kind);
        if (Summon(kind, Object, spot.Position, FingerBaselines * BaselineHealth, effect: null) is not { } unit)
            return false;
        // Leaving Children is what marks the unit as standing behind, and OldestBackFinger looks
        // for just that.
        if (!isFront)
            controller.RemoveChildEnemy(unit);
        // These two act by themselves at the prepare stage. The powers of the other four are
        // looked up with FingerAwakeCheck where they matter.
        if (kind == PhantonFinger)
            unit.SkillAction = PhantonSkill;
        else if (kind == UndeadFinger)
            unit.SkillAction = UndeadSkill;

        var finger = new AwakeFinger(kind, unit) { Spot = spot };
        awakeFingers.Add(finger);
        unit.OnEnemyDied += _ => OnFingerDied(finger);
        await Pause(WakingMs);
        return true;
    }

    private void OnFingerDied(AwakeFinger finger)
    {
        // Must come before the DeathAction runs: the backlash check has to see this finger as
        // lost, and the promotion has to see its spot as free.
        awakeFingers.Remove(finger);
        controller.SyncConditions();
        Note($"{finger.Unit.color} 指头死亡，检查反噬");
        finger.Unit.DeathAction = async () =>
        {
            // The backlash goes first. If the guardian does not survive it, the promotion finds it
            // dead and does nothing.
            await CheckFingerBacklash();
            await PromoteBackEndToFront();
        };
    }

    private async Task<bool> PromoteBackEndToFront()
    {
        if (!IsAlive || FreeFrontSpot is not { } spot || OldestBackFinger is not { } finger)
            return false;
        // Spot and membership change before the walk begins, so a call made during the walk
        // neither gives the spot away again nor picks the same finger.
        finger.Spot = spot;
        controller.AddChildEnemy(finger.Unit);
        SceneObject walker = finger.Unit.Object;
        // The speed is turned into a duration: a distance of 10 at speed 5 takes 2 seconds.
        await walker.MoveTo(spot.Position, Vector3.Distance(walker.Position, spot.Position) / FingerSpeed).WithEase(Ease.Linear);
        Note($"后排指头移到前排，当前前排数量: {Children.Count}");
        return true;
    }

    private sealed record AwakeFinger(Template Kind, SubChildEnemy Unit)
    {
        /// <summary>Where it stands, or is walking to.</summary>
        public required SceneObject Spot { get; set; }
    }
}
