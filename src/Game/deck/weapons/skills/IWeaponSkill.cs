namespace Game;

/// <summary>A trait of a weapon. The interfaces below say when it acts.</summary>
public interface IWeaponSkill
{
    string GetSkillName();

    string GetSkillDescription();
}

public interface IDamagePhaseSkill : IWeaponSkill
{
    void OnDamageCalculation(DamageContext context);
}

public interface ITurnStartSkill : IWeaponSkill
{
    void OnTurnStart();
}

public interface ITurnEndSkill : IWeaponSkill
{
    void OnTurnEnd();
}

public interface IMarkEquipSkill : IWeaponSkill
{
    void OnMarkEquipped(WeaponSlot slot, MistNumber mark);
}
