/*
 * Deals the turn's hand and puts an enemy on the board. GenerateEnemy, GenerateSpecificEnemy and
 * ActivatePreSpawnedEnemy differ in how they find a scene object, and all hand it to BringInAsync,
 * which makes it the currentEnemy and runs its effects, script and entrance. When nothing can be
 * spawned they log and leave currentEnemy alone, so callers judge by that field whether there is a
 * fight.
 */
namespace Game;

/// <summary>Brings the hand and the enemy onto the board.</summary>
public sealed partial class BattleController
{
    private const int OfferedMarkCount = 3;

    private static GameGenerateManager Spawner => GameGenerateManager.Instance;

    /// <summary>Draws and shows the turn's hand.</summary>
    public async Task GenerateMark()
    {
        if (IsCalledOff)
            return;
        // Set before the deal can fail: PrepareTurnAsync reads it to decide whether a hand is
        // still due, and a failed StartRound is not to be tried twice in one turn.
        isHandDrawn = true;
        if (MarkDeckService.Instance.StartRound() is not { } hand)
        {
            Log.Error("[BattleController] GenerateMark failed: StartRound returned null.");
            // With no hand the player still needs a way to go on, so the button is shown here.
            BattleViews.OnScreen(screen => screen.SetEndTurnButtonVisible(true, animateOnShow: false));
            return;
        }
        if (hand.Count > 0)
        {
            AudioManager.PlaySfx("SFX_Reroll");
            Log.Info($"[MarkDeckService] 新回合开始，手牌数量: {hand.Count}");
        }
        // An empty hand comes through here as well, only without the sound; null alone counts as
        // failure.
        await MarkDeckService.Instance.SpawnAndShowMarks(hand);
        if (hand.Count > 0 && TutorialManager.ForcedSecondBattleActive)
        {
            await FireAsync(TriggerPoint.OnTutorialOpeningCombatEnergyIntro);
            await AskTutorialAsync(tutorial => tutorial.RunOpeningCombatTurnDrillAsync());
        }
    }

    /// <summary>
    /// The list is a new one, so changing it does not change the deck; without a deck service it is
    /// empty.
    /// </summary>
    public List<SceneObject> getCurrentMarks() => MarkDeckService.InstanceOrNull is { } deck ? [.. deck.GetCurrentMarks()] : [];

    /// <summary>Lays out the offered marks anew, after their mode has changed.</summary>
    public void ChangeMarkMode()
    {
        if (Spawner.ChangeMarkModeSpawnChoiceItem(OfferedMarkCount).Count > 0 && BattleViews.Screen != null)
            Log.Info("刻印动画");
        else
            Log.Error("刻印动画失败");
    }

    /// <summary>The opening battle's enemy, the boss, or any minion of the land.</summary>
    public async Task GenerateEnemy()
    {
        // Read once, so that the way of spawning and the isTutorialEnemy flag below agree even if
        // the tutorial ends meanwhile.
        TutorialManager? tutorial = RunningTutorial;
        SceneObject? spawned;
        if (tutorial == null)
        {
            spawned = Spawner.SpawnRandomEnemy();
        }
        else if (!tutorial.TrySpawnOpeningBattleEnemy(out spawned))
        {
            Log.Error("[BattleController] Opening tutorial enemy spawn failed.");
            return;
        }
        if (spawned == null)
        {
            Log.Error("[BattleController] Failed to spawn enemy.");
            return;
        }
        int oid = await BringInAsync(spawned, isTutorialEnemy: tutorial != null);
        Log.Info($"怪物生成完毕 OID:{oid}");
    }

    public async Task GenerateSpecificEnemy(int enemyOid)
    {
        if (Spawner.SpawnEnemy(enemyOid) is not { } spawned)
        {
            Log.Error($"[BattleController] Failed to spawn specific enemy OID: {enemyOid}");
            // Any other enemy is better than none: an oid that cannot be spawned falls back to the
            // general choice.
            await GenerateEnemy();
            return;
        }
        await BringInAsync(spawned);
        Log.Info($"[BattleController] 指定怪物生成 OID:{enemyOid}");
    }

    /// <summary>Brings in the enemy that waits on the node; where none waits, the node's own or another of its kind.</summary>
    public async Task ActivatePreSpawnedEnemy(CombatMapNode node)
    {
        SceneObject? spawned = node.PreSpawnedEnemy;
        // The battle takes the object over, so the node must not keep it and offer it again.
        node.PreSpawnedEnemy = null;
        // Tried in order: the waiting enemy, the node's oid if it is above 0, then any enemy of
        // the node's category.
        if (spawned == null && EnemyOidOf(node) > 0)
            spawned = Spawner.SpawnEnemy(EnemyOidOf(node));
        if (spawned == null)
            spawned = Spawner.SpawnNormalEnemy(node.Category);
        if (spawned == null)
        {
            Log.Error("[BattleController] No pre-spawned enemy on selected node!");
            return;
        }

        spawned.Active = true;
        // The node's enforcement is applied before BringInAsync, so the scent effects and the
        // unique script work on an enemy already initialized.
        spawned.Get<NormalEnemyStatus>()!.InitializeEnemy(node.Enforcement);
        int oid = await BringInAsync(spawned, sound: "SFX_Monster_Generate");
        Log.Info($"[BattleController] 怪物激活 (from combat map) OID:{oid}, Enforcement:{node.Enforcement}");
    }

    public static void ApplyMagicScentEnemyEffects(EnemyBasicData enemyData) =>
        MagicScentManager.Instance.ApplyEnemyGeneratedEffects(enemyData);

    /// <summary>
    /// The selected oid goes before the forced one: 0 and 12 give 12, 7 and 12 give 7, and 0 and 0
    /// give 0, which means that the node names no enemy.
    /// </summary>
    private static int EnemyOidOf(CombatMapNode node) => node.SelectedEnemyOid > 0 ? node.SelectedEnemyOid : node.ForcedEnemyOid;

    /// <returns>The enemy's oid.</returns>
    private async Task<int> BringInAsync(SceneObject spawned, bool isTutorialEnemy = false, string? sound = null)
    {
        if (spawnEnemyPos != null)
            spawned.Position = spawnEnemyPos.Position;
        // The local keeps the steps below on this enemy, even if currentEnemy changes during one
        // of the awaits.
        NormalEnemyController enemy = currentEnemy = spawned.Get<NormalEnemyController>()!;
        // Each step is guarded by itself, so failing effects do not keep the script or the
        // entrance from running.
        Guard.Run(ApplyMagicScentEnemyEffects, enemy.BasicData);
        await Guard.RunAsync(enemy.InitUniqueScript);
        if (!IsDestroyed)
            await Spawner.InvokeEnemyGeneratedActionsSafely(enemy.BasicData);
        // An enemy that has already arrived, or has no effect component, skips both the sound and
        // the entrance.
        if (enemy.EnemyEffect is { HasArrived: false })
        {
            if (sound is not null)
                AudioManager.PlaySfx(sound);
            await Guard.RunAsync(enemy.EnemyEffect.AnimShowUpAsync);
        }
        NotifyOpeningCombatEncounterIfNeeded(isTutorialEnemy);
        return enemy.BasicData.oid;
    }
}
