namespace Game;

/// <summary>An item that can lie on the ground.</summary>
public class DropItemSO : ItemSO
{
    public Template? corespondPrefab;
}
