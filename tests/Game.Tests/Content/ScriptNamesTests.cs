/*
 * Compares two sets of names for each script family: those that a regular expression finds in the
 * raw text of a content folder, and those of the classes that derive from the family. Whatever
 * stands in just one set is reported, with the nearest script name for an entry that has no class.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.Content;

/// <summary>A script that no content names never runs, and an entry without its script does nothing: one of them is misspelt.</summary>
public sealed class ScriptNamesTests
{
    [Theory]
    [InlineData(typeof(RogueLogic), "blessings", "rogueLogic")]
    [InlineData(typeof(OperationScript), "items", "onUseEffect")]
    [InlineData(typeof(SpiritEffectScript), "town", "spiritEffectScript")]
    public void Scripts_and_content_name_each_other(Type family, string folder, string field)
    {
        // A set, since several entries may name one script; an empty name does not match \w+ and
        // is passed over.
        HashSet<string> named =
        [
            .. Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "content", folder))
                .SelectMany(file => Regex.Matches(File.ReadAllText(file), $"\"{field}\": *\"(\\w+)\""))
                .Select(match => match.Groups[1].Value),
        ];
        // Abstract and nested classes don't count, so an entry that names one is told as unknown.
        string[] scripts =
        [
            .. family.Assembly.GetTypes().Where(type => type.IsSubclassOf(family) && !type.IsAbstract && !type.IsNested)
                .Select(type => type.Name),
        ];

        Assert.NotEmpty(named);
        Faults.None(
        [
            .. scripts.Except(named).Select(script => $"{script}: no entry in content/{folder} names it as its \"{field}\""),
            .. named.Except(scripts).Select(name =>
                $"content/{folder}: there is no {field} \"{name}\"; the nearest known name is \"{NearestName.Of(name, scripts)}\""),
        ]);
    }
}
