using System.Collections;

namespace Game;

/// <summary>An item on the ground. The player walks to it when it is tapped, and uses it there.</summary>
public sealed class MarkItemOnUseChoice : MarkBaseController
{
    private const float Reach = 0.1f;

    public OperationScript? operationScript;

    public override void OnObjectClicked()
    {
        if (selected)
            return;
        base.OnObjectClicked();
        StartRoutine(UseOnArrival());
    }

    private IEnumerator UseOnArrival()
    {
        while (Vector3.Distance(PlayerController.Instance.Object.Position, Object.Position) > Reach)
            yield return null;
        GameManager.Instance.ReceiveItem(operationScript!, colorType).Forget();
    }
}
