namespace Game;

/// <summary>A trait of a weapon. The interfaces that extend this one say when it acts.</summary>
public interface IWeaponSkill
{
    string GetSkillName();

    string GetSkillDescription();
}
