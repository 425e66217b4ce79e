namespace Persistence.Save;

/// <summary>A record whose whole state is its JSON text.</summary>
public interface ISaveObject
{
    /// <summary>Called just before its text is taken.</summary>
    void Flush() { }
}
