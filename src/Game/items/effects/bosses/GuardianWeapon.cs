namespace Game;

/// <summary>
/// Made against a guardian's tricks. Several that are used at once act one after the other: what the first leaves to do decides
/// whether the next is spent.
/// </summary>
public abstract class GuardianWeapon : OperationScript;
