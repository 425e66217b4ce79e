using System.Text.RegularExpressions;

namespace Game.Tests.Content;

/// <summary>A script that no content names never runs: its name is misspelt on one side or the other.</summary>
public sealed class ScriptNamesTests
{
    [Theory]
    [InlineData(typeof(RogueLogic), "blessings", "rogueLogic")]
    [InlineData(typeof(OperationScript), "items", "onUseEffect")]
    [InlineData(typeof(SpiritEffectScript), "town", "spiritEffectScript")]
    public void Every_script_is_named_by_the_content(Type family, string folder, string field)
    {
        HashSet<string> named =
        [
            .. Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "content", folder))
                .SelectMany(file => Regex.Matches(File.ReadAllText(file), $"\"{field}\": *\"(\\w+)\""))
                .Select(match => match.Groups[1].Value),
        ];
        IEnumerable<string> scripts = family.Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(family) && !type.IsAbstract && !type.IsNested)
            .Select(type => type.Name);

        Assert.NotEmpty(named);
        Faults.None(scripts.Except(named).Select(script => $"{script}: no entry in content/{folder} names it as its \"{field}\""));
    }
}
