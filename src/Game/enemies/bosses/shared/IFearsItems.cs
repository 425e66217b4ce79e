namespace Game;

/// <summary>A guardian who may have nothing left to lose to an item that was made against him.</summary>
public interface IFearsItems
{
    /// <summary>Whether the special action of this name would change anything now.</summary>
    bool IsMovedBy(string action);
}
