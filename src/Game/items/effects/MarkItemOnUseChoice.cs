namespace Game;

/// <summary>An item on the ground that is used when the player takes it.</summary>
public sealed class MarkItemOnUseChoice : MarkBaseController
{
    // TODO: its tap and its template come with the items' effects.
    public OperationScript? operationScript;
}
