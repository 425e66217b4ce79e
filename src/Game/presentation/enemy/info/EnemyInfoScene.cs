/*
 * Drives the info panel through real touches in a fight with one enemy. The first half opens it
 * from a status coin while the lens recipe is not completed; the second half marks the recipe as
 * completed and opens it from the figure and by a direct call. In between it checks that closing
 * the panel unblocks the world, and at the end that an open panel follows the enemy's colour and
 * vanishes with the enemy.
 */
namespace Game;

/// <summary>
/// A tap on a condition or on the figure explains the enemy: first with its own rules in the mist, then through the lens.
/// </summary>
public sealed class EnemyInfoScene : ScreenScene
{
    private static RunningEnemySlotUICtrl View => BattleArena.Enemy.EnemyEffect!;

    /// <summary>
    /// Gathered anew at each call, so a check sees the labels as they are at that moment.
    /// </summary>
    private static List<string> Texts => [.. View.enemyInfoPanel!.Object.GetAllInChildren<Label>().Select(label => label.Text)];

    protected override void Build()
    {
        Step("fight the trader", () => BattleArena.StartAsync(new BattlePlan { EnemyOid = 820017 }));
        Pause(3);
        Step("tap his right coin", () => Tap(View.enemyStatusSlotRoot!.Children[1]));
        Until("the panel opens", () => View.enemyInfoPanel != null, 1);
        Check("it explains the coin and keeps his rules", () => Texts.Contains("骆驼形态") && Texts.Contains("迷雾中") && !Texts.Contains("恢复"));
        Check("it lies away from the finger", () => View.enemyInfoPanel!.rectTransform.Object.Position.X < 0);
        Pause(0.3f);
        Picture("info in the mist");
        // The touch lands where the end turn button lies, so a tap that leaked through would end
        // the turn; the later check on IsWaitingForPlayer would then fail.
        Step("touch the screen beside it", () => Press(GlobalUIManager.Instance.CanvasCamera!.FindDeep("EndTurnButton")!));
        Pause(0.1f);
        Step("let go", Release);
        Until("it closes and frees the world", () => View.enemyInfoPanel == null && !World.IsBlocked, 1);
        Pause(0.5f);
        Check("the tap went no further", () => BattleArena.Battle.IsWaitingForPlayer);

        // Storing the completed key is enough to lift the mist, without going through the
        // workshop.
        Step("craft the lens", () =>
            CommonMapDataApi.SetString(AlchemyWorkshopManager.GetCompletedKey(RunningEnemySlotUICtrl.InfoRecipe), bool.TrueString));
        Step("touch the trader himself", () => Press(View.Object.GetInChildren<EnemyFigure>()!.center));
        Pause(0.1f);
        Step("let go", Release);
        Pause(0.1f);
        Check("it opens again", () => View.enemyInfoPanel != null);
        Check("his rules are told", () => Texts.Contains("恢复") && !Texts.Contains("迷雾中"));
        Step("tap the panel itself", () => Tap(View.enemyInfoPanel!.rectTransform.Object));
        Until("it closes, too", () => View.enemyInfoPanel == null && !World.IsBlocked, 1);
        Step("open it once more", () => View.OpenEnemyInfo());
        Until("it is open", () => View.enemyInfoPanel != null, 1);
        // The panel stays open here, so its new text must come from a refresh and not from
        // reopening.
        Step("he turns blue", () => BattleArena.Enemy.BasicData.SetEnemyColor(ColorType.Blue));
        Check("the panel follows", () => Texts.Contains("水护甲"));
        Pause(0.3f);
        Picture("info through the lens");
        Step("he goes", () => BattleArena.Enemy.Object.Active = false);
        Check("the panel goes with him", () => App.Current.Scenes.Find<EnemyInfoPanelCtrl>() == null);
    }
}
