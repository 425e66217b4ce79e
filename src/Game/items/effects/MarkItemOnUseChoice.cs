namespace Game;

/// <summary>An item on the ground. The player walks to it when it is tapped, and uses it there.</summary>
public sealed class MarkItemOnUseChoice : MarkBaseController
{
    public OperationScript? operationScript;

    protected override Task PlayAsync() => GameManager.Instance.ReceiveItem(operationScript!, colorType);

    [Template(GameGenerateManager.ItemChoiceAddress)]
    private static void Build(SceneObject root)
    {
        BuildLook<DungeonDropChoiceShow>(root, null);
        root.Add<MarkItemOnUseChoice>();
    }
}
