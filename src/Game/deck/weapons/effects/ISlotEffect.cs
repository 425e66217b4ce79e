namespace Game;

/// <summary>What a type of slot does when the player's attack reaches it. The built-in ones only report their bonus.</summary>
public interface ISlotEffect
{
    void ApplySlotEffect(WeaponSlot slot, DamageContext context);
}
