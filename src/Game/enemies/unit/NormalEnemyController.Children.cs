namespace Game;

/// <summary>The summoned units that stand in front of it.</summary>
public sealed partial class NormalEnemyController
{
    /// <summary>The child that the next blow meets first.</summary>
    public SubChildEnemy? GetTargetChild() =>
        SelectedChild != null && ChildEnemys.Contains(SelectedChild) ? SelectedChild : ChildEnemys.FirstOrDefault();

    public void AddChildEnemy(SubChildEnemy? newEnemy)
    {
        if (newEnemy == null)
            return;
        newEnemy.Owner = this;
        ChildEnemys.Add(newEnemy);
        newEnemy.OnEnemyDied += RemoveChildEnemy;
        RefreshChildHighlight();
    }

    /// <summary>The target cannot change while the player's blow is under way.</summary>
    public void SelectChild(SubChildEnemy child)
    {
        if (BattleController.InstanceOrNull is { } battle
            && battle.GetCurrentState() is BattleState.PlayerAttackTurn or BattleState.DamageResolution)
            return;
        if (!ChildEnemys.Contains(child))
            return;
        SelectedChild = child;
        RefreshChildHighlight();
    }

    public void RefreshChildHighlight()
    {
        SubChildEnemy? target = GetTargetChild();
        foreach (SubChildEnemy child in ChildEnemys)
            child.SetHighlight(child == target);
        if (EnemyEffect is { } view)
            view.SetUnattackableDim(target != null);
    }

    /// <summary>The unit does not act before this child's hit has been shown.</summary>
    public void RegisterChildHitPresentation(SubChildEnemy child)
    {
        hasHitPresentationSinceLastEnemyAction = true;
        pendingChildHitPresentationTasks.Add(child.WaitForHitPresentationCompleteAsync());
    }

    /// <summary>It no longer stands in front, whether it has died or not.</summary>
    public void RemoveChildEnemy(SubChildEnemy child)
    {
        ChildEnemys.Remove(child);
        child.OnEnemyDied -= RemoveChildEnemy;
        if (SelectedChild == child)
            SelectedChild = null;
        RefreshChildHighlight();
    }
}
