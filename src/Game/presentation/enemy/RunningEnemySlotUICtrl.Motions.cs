using System.Collections;

namespace Game;

/// <summary>Its arrival, its moves and its end. Each of them ends whatever becomes of the view.</summary>
public sealed partial class RunningEnemySlotUICtrl
{
    private const float RiseSeconds = 0.45f;
    private const float CollapseSeconds = 0.35f;
    private const int MudThrowerOid = 810022;

    /// <summary>Which projectile an enemy fires.</summary>
    public static int GetNormalAttackIndex(int enemyID) => enemyID == MudThrowerOid ? 1 : 0;

    public bool HasArrived => figure != null && figure.Risen >= 1;

    /// <summary>A portal opens, the enemy rises out of it, and the portal closes. Before this it cannot be seen.</summary>
    public async Task AnimShowUpAsync()
    {
        BindFigure();
        if (!IsRunning || figure == null)
        {
            ShowAtOnce();
            return;
        }
        ShowRisen(0);
        EnemyPortalEffectCtrl portal = Templates.Create(EnemyPortalEffectCtrl.Address, Object)!.Get<EnemyPortalEffectCtrl>()!;
        portal.Object.Position = figure.Object.Position;
        await portal.PortalStart();
        await Tween.Run(RiseSeconds, ShowRisen).WithEase(Ease.Linear).BoundTo(this);
        // An arrival that was cut short must not leave it half risen.
        ShowRisen(1);
        await portal.PortalEnd();
        portal.Object.Destroy();
    }

    /// <summary>Shows the enemy at once, without its entrance.</summary>
    public void ShowAtOnce()
    {
        BindFigure();
        ShowRisen(1);
    }

    /// <summary>The little hop before it acts.</summary>
    public Task PlayActionPopAsync()
    {
        if (!IsRunning)
            return Task.CompletedTask;
        return actionPop.Play(spriteRenderer == null ? Object : spriteRenderer.Object);
    }

    /// <summary>Lets the last hits be seen, then burns the figure away.</summary>
    public async Task AnimDie(float? durationOverride = null)
    {
        RuntimeMemoryProbe.Log("RunningEnemySlotUICtrl.AnimDie start");
        float seconds = durationOverride ?? (BattleEffectController.InstanceOrNull is { } effects
            ? effects.monsterDissolveDuration
            : DeathDissolveEffect.DefaultDuration);
        await WaitForHitPresentationCompleteAsync();
        await DissolveAsync(spriteRenderer, seconds);
        RuntimeMemoryProbe.Log("RunningEnemySlotUICtrl.AnimDie end");
    }

    /// <summary>Burns a picture away, while plates, shadow, auras and whoever still stands in front of it fade.</summary>
    public Task DissolveAsync(SpriteRenderer? body, float seconds)
    {
        List<(Visual Part, float Alpha)> trappings =
            [.. from part in Object.GetAllInChildren<Visual>() where part is not Graphic && part != body select (part, part.Color.A)];
        List<CanvasGroup> allPlates =
            [.. Object.GetAllInChildren<RunningEnemySlotUICtrl>().Select(view => view.plates).OfType<CanvasGroup>()];
        return DeathDissolveEffect.PlayAsync(this, [body], texts: null, fadeMaterial, seconds, left =>
        {
            foreach ((Visual part, float alpha) in trappings)
                part.Color = part.Color.WithAlpha(alpha * left * left);
            allPlates.ForEach(plate => plate.Alpha = MathF.Min(plate.Alpha, left));
        });
    }

    public void WarningEffect(IEnumerable<Area> areas)
    {
        foreach (Area area in areas)
        {
            int place = area switch { Area.Left => 0, Area.Middle => 1, Area.Right => 2, _ => -1 };
            if (WarningList.ElementAtOrDefault(place).IfAlive() is { } warning)
                warning.Active = true;
        }
    }

    /// <summary>Hides all warnings.</summary>
    public void RemoveEffect() => WarningList.ForEach(warning => warning.Active = false);

    /// <summary>Fires from every warning that shows.</summary>
    public IEnumerator PlayNormalAttack()
    {
        yield return Task.WhenAll(WarningList.Where(warning => warning.Active).Select(PlaySingleAttack));
    }

    public void SetBulletIndex(int index) =>
        Object.GetAllInChildren<NormalAttackCtrl>(includeInactive: true).ForEach(gun => gun.attackPrefabIndex = index);

    private static async Task PlaySingleAttack(SceneObject warning)
    {
        if (warning.GetInChildren<NormalAttackCtrl>() is { } gun)
            await gun.StartRoutine(gun.ContinuousShooting()).Completion;
        Log.Info("Enemy攻击动画结束");
    }

    /// <summary>
    /// Without hit points it sags, darkens and threatens no more while its loot flies. One that is revived stands up again.
    /// </summary>
    private void ShowBeaten(bool beaten)
    {
        if (beaten == isBeaten || figure == null || intent == null)
            return;
        isBeaten = beaten;
        float from = figure.Slumped;
        collapse?.Kill();
        collapse = Tween.Run(CollapseSeconds, done =>
        {
            figure.Slumped = float.Lerp(from, beaten ? 1 : 0, done);
            intent.Alpha = 1 - figure.Slumped;
            LightFigure();
        }).WithEase(Ease.OutCubic).BoundTo(figure);
    }

    private void ShowRisen(float progress)
    {
        if (figure != null)
            figure.Risen = progress;
        if (plates != null)
            plates.Alpha = progress;
    }
}
