namespace Game.Tests.Fixtures;

internal static class Faults
{
    /// <summary>Fails with every fault on a line of its own. The assertions on collections cut long texts short.</summary>
    public static void None(IEnumerable<string> found)
    {
        string told = string.Join(Environment.NewLine, found);
        Assert.True(told == "", told);
    }
}
