/*
 * Runs the boss fight, which needs no input from the player, in two stages. preLoadBoss creates
 * the boss ahead of time; initalBossBattle waits for that, looks up the objects of the boss scene,
 * which must exist by then, and starts the routine of turns. Each round plays the side named by
 * currentState, then GameCoreLogic flips the state and compares the health of both, until one is
 * down and the run is settled. The name given to setBossInfo is read by preLoadBoss and the power
 * index only when the battle starts, so call it before both.
 */
using System.Collections;

namespace KelmoroScript.SceneSystem;

/// <summary>Leads the fight at the end of the road: player and boss take turns by themselves until one of them falls.</summary>
public sealed class BossManager : GameManagerBase<BossManager>
{
    public string bossName = BossStage.ElderAddress;
    public int bossPowerIndex = 32;

    /// <summary>
    /// Completed from the start, so a battle without a preload does not wait: it finds no boss and
    /// leads back to town.
    /// </summary>
    private Task loading = Task.CompletedTask;
    /// <summary>
    /// Kept so that ChangeState can stop the running turns; two routines at once would both flip
    /// currentState.
    /// </summary>
    private Routine? turns;

    public BossController? currentBoss { get; private set; }

    public TurnState currentState { get; private set; }

    public SceneObject? GameBoard { get; private set; }

    public SceneObject? bossSprite { get; private set; }

    public SceneObject? PlayerSprite { get; private set; }

    /// <summary>
    /// True at zero health and also when there is no player at all, as null fails the pattern.
    /// </summary>
    private static bool IsPlayerDown => PlayerStatusController.InstanceOrNull is not { healthPoints: > 0 };

    public void setBossInfo(string name, int powerIndex)
    {
        bossName = name;
        bossPowerIndex = powerIndex;
    }

    public Task preLoadBoss() => loading = CreateBossAsync();

    /// <summary>Where the boss or a part of its scene is missing, the player is led back to town.</summary>
    public async Task initalBossBattle()
    {
        await Guard.RunAsync(() => loading);
        // The boss may finish loading after this manager is gone, and then nothing of the scene
        // may be touched.
        if (IsDestroyed)
            return;
        InitEnvironment();
        if (currentBoss == null || GameBoard == null || bossSprite == null || PlayerSprite == null)
        {
            Log.Error($"[BossManager] The boss \"{bossName}\" or a part of its scene is missing.");
            GameInfoManager.Instance.LoadMyRoomScene();
            return;
        }
        InitialBoss(currentBoss, bossSprite);
        currentState = TurnState.PlayerTurn;
        turns = StartRoutine(doPrepareBattle());
    }

    /// <summary>The new picture covers the area of the old one.</summary>
    public void setImageToBoss(Sprite? sprite)
    {
        if (bossSprite == null || bossSprite.Get<SpriteRenderer>() is not { } picture)
            return;
        // Measured before the swap, since the bounds follow the picture shown. An old area of 3 by
        // 3 and a new size of 2 by 4 give a scale of 1.5 by 0.75, so proportions may change; an
        // empty size keeps the old scale.
        Vector2 area = picture.Bounds.Size;
        picture.Sprite = sprite;
        if (sprite is { Size: { X: > 0, Y: > 0 } size })
            bossSprite.LocalScale = area / size;
    }

    /// <summary>The turns go on from this one.</summary>
    public void ChangeState(TurnState newState)
    {
        turns?.Stop();
        currentState = newState;
        turns = StartRoutine(doTurnMechanism());
    }

    /// <summary>Passes the turn on.</summary>
    /// <returns>False when the fight is over; the run is settled then.</returns>
    public bool GameCoreLogic()
    {
        // Flipped before the check, so after the blow that fells the boss the state already reads
        // BossTurn.
        currentState = currentState == TurnState.PlayerTurn ? TurnState.BossTurn : TurnState.PlayerTurn;
        if (!IsPlayerDown && currentBoss!.getStatus().healthPoint > 0)
            return true;
        if (!IsPlayerDown)
            Log.Info("玩家胜利");
        // The player is asked first: if both are down, the run counts as a death.
        GameManager.Instance.SettleCurrentGame(IsPlayerDown ? SettlementTriggerType.Death : SettlementTriggerType.Completed);
        return false;
    }

    public void preCallBossStartInfo() => Say(boss => boss.preStartDialog);

    public void CallBossStartInfo() => Say(boss => boss.StartDialog);

    public void triggerPlayerLose() => Say(boss => boss.DefeatPlayerDialog);

    public void triggerBossDefeat() => Say(boss => boss.DefeatByPlayerDialog);

    private async Task CreateBossAsync()
    {
        Template? template = await Assets.Load<Template>(bossName).Recorded("BossManager.preLoadBoss", ResourceLifetimeScope.Scene);
        if (IsDestroyed || template is null)
            return;
        currentBoss = template.Create(Object).Get<BossController>();
        preCallBossStartInfo();
    }

    private void InitEnvironment()
    {
        GameBoard = App.Current.Scenes.Find(BossStage.Ground);
        bossSprite = App.Current.Scenes.Find(BossStage.Figure);
        PlayerSprite = App.Current.Scenes.Find(BossStage.PlayerIcon);
    }

    private void InitialBoss(BossController boss, SceneObject figure)
    {
        // Comes first because a subclass can fill _bossData here, and the picture is read from it
        // next.
        boss.initBossData(bossPowerIndex);
        setImageToBoss(boss._bossData.BossSprite);
        BossStage.Open(boss, figure);
    }

    private IEnumerator doPrepareBattle()
    {
        yield return Wait.Seconds(1);
        Log.Info("地形妆化1秒");
        CallBossStartInfo();
        yield return Wait.Seconds(0.5f);
        // The player's turn opens with a wait of its own, so the first lunge comes about 2.5
        // seconds after the start: 1 + 0.5 + 1.
        yield return doTurnMechanism();
    }

    private IEnumerator doTurnMechanism()
    {
        do
            yield return currentState == TurnState.PlayerTurn ? doPlayerTurn(currentBoss!) : doBossTurn(currentBoss!);
        while (GameCoreLogic());
    }

    private IEnumerator doPlayerTurn(BossController boss)
    {
        Log.Info("玩家回合开始");
        yield return Wait.Seconds(1);
        // Without a player no blow falls, and GameCoreLogic then ends the run as a death.
        if (PlayerStatusController.InstanceOrNull is not { } player)
            yield break;
        BossStage.Lunge(PlayerSprite, Vector2.UnitY);
        yield return boss.onDamage(player.attackMultiplier * player.attackPower);
    }

    private IEnumerator doBossTurn(BossController boss)
    {
        Log.Info("Boss回合开始");
        yield return Wait.Seconds(0.5f);
        yield return boss.CaseSkill();
        BossStage.Lunge(bossSprite, -Vector2.UnitY);
        yield return boss.doAttack();
    }

    /// <summary>
    /// Says nothing when there is no boss or the boss has no such line.
    /// </summary>
    private void Say(Func<BossInfoSO, BossDialogInfo?> line)
    {
        if (currentBoss != null && line(currentBoss._bossData) is { } said)
            UiPresentTool.showEnemySpeech(said.Dialog, currentBoss.Object, 3, 1.5f).Forget();
    }
}
