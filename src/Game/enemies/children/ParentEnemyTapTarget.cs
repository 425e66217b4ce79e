namespace Game;

/// <summary>A tap on an enemy explains it; while summoned units shield it, the tap says why it cannot be hit.</summary>
public sealed class ParentEnemyTapTarget : EnemyTapTarget
{
    public const string BlockedTip = "必须消灭前方召唤物";

    private NormalEnemyController? controller;

    public void Bind(NormalEnemyController owner)
    {
        controller = owner;
        EnsureCollider();
    }

    public override void OnObjectClicked()
    {
        if (controller == null)
            return;
        if (controller.ChildEnemys.Count > 0)
        {
            ShowBlockedTip(BlockedTip);
        }
        else if (controller.EnemyEffect is { isInfoAvailable: true } view)
        {
            AudioManager.PlaySfx("UI_Click_Small");
            view.OpenEnemyInfo();
        }
    }
}
