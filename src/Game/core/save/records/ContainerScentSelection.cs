namespace Game;

/// <summary>A magic scent chosen for a bottle.</summary>
public sealed class ContainerScentSelection
{
    public long scentOid;
    public int selectedLevel;
}
