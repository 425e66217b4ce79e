/*
 * Turns a tap on a living unit into a request to its owner to select it. Bind must come first,
 * since without a unit taps do nothing.
 */
namespace Game;

/// <summary>A tap on a summoned unit makes it the player's target.</summary>
public sealed class ChildEnemyTapTarget : EnemyTapTarget
{
    public const string OutOfReachTip = "它在后方，现在打不到";

    private SubChildEnemy? child;

    public void Bind(SubChildEnemy unit)
    {
        child = unit;
        EnsureCollider();
    }

    public override void OnObjectClicked()
    {
        if (child == null || child.Owner == null || child.isDying)
            return;
        if (!child.Owner.ChildEnemys.Contains(child))
            ShowBlockedTip(OutOfReachTip);
        child.Owner.SelectChild(child);
        // The owner may refuse; sound and nod only confirm a real choice.
        if (child.Owner.SelectedChild != child)
            return;
        AudioManager.PlaySfx("UI_Click_Small");
        child.Nod();
    }
}
