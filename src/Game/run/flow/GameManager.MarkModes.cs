namespace KelmoroScript.SceneSystem;

/// <summary>Marks and actions that are offered on the ground.</summary>
public sealed partial class GameManager
{
    public bool judgeMarkVisible() => true;

    public bool CheckGenerateAction() => RollPercent(Run.CurrentGameData.GenerateActionProbability);

    /// <summary>Switches the offer between plain marks and those of the deck.</summary>
    public void ChangeMarkMode(bool basicMarkMode)
    {
        Run.BasicMarkMode = basicMarkMode;
        syncMarkEntityInChangeMode();
    }

    public void syncMarkEntityInChangeMode()
    {
        MarkDeckService.Instance.ClearMarkWithDifference();
        BattleController.Instance.ChangeMarkMode();
    }

    /// <summary>The template of a mark on the road.</summary>
    public Template GenerateMistNumber() =>
        Assets.Load<Template>(ToolManager.MarkAddress).Recorded("GameManager.GenerateMistNumber", ResourceLifetimeScope.Scene).Wait()!;
}
