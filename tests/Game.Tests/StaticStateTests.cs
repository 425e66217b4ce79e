/*
 * Searches the assemblies of App and GameSetup by reflection for static fields that are neither
 * const nor readonly, and fails with their names unless they are among the two foundations. State
 * kept in such a field would outlive one game and leak into the next.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game.Tests;

public sealed class StaticStateTests
{
    /// <summary>Hands out the places of all game-local values, and knows which game runs on a thread.</summary>
    private static readonly string[] foundations = ["Engine.GameLocalSlots.count", "Engine.App.current"];

    [Theory]
    [InlineData(typeof(App))]
    [InlineData(typeof(GameSetup))]
    public void State_hangs_on_the_running_game(Type inAssembly)
    {
        // The filter on generated code looks at the type alone, so the backing field of a settable
        // static auto-property is still reported.
        IEnumerable<string> changeable =
            from type in inAssembly.Assembly.GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute))
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && !field.IsInitOnly
            select $"{type.FullName}.{field.Name}";

        Assert.Empty(changeable.Except(foundations));
    }
}
