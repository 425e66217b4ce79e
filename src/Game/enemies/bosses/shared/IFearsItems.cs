namespace Game;

/// <summary>A guardian who may have nothing left to lose to an item that was made against him.</summary>
public interface IFearsItems
{
    /// <summary>How often the special action of this name would still change something.</summary>
    int LossesLeftTo(string action);
}
