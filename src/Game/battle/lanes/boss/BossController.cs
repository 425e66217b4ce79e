using System.Collections;

namespace Game;

/// <summary>A boss that is fought in a scene of its own. The plain one only takes blows; its moves are for subclasses to fill.</summary>
public class BossController : Component
{
    private const float FlinchSeconds = 0.5f;

    public BossInfoSO _bossData = new();

    private NormalEnemyStatus _basicData = null!;
    private Animator? _animator;

    public NormalEnemyStatus getStatus() => _basicData;

    public virtual void initBossData(int powerIndex) { }

    public virtual IEnumerator onDamage(float damage)
    {
        if (MathF.Round(damage * 100) / 100 is not 0 and var rounded)
            _basicData.ModifyHealthPoints(-rounded);
        yield return null;
        yield return _animator == null ? Wait.Seconds(FlinchSeconds) : null;
    }

    public virtual IEnumerator CaseSkill() => OneFrame();

    public virtual IEnumerator doAttack() => OneFrame();

    public virtual IEnumerator onStartBattle() => OneFrame();

    public virtual IEnumerator onEndBattle() => OneFrame();

    protected override void OnCreated()
    {
        _basicData = Object.GetOrAdd<NormalEnemyStatus>();
        _animator = Object.Get<Animator>();
    }

    private static IEnumerator OneFrame()
    {
        yield return null;
    }
}
