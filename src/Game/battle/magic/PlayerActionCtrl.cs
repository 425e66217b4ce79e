/*
 * Holds the attack actions that lie on the ground. The templates differ only in status and icon
 * and share Build; once the runner arrives, PlayAsync hands the status and the colour to
 * GameManager.
 */
namespace Game;

/// <summary>An action on the ground that raises the player's attack.</summary>
public sealed class PlayerActionCtrl : MarkBaseController
{
    public ActionStatus actionStatus;

    protected override Task PlayAsync()
    {
        GameManager.Instance.ReceiveAction(actionStatus, colorType);
        return Task.CompletedTask;
    }

    [Template(nameof(ActionStatus.StrongAttack))]
    private static void BuildStrongAttack(SceneObject root) => Build(root, ActionStatus.StrongAttack, "broadsword");

    [Template(nameof(ActionStatus.ArmorBreak))]
    private static void BuildArmorBreak(SceneObject root) => Build(root, ActionStatus.ArmorBreak, "broken-shield");

    [Template(nameof(ActionStatus.Charge))]
    private static void BuildCharge(SceneObject root) => Build(root, ActionStatus.Charge, "hourglass");

    /// <summary>
    /// The template's name and the status come from the same enum member, so a new action needs
    /// both, and an icon.
    /// </summary>
    private static void Build(SceneObject root, ActionStatus status, string glyph)
    {
        BuildLook<DungeonDropActionShow>(root, Sprites.Get($"icon/{glyph}"));
        root.Add<PlayerActionCtrl>().actionStatus = status;
    }
}
