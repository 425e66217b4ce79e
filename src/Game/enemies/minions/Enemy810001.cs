namespace Game;

/// <summary>拾灯鬼: strikes one slot. It is the opponent of the opening lesson, which fixes its health.</summary>
public sealed class Enemy810001 : EnemyUniqueScriptBase
{
    public const float OpeningBattleHealthPoint = 30;

    public override Task AssignUniqueMecanism()
    {
        if (TutorialManager.InstanceOrNull is { IsOpeningBattleRunning: true })
        {
            Stats.SetMaxHealthPoint(OpeningBattleHealthPoint);
            Stats.SetHealthPoint(OpeningBattleHealthPoint);
            // A change of nothing tells the view.
            Stats.ModifyHealthPoints(0);
        }
        return base.AssignUniqueMecanism();
    }
}
