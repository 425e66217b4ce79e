/*
 * Maps skill ids to factory functions and runs the matching one on each request.
 */
namespace Game;

/// <summary>Makes the skills that the content names.</summary>
public static class WeaponSkillFactory
{
    private static readonly GameLocal<Dictionary<string, Func<IWeaponSkill>>> skillRegistry =
        new(() => new() { ["ThreeColorSword"] = () => new ThreeColorSwordSkill() });

    public static IWeaponSkill? CreateSkill(string? skillId)
    {
        // No id means no skill, so this passes without the warning that an unknown id gets.
        if (string.IsNullOrEmpty(skillId))
            return null;
        if (!skillRegistry.Value.TryGetValue(skillId, out Func<IWeaponSkill>? create))
            Log.Warning("Unknown weapon skill: " + skillId);
        return create?.Invoke();
    }

    /// <summary>
    /// An id that is already known gets the new factory; skills made earlier stay as they are.
    /// </summary>
    public static void RegisterSkill(string skillId, Func<IWeaponSkill> factory) => skillRegistry.Value[skillId] = factory;

    public static List<string> GetAllSkillIds() => [.. skillRegistry.Value.Keys];
}
