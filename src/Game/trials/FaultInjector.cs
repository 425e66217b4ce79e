/*
 * Sets up one to four faults for a fight and afterwards tells the errors they caused from real
 * ones. Inject runs as the plan's BeforeFight, when the controllers stand but the enemy has not
 * come, so hooks and timers set there strike later. The faults leave their traces in lostTemplate
 * and isMapBroken, which Explains reads when the errors are filtered after the fight. Random
 * choices come from the same whims that the player draws from, so the order of draws is part of
 * what a seed replays.
 */
namespace Game;

/// <summary>Breaks a fight on purpose: callbacks fail, a template is missing, or a view goes away in the middle of it.</summary>
internal sealed class FaultInjector(RandomSource whims, int enemyOid)
{
    private const float ChanceOfFailure = 0.4f;
    private const string BlessingRewardAddress = "RewardBuff";

    /// <summary>
    /// Null until TakeTemplateOut has run. Explains looks for it only in an error's first line, so
    /// a mention deeper in a stack trace excuses nothing.
    /// </summary>
    private string? lostTemplate;
    private bool isMapBroken;

    public void Inject()
    {
        Action[] faults = [LetCallbacksFail, TakeTemplateOut, BreakTheWayBack, () => DestroyViewAsync().Forget()];
        // Shuffling and then taking a prefix gives a random set in random order, without repeats.
        whims.Shuffle(faults);
        foreach (Action fault in faults.Take(whims.Range(1, faults.Length + 1)))
            fault();
    }

    /// <summary>Whether an error in the log only reports what was broken here. A callback that fails can cost an enemy its blow.</summary>
    public bool Explains(string error) =>
        error.Contains(nameof(InjectedFailure)) || error.StartsWith($"[{nameof(SlotWitness)}]")
        || lostTemplate is not null && error.Split('\n')[0].Contains(lostTemplate)
        || lostTemplate == BlessingRewardAddress && error.StartsWith("Reward prefab not loaded for BUFF")
        || isMapBroken && error.Contains(nameof(BattleController.ReturnToCombatMap));

    private void LetCallbacksFail()
    {
        PlayerStatusController player = PlayerStatusController.Instance;
        GameGenerateManager spawner = GameGenerateManager.Instance;
        // An entry registers its hook only when it is run, so those that are not taken below
        // change nothing. One to three are taken.
        Action[] hooks =
        [
            () => player.HealthChangeCallbacks.Add(amount => FailAsync(amount)),
            () => player.OnHealthPointChangeEndAction.RegisterTrigger(FailAsync),
            () => player.OnDeathActions.RegisterTrigger(FailAsync),
            () => player.OnAttackChangeAction += _ => Fail(),
            () => PlayerController.Instance.OnSoulReleaseActions.RegisterTrigger(FailAsync),
            () => GameManager.Instance.OnKillEnemyActions.RegisterTrigger(FailAsync),
            () => spawner.OnGenerateMarkActions.RegisterTrigger(FailAsync),
            () => spawner.OnGenerateMistNumberActions += _ => Fail(),
            () => spawner.OnEnemyGeneratedActions.RegisterTrigger(BreakScriptAsync),
        ];
        whims.Shuffle(hooks);
        foreach (Action hook in hooks.Take(whims.Range(1, 4)))
            hook();
    }

    private Task BreakScriptAsync(EnemyBasicData data)
    {
        NormalEnemyController enemy = data.Object.Get<NormalEnemyController>()!;
        enemy.PrepareAction = Unreliable(enemy.PrepareAction);
        enemy.AntiSelectAction = Unreliable(enemy.AntiSelectAction);
        enemy.CleanOnDeathAction = Unreliable(enemy.CleanOnDeathAction);
        // Kept in a local because the lambda below runs after the property is overwritten; reading
        // the property there would make it call itself.
        Func<float, Task> afterHit = enemy.OnAttackAction;
        enemy.OnAttackAction = damage => Unreliable(() => afterHit(damage))();
        return FailAsync(data);
    }

    /// <summary>
    /// Draws twice at 0.4: in 40% of calls the step is skipped, in 24% (0.6 × 0.4) it does its work
    /// and still fails, and in 36% it passes.
    /// </summary>
    private Func<Task> Unreliable(Func<Task> step) => async () =>
    {
        Fail();
        await step();
        Fail();
    };

    // With the kill the map loses its nodes, so that the way back to it fails.
    private void BreakTheWayBack() => GameManager.Instance.OnKillEnemyActions.RegisterTrigger(_ =>
    {
        // Set at the kill and not at registration, so an error about the way back that comes
        // earlier still counts.
        isMapBroken = true;
        GameInfoManager.Instance.getCurrentRoomInfo().CombatMap?.AllNodes = null!;
        return Task.CompletedTask;
    });

    private void TakeTemplateOut()
    {
        lostTemplate = whims.Pick(
        [
            GameGenerateManager.MarkAddress, GameGenerateManager.ENEMY_COMMON_PREFAB_PATH, $"{enemyOid}",
            PlayerController.Instance.attackTrailPrefab, ForestMainUIPanels.runningPanelNew,
            BlessingRewardAddress, GameGenerateManager.MarkRewardAddress, RoomSelectController.Address,
        ]);
        Assets.TakeOut(lostTemplate);
    }

    private async Task DestroyViewAsync()
    {
        await Time.After(whims.Range(1000, 20000));
        SceneManager scenes = App.Current.Scenes;
        // Collected after the wait, so only views that exist at that moment can be picked.
        List<EngineObject> views =
        [
            .. scenes.FindAll<BattleEffectController>().Select(view => view.Object),
            .. scenes.FindAll<RunningPanelNewCtrl>().Select(view => view.Object),
            .. scenes.FindAll<InfiniteBackground>().Select(view => view.Object),
            .. scenes.FindAll<ObjectFlyAnimator>().Select(view => view.Object),
            .. scenes.FindAll<RunningEnemySlotUICtrl>(),
            .. scenes.FindAll<HandMarkSplineController>(),
        ];
        if (views.Count > 0)
            whims.Pick(views).Destroy();
    }

    private void Fail()
    {
        if (whims.Chance(ChanceOfFailure))
            throw new InjectedFailure();
    }

    /// <summary>
    /// Hands its input back unchanged, so one method fits hooks of different argument types. The
    /// failure comes a frame after the call.
    /// </summary>
    private async Task<T> FailAsync<T>(T value)
    {
        await Time.NextFrame();
        Fail();
        return value;
    }

    /// <summary>
    /// Its type name is the mark that Explains searches for; the message alone would not be
    /// recognised.
    /// </summary>
    private sealed class InjectedFailure() : Exception("A callback fails on purpose.");
}
