namespace Game;

/// <summary>The base of the game's definitions. Everything that the content describes is found by its <see cref="oId"/>.</summary>
public abstract class BaseSO
{
    public string ObjectName = "";
    public int oId;
    public long serverId;
    public Sprite? imageUI;
    public string highResImage = "";
    public string description = "";
}
