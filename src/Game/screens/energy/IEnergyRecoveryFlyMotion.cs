namespace Game;

/// <summary>On a flyer or below it: moves the flyer in place of the built-in flight, and notifies the context when it is there.</summary>
public interface IEnergyRecoveryFlyMotion
{
    void PlayEnergyRecoveryFly(EnergyRecoveryFlyContext context);
}
